import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe } from '@angular/core';

/** A stored telephone number for reading; what holds more than digits is shown as it is. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmTel' })
export class TelPipe implements PipeTransform {
  transform(value: string | number | null | undefined): string {
    if (!value) return '';
    const digits = String(value).trim().replace(/^\+/, '');
    if (/\D/.test(digits)) return String(value);
    return digits.replace(/^\d(?=\d{10}$)/, '').replace(/^(\d{3})(\d{3})(\d{4})$/, '$1-$2-$3');
  }
}
