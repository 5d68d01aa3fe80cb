import type { MaskitoOptions } from '@maskito/core';
import { maskitoTransform } from '@maskito/core';

/** What may be typed into a box, and how its text and its value stand for each other. */
export interface BoxMask<T> {
  /** The keyboard that phones show. */
  inputMode?: 'decimal';
  /** None lets everything in. */
  options: MaskitoOptions | null;
  read(text: string): T;
  write(value: T): string;
}

/** In a pattern "0" is a digit and "A" a letter; all else stands for itself and stays in the value. */
export function patternMask(pattern?: string | null): BoxMask<string> {
  const places: Record<string, RegExp> = { '0': /\d/, A: /[a-z]/i };
  const options = pattern ? { mask: [...pattern].map((place) => places[place] ?? place) } : null;
  return {
    options,
    read: (text) => text.trim(),
    write: (value) => (options ? maskitoTransform(String(value ?? ''), options) : String(value ?? '')),
  };
}
