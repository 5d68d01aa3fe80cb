import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';

function withThousands(value: number): string {
  return String(value).replace(/\B(?=(\d{3})+$)/g, ',');
}

/** A figure with its thousands apart. Small beside the framework's own, which every page would carry. */
@Pipe({ name: 'vlmNumber' })
export class NumberPipe implements PipeTransform {
  /** The digits are the least whole ones, then the least and the most decimals, as in "1.0-2". */
  transform(value: number | null | undefined, digits = '1.0-3'): string {
    if (value == null) return '';
    // The browser's own formatting takes long to get ready, which the first page would have to wait for.
    if (digits.startsWith('1.') && Number.isSafeInteger(value) && digits[2] === '0') return withThousands(value);
    const [minimumIntegerDigits, minimumFractionDigits, maximumFractionDigits] = digits.split(/[.-]/).map(Number);
    const settings = { minimumIntegerDigits, minimumFractionDigits, maximumFractionDigits };
    return new Intl.NumberFormat('en-US', settings).format(value);
  }
}
