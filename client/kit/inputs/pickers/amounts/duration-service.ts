import { Service } from '@angular/core';

/** Reads durations as people write them, such as "1h30", "1.5" or "90 m", and writes them in one way. */
@Service()
export class DurationService {
  /** The forms in the order in which they are tried, each with its way to the figures of hours and minutes around an h. */
  private readonly forms: readonly (readonly [RegExp, (text: string) => string])[] = [
    [/^\d*\s*$/, (text) => `0h${text}`],
    [/^\d*\s*[mp]\s*$/i, (text) => `0h${this.removeMin(text)}`],
    [/^\d*\s*[h:ó]\s*$/i, (text) => `${this.removeHour(text)}h0`],
    [/^\d*[.,](?=\d*[1-9])\d+\s*$/, (text) => `${this.stdizeSeparator(text)}h0`],
    [/^\d*[.,](?=\d*[1-9])\d+\s*[h:ó]\s*$/i, (text) => `${this.removeHour(this.stdizeSeparator(text))}h0`],
    [/^\d*\s*[h:ó]\s*\d*\s*$/i, (text) => this.stdizeHour(text)],
    [/^\d*\s+\d+\s*$/, (text) => text.replace(/\s+/, 'h')],
    [/^\d*\s*[h:ó]\s*\d*\s*[mp]\s*$/i, (text) => this.removeMin(this.stdizeHour(text))],
  ];

  /** Minutes; none for a text that is no duration, and NaN where a mark stands without its figure. */
  parseDurationString(value: unknown): number | undefined {
    const text = String(value ?? '').trim();
    const form = text && this.forms.find(([pattern]) => pattern.test(text));
    if (!form) return undefined;
    const [hours = NaN, minutes = NaN] = form[1](text).split('h').map(parseFloat);
    // 8.3 hours are 498 minutes, although the product is a little more.
    return Math.ceil(Number((hours * 60).toPrecision(14))) + minutes;
  }

  getDurationString(minutes: number | null | undefined): string {
    if (minutes === null || minutes === undefined || isNaN(minutes)) return '';
    const hours = Math.floor(minutes / 60);
    const rest = minutes - hours * 60;
    return [hours && `${hours} h`, (rest || !minutes) && `${rest} m`].filter(Boolean).join(' ');
  }

  /** Unlike the reading, this allows no blanks before the text. */
  isParseable(text: string): boolean {
    return text.trim() !== '' && this.forms.some(([pattern]) => pattern.test(text));
  }

  stdizeSeparator(text: string): string {
    return text.replace(',', '.');
  }

  stdizeHour(text: string): string {
    return text.toLowerCase().replace('ó', 'h').replace(':', 'h');
  }

  removeMin(text: string): string {
    return text.toLowerCase().replace('p', '').replace('m', '');
  }

  removeHour(text: string): string {
    return text.toLowerCase().replace('ó', '').replace('h', '').replace(':', '');
  }
}
