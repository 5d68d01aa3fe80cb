/**
 * A record as the server sends it: a list that is empty can be null there, or missing. Map services make it whole, so
 * that nothing behind them has to know.
 */
export type Answered<T> = T extends readonly (infer Item)[]
  ? Answered<Item>[] | null | undefined
  : T extends number // Ids count as objects, too.
    ? T
    : T extends object
      ? { [Name in keyof T]: Answered<T[Name]> }
      : T;
