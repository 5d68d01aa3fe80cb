import type { ValidationErrors } from '@angular/forms';

/** What a field says of a value that fails a check, by the check's key, where screens need no words of their own. */
const errorTexts: Partial<Record<string, string>> = {
  required: 'Required field',
  email: 'Please enter a valid email',
  phone: 'Please enter a valid 10 or 11 digits phone number.',
  uri: 'Please enter a valid URL beginning with http:// or https://',
  zip: 'Please enter a valid postal code.',
  date: 'Please enter a valid date format (month/day/year).',
};

/** What to say of these errors. A screen's own check brings its text along: `{ duplicate: 'This Tag already exists' }`. */
export function errorTextOf(errors: ValidationErrors, otherText?: string): string | undefined {
  // Nothing else that a missing value fails is worth a word.
  const key = 'required' in errors ? 'required' : Object.keys(errors)[0];
  const ownText: unknown = errors[key];
  return typeof ownText === 'string' ? ownText : (otherText ?? errorTexts[key]);
}
