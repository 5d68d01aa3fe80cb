import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe } from '@angular/core';
import { format, isValid } from 'date-fns';

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmLocalDate' })
export class LocalDatePipe implements PipeTransform {
  transform(date: Date | null | undefined, pattern = 'MMM d, yyyy'): string {
    return date && isValid(date) ? format(date, pattern) : '';
  }
}
