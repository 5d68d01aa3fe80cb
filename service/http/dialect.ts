const dateTime = /^\d{4}-\d\d-\d\dT\d\d:\d\d(:\d\d(\.\d+)?)?Z$/;

/** Without them it can be seen that the client manages with less. */
const withAdditions = process.env['VELMORA_ADDITIONS'] !== 'none';

/** Members that other servers may not know, to be spread into their record. */
export function addition<T extends object>(members: T): Partial<T> {
  return withAdditions ? members : {};
}

/**
 * What is sent in place of a record: date-times in UTC do not say so, and an empty list is null. All answers and events
 * pass here, since other servers write them so, and the client is not to be tried with something kinder.
 */
export function inDialect(value: unknown): unknown {
  if (typeof value === 'string') return dateTime.test(value) ? value.slice(0, -1) : value;
  if (Array.isArray(value)) return value.length ? value.map(inDialect) : null;
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, inDialect(member)]));
}
