import type { PagedData } from '../../core/api/api-messages';
import { ApiResponse } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';

const keysOf = <T extends object>(...records: T[]) => [...new Set(records.flatMap(Object.keys))] as (keyof T)[];

/** An emptied field is no change where there was nothing. */
export const isSame = (a: unknown, b: unknown) => a === b || JSON.stringify(a ?? '') === JSON.stringify(b ?? '');

/** What this client refuses by itself fails as if the server had. */
export const refusal = (status: number, message: string) => new ApiResponse(status, { message });

/**
 * What a record's save goes out from, since others may have changed it after a screen has read it:
 *
 *     const latest = await readLatest(this.api.getTag(id));
 *     await this.api.save({ ...latest, ...changesOf(opened, edited) });
 *
 * A record that is gone is not brought back: this fails then, as it does when there is no answer.
 */
export async function readLatest<T>(
  reading: Promise<T>,
  gone = 'It has been deleted meanwhile.',
): Promise<NonNullable<T>> {
  const latest = await reading.catch((error: unknown) => {
    if (error instanceof ApiResponse && error.status === HttpStatusCode.notFound) return undefined;
    throw error;
  });
  if (latest) return latest;
  throw refusal(HttpStatusCode.notFound, gone);
}

/** Looks for a record that the server only tells in pages, which count from 1. */
export async function findInPages<T>(
  load: (page: number) => Promise<PagedData<T>>,
  isWanted: (row: T) => boolean,
): Promise<T | undefined> {
  for (let page = 1, seen = 0; ; page++) {
    const { data, totalCount } = await load(page);
    const found = data.find(isWanted);
    seen += data.length;
    if (found || !data.length || seen >= totalCount) return found;
  }
}

/** The fields that a user has changed. Of those that only make sense `together`, one takes along the others. */
export function changesOf<T extends object>(opened: T, edited: T, together: readonly (keyof T)[] = []): Partial<T> {
  const changed = keysOf(opened, edited).filter((key) => !isSame(opened[key], edited[key]));
  const sent = changed.some((key) => together.includes(key)) ? [...changed, ...together] : changed;
  return Object.fromEntries(sent.map((key) => [key, edited[key]])) as Partial<T>;
}

/** What makes the rows of its lists the same rows, by the name of the list. */
export type RowKeys<T> = {
  readonly [Name in keyof T]?: T[Name] extends readonly (infer Row)[] ? (row: Row) => unknown : never;
};

/** What a user has changed of a record, on top of what the server has of it by now. Of lists with keys it is the rows. */
export function withChanges<T extends object>(
  opened: T,
  edited: T,
  latest: T,
  { rows = {}, together }: { rows?: RowKeys<T>; together?: readonly (keyof T)[] } = {},
): T {
  const changes = changesOf(opened, edited, together);
  for (const name of Object.keys(rows) as (keyof T)[]) {
    // Unless others have changed it, the order is the user's, too.
    if (!(name in changes) || isSame(opened[name], latest[name])) continue;
    const [before, after, stored] = [opened, edited, latest].map((record) => record[name] as readonly unknown[]);
    changes[name] = mergeRows(before, after, stored, rows[name] as (row: unknown) => unknown) as T[keyof T];
  }
  return { ...latest, ...changes };
}

/** What a user has added to a list, changed and taken out, on top of what the server has in it by now. */
export function mergeRows<T>(
  opened: readonly T[],
  edited: readonly T[],
  latest: readonly T[],
  keyOf: (row: T) => unknown = (row) => row,
): T[] {
  const byKey = (rows: readonly T[]) => new Map(rows.map((row) => [keyOf(row), row]));
  const [before, after, stored] = [opened, edited, latest].map(byKey);
  const kept = latest.flatMap((row) => {
    const [was, is] = [before.get(keyOf(row)), after.get(keyOf(row))];
    if (was && is && typeof row === 'object') return [{ ...row, ...changesOf(was, is) }];
    return before.has(keyOf(row)) && !after.has(keyOf(row)) ? [] : [row];
  });
  return [...kept, ...edited.filter((row) => !before.has(keyOf(row)) && !stored.has(keyOf(row)))];
}

/** The rows that the server has by now, with one of them below the row that a user has put it below in `order`. */
export function reorder<T extends { id?: unknown }>(latest: readonly T[], order: readonly T[], moved: unknown): T[] {
  const others = latest.filter(({ id }) => id !== moved);
  const above = order.slice(
    0,
    order.findIndex(({ id }) => id === moved),
  );
  // That row may be gone, too.
  const places = above.map((row) => others.findIndex(({ id }) => id === row.id));
  const place = places.findLast((index) => index >= 0) ?? -1;
  return others.toSpliced(place + 1, 0, ...latest.filter(({ id }) => id === moved));
}
