import type { ValidationErrors } from '@angular/forms';

/** What is said of a value that fails a check, by the check's key. */
export type ErrorTexts = Partial<Record<string, string>>;

/** Where screens need no words of their own. */
const errorTexts: ErrorTexts = {
  required: 'Required field',
  email: 'Please enter a valid email',
  phone: 'Please enter a valid 10 or 11 digits phone number.',
  uri: 'Please enter a valid URL beginning with http:// or https://',
  zip: 'US or Canadian postal code required',
  date: 'Please enter a valid date format (month/day/year).',
};

/** What to say of these errors. A screen's own check brings its text along: `{ duplicate: 'This Tag already exists' }`. */
export function errorTextOf(errors: ValidationErrors, otherTexts?: string | ErrorTexts): string | undefined {
  // Nothing else that a missing value fails is worth a word.
  const key = 'required' in errors ? 'required' : Object.keys(errors)[0];
  const ownText: unknown = errors[key];
  if (typeof ownText === 'string') return ownText;
  return typeof otherTexts === 'string' ? otherTexts : (otherTexts?.[key] ?? errorTexts[key]);
}
