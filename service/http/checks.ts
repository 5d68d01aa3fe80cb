import { HttpError } from './router.ts';

/** Takes a value of a request, or refuses it under the name that the request gives it. */
export type Check<T> = (value: unknown, name: string) => T;

type Checks<T> = { [Name in keyof T]-?: Check<T[Name]> };

function refuse(name: string, wanted: string): never {
  throw new HttpError(400, name ? `"${name}" must be ${wanted}.` : `The body must be ${wanted}.`);
}

const only =
  <T>(wanted: string, isWanted: (value: unknown) => value is T): Check<T> =>
  (value, name) =>
    isWanted(value) ? value : refuse(name, wanted);

export const text = only('a text', (value) => typeof value === 'string');
export const number = only('a number', (value) => typeof value === 'number');
export const flag = only('true or false', (value) => typeof value === 'boolean');
/** From the year 10000 on times are written in another way. */
export const time = only(
  'a time',
  (value): value is string => typeof value === 'string' && Date.parse(value) < Date.UTC(9999, 0),
);

export const whole = (least: number, most: number) =>
  only(
    `a whole number from ${least} to ${most}`,
    (value): value is number => Number.isInteger(value) && Number(value) >= least && Number(value) <= most,
  );

export const oneOf = <const T>(...values: T[]) =>
  only(`one of ${values.join(', ')}`, (value): value is T => values.includes(value as T));

/** One of the names in a table. */
export const keyOf = <K extends string>(table: Record<K, unknown>) => oneOf(...(Object.keys(table) as K[]));

export const listOf =
  <T>(check: Check<T>): Check<T[]> =>
  (value, name) =>
    Array.isArray(value) ? value.map((item, i) => check(item, `${name}[${i}]`)) : refuse(name, 'a list');

export const record =
  <T extends object>(checks: Checks<T>): Check<T> =>
  (value, name) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) refuse(name, 'a record');
    const members = Object.entries<Check<unknown>>(checks).map(([key, check]) => [
      key,
      check((value as Record<string, unknown>)[key], name ? `${name}.${key}` : key),
    ]);
    return Object.fromEntries(members) as T;
  };

/** For what may be missing or null; the second argument takes its place. */
export function optional<T>(check: Check<T>): Check<T | undefined>;
export function optional<T, D>(check: Check<T>, otherwise: D): Check<T | D>;
export function optional(check: Check<unknown>, otherwise?: unknown): Check<unknown> {
  return (value, name) => (value == null ? otherwise : check(value, name));
}

/** The named members of a request's body and nothing else, or a refusal that says which one is wrong. */
export const read = <T extends object>(body: unknown, checks: Checks<T>): T => record(checks)(body, '');
