/**
 * What a record's constructor asks for: every member but its operations and `Own`, which the record begins or works out
 * by itself.
 */
export type Members<T, Own extends string = never> = {
  [Name in keyof T as T[Name] extends (...args: never[]) => unknown ? never : Exclude<Name, Own>]: T[Name];
};

/** The names of a table's entries, in its order. */
export const keysOf = Object.keys as <K extends string>(record: Record<K, unknown>) => K[];
