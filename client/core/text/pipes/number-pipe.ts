import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';

/**
 * A figure with its thousands apart. Small beside the framework's own, which every page would carry, and without the
 * browser's formatting, which takes long to get ready.
 */
@Pipe({ name: 'vlmNumber' })
export class NumberPipe implements PipeTransform {
  /** The digits are a whole one at least, then the least and the most decimals, as in "1.0-2". */
  transform(value: number | null | undefined, digits = '1.0-3'): string {
    if (value == null) return '';
    const [, least, most] = digits.split(/[.-]/).map(Number);
    const [wholes, decimals = ''] = value.toFixed(most).split('.');
    const shown = decimals.replace(/0+$/, '').padEnd(least, '0');
    return wholes.replace(/\B(?=(\d{3})+$)/g, ',') + (shown && `.${shown}`);
  }
}
