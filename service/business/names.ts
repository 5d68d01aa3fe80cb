import { HttpError } from '../http/router.ts';

/** A name as it is kept; refused when it is empty or one of the others has it, also in other letters. */
export function freeName(what: string, typed: string, others: readonly string[]): string {
  const name = typed.trim();
  if (!name) throw new HttpError(400, `The ${what} needs a name.`);
  if (others.some((other) => other.toLowerCase() === name.toLowerCase())) {
    throw new HttpError(409, `There is a ${what} named "${name}" already.`);
  }
  return name;
}
