import type { ValidationErrors, ValidatorFn } from '@angular/forms';
import { Validators } from '@angular/forms';
import { isValid, parseISO } from 'date-fns';
import { AppConfig } from '../../../core/config/app-config';

const patterns = AppConfig.validators;

function isEmpty(value: unknown): boolean {
  return value === null || value === undefined || (value as { length?: number }).length === 0;
}

/** A rule whose only error is its own key. */
function rule(key: string, passes: (value: unknown) => boolean): ValidatorFn {
  return ({ value }): ValidationErrors | null => (passes(value) ? null : { [key]: true });
}

function toTime(date: unknown): number {
  return Number(typeof date === 'string' ? parseISO(date) : date);
}

function toNumber(value: unknown): number {
  return typeof value === 'string' && !value.trim() ? NaN : Number(value);
}

function lengthOf(value: unknown): number {
  return typeof value === 'string' ? value.length : 0;
}

/** The rules of the system's forms. What is empty passes all but `required`. */
export class VlmValidators {
  static readonly required: ValidatorFn = Validators.required;
  static readonly email = rule('email', (value) => !value || patterns.emailPattern.test(String(value)));
  static readonly phone = rule('phone', (value) => isEmpty(value) || patterns.phonePattern.test(String(value)));
  static readonly ipv4 = rule('ipv4', (value) => isEmpty(value) || patterns.ipv4Pattern.test(String(value)));
  static readonly cvv = rule('cvv', (value) => isEmpty(value) || patterns.cvvPattern.test(String(value)));
  static readonly ein = rule('ein', (value) => !value || patterns.einPattern.test(String(value)));
  static readonly uri = rule('uri', (value) => !value || patterns.uriPattern.test(String(value)));
  static readonly guid = rule('guid', (value) => !value || patterns.guidPattern.test(String(value)));
  static readonly cardNumber = rule(
    'cardNumber',
    (value) =>
      !value || (VlmValidators.luhnCheck(String(value)) && patterns.cardNumberPattern.test(String(value).trim())),
  );

  /** Pickers report a text that is no date as that text. */
  static readonly date = rule('date', (value) => !value || (typeof value !== 'string' && isValid(value)));

  /** Strictly later than the bound, time of day included. */
  static minDate(bound: Date | string): ValidatorFn {
    return rule('minDate', (value) => isEmpty(value) || toTime(value) > toTime(bound));
  }

  static maxDate(bound: Date | string): ValidatorFn {
    return rule('maxDate', (value) => isEmpty(value) || toTime(value) < toTime(bound));
  }

  static minNumber(bound: number | string): ValidatorFn {
    return rule('minNumber', (value) => isEmpty(value) || toNumber(value) >= toNumber(bound));
  }

  static maxNumber(bound: number | string): ValidatorFn {
    return rule('maxNumber', (value) => isEmpty(value) || toNumber(value) <= toNumber(bound));
  }

  /** Unlike the number rules it takes no text for a number. */
  static range([low, high]: readonly [number, number]): ValidatorFn {
    return rule('range', (value) => {
      if (isEmpty(value)) return true;
      if (typeof value !== 'number' && !(value instanceof Date)) return false;
      return Number(value) >= low && Number(value) <= high;
    });
  }

  static minLength(bound: number | string): ValidatorFn {
    return rule('minLength', (value) => !value || lengthOf(value) >= toNumber(bound));
  }

  static maxLength(bound: number | string): ValidatorFn {
    return rule('maxLength', (value) => !value || lengthOf(value) <= toNumber(bound));
  }

  static zip(country?: string, countryRequired = false): ValidatorFn {
    return ({ value }) => {
      if (isEmpty(value)) return null;
      const isUs = patterns.zipPattern.test(String(value));
      const isCanadian = patterns.zipPatternCanada.test(String(value));
      if (!country || typeof country !== 'string') {
        if (countryRequired) return { zipCountry: true };
        return isUs || isCanadian ? null : { zip: true };
      }
      const known = new Map([
        ['us', isUs],
        ['ca', isCanadian],
      ]).get(country.toLowerCase());
      if (known === undefined) throw new Error(`${country}not supported.`);
      return known ? null : { zip: true };
    };
  }

  /** The check digit of card numbers. */
  static luhnCheck(text: string): boolean {
    let sum = 0;
    const digits = [...text.replace(/[\s-]/g, '')].reverse();
    digits.forEach((character, index) => {
      const digit = toNumber(character) * (index % 2 ? 2 : 1);
      sum += digit > 9 ? digit - 9 : digit;
    });
    return sum % 10 === 0;
  }
}
