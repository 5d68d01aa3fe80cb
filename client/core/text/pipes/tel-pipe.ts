import type { PipeTransform } from '@angular/core';
import { inject, Injectable, Pipe } from '@angular/core';
import { StringUtilService } from '../string-util-service';

/** A stored telephone number for reading; what holds more than digits is shown as it is. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmTel' })
export class TelPipe implements PipeTransform {
  private readonly stringUtilService = inject(StringUtilService);

  transform(value: string | number | null | undefined): string {
    if (!value) return '';
    const digits = String(value).trim().replace(/^\+/, '');
    return /\D/.test(digits) ? String(value) : this.stringUtilService.prettyFormatPhoneNumber(digits);
  }
}
