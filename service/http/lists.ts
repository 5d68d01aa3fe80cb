import type { PageDto } from '../../client/business/lookups/lookups-dto.ts';
import type { Call } from './router.ts';
import { HttpError, Reply } from './router.ts';

/** A number in the query; the default when it is absent, a refusal when it is none. */
export function numberIn(call: Call, name: string, otherwise?: number): number {
  const text = call.query.get(name);
  const value = text === null || text === '' ? otherwise : Number(text);
  if (value === undefined || Number.isNaN(value)) throw new HttpError(400, `"${name}" must be a number.`);
  return value;
}

/** Sorts by a member, texts without regard to case; what is missing comes last. */
export function sorted<T extends object>(list: readonly T[], member: string, isDescending: boolean): T[] {
  const value = (item: T) => (item as Record<string, unknown>)[member];
  const direction = isDescending ? -1 : 1;
  return [...list].sort((a, b) => {
    const [x, y] = [value(a), value(b)];
    if (x == null || y == null) return Number(x == null) - Number(y == null);
    if (typeof x === 'string' && typeof y === 'string') return direction * x.localeCompare(y, 'en');
    return direction * (Number(x) - Number(y));
  });
}

/** One page of a list, counted from 0, with its neighbours in the Link header; a size of 0 asks for the whole list. */
export function pageOf<T>(list: readonly T[], page: number, size: number, path: string): Reply {
  const last = size > 0 ? Math.max(Math.ceil(list.length / size) - 1, 0) : 0;
  const link = (target: number, relation: string) => `<${path}?page=${target}>; rel="${relation}"`;
  const links = [link(0, 'first'), link(last, 'last'), link(page, 'self'), `${list.length};total`];
  if (page > 0) links.push(link(page - 1, 'prev'));
  if (page < last) links.push(link(page + 1, 'next'));
  return new Reply(size > 0 ? list.slice(page * size, (page + 1) * size) : list, { Link: links.join(',') });
}

/** One page of a list where the client expects the whole list's length in the body. */
export function countedPage<T>(list: readonly T[], page: number, size: number): PageDto<T> {
  return { items: size > 0 ? list.slice(page * size, (page + 1) * size) : [...list], totalCount: list.length };
}
