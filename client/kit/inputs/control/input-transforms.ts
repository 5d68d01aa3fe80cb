import { numberAttribute } from '@angular/core';

/** For inputs that are a number or absent; in a template they may also be written as text. */
export function optionalNumber(value: unknown): number | undefined {
  return value === undefined || value === null || value === '' ? undefined : numberAttribute(value);
}
