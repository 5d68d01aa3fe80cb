import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';

/** A figure with its thousands apart. Small beside the framework's own, which every page would carry. */
@Pipe({ name: 'vlmNumber' })
export class NumberPipe implements PipeTransform {
  /** The digits are the least whole ones, then the least and the most decimals, as in "1.0-2". */
  transform(value: number | null | undefined, digits = '1.0-3'): string {
    if (value == null) return '';
    const [minimumIntegerDigits, minimumFractionDigits, maximumFractionDigits] = digits.split(/[.-]/).map(Number);
    const settings = { minimumIntegerDigits, minimumFractionDigits, maximumFractionDigits };
    return new Intl.NumberFormat('en-US', settings).format(value);
  }
}
