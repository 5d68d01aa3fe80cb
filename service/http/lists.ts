import type { PageDto } from '../../client/business/lookups/lookups-dto.ts';
import { tenDigits } from '../business/phone-number.ts';
import { whole } from './checks.ts';
import { HttpError, Reply } from './router.ts';

/** A whole number in a query or form; the default when it is absent, a refusal when it is none. */
export function numberIn(fields: URLSearchParams, name: string, otherwise?: number, least = 0): number {
  const text = fields.get(name);
  const value = text === null || text === '' ? otherwise : Number(text);
  if (Number.isInteger(value) && Number(value) >= least) return Number(value);
  throw new HttpError(400, `"${name}" must be a whole number from ${least}.`);
}

/** So many minutes the clock of whoever asks is behind UTC: no more than a day. */
export const minutesBehind = (query: URLSearchParams, name: string): number =>
  whole(-1440, 1440)(Number(query.get(name)), name);

/** What the client has encoded once more than a query needs, as it does with some searches. */
export function decodedTwice(text: string | null | undefined): string {
  try {
    return decodeURIComponent(text ?? '');
  } catch {
    return text ?? '';
  }
}

/** Whether one of some texts holds what was typed, in small or capital letters; a telephone number in any spelling. */
export function searchFor(typed: string | null | undefined): (...texts: string[]) => boolean {
  const wanted = (typed ?? '').trim().toLowerCase();
  const digits = /^[\d\s()+.-]+$/.test(wanted) ? (tenDigits(wanted) ?? wanted.replace(/\D/g, '')) : '';
  return (...texts) =>
    texts.some((text) => text.toLowerCase().includes(wanted) || (digits !== '' && text.includes(digits)));
}

/** Sorts by a member, texts without regard to case; what is missing or empty comes last. */
export function sorted<T extends object>(list: readonly T[], member: string, isDescending = false): T[] {
  const value = (item: T) => {
    const found = (item as Record<string, unknown>)[member];
    return found === '' ? undefined : found;
  };
  const direction = isDescending ? -1 : 1;
  return [...list].sort((a, b) => {
    const [x, y] = [value(a), value(b)];
    if (x == null || y == null) return Number(x == null) - Number(y == null);
    if (typeof x === 'string' && typeof y === 'string') return direction * x.localeCompare(y, 'en');
    return direction * (Number(x) - Number(y));
  });
}

/** One page of a list, counted from 0, with the length of the whole list; a size of 0 asks for all of it. */
export function pageOf<T>(list: readonly T[], page: number, size: number): PageDto<T> {
  return { items: size > 0 ? list.slice(page * size, (page + 1) * size) : [...list], totalCount: list.length };
}

/** The same where the client looks for the length and the neighbours of the page in the Link header. */
export function linkedPageOf<T>(list: readonly T[], page: number, size: number, path: string): Reply {
  const last = size > 0 ? Math.max(Math.ceil(list.length / size) - 1, 0) : 0;
  const link = (target: number, relation: string) => `<${path}?page=${target}>; rel="${relation}"`;
  const links = [link(0, 'first'), link(last, 'last'), link(page, 'self'), `${list.length};total`];
  if (page > 0) links.push(link(page - 1, 'prev'));
  if (page < last) links.push(link(page + 1, 'next'));
  return new Reply(pageOf(list, page, size).items, { Link: links.join(',') });
}
