import type { Signal } from '@angular/core';
import { computed, linkedSignal } from '@angular/core';
import type { ListQuery, PagedList, PagedListOptions } from './paged-list';
import { lastPage, pagedList, rowsOn } from './paged-list';
import { sortKey } from './table/table-order';

export interface WholeListOptions<T, O> extends Pick<PagedListOptions<T, O, undefined>, 'owner' | 'failure'> {
  load: (owner: O) => Promise<readonly T[]>;
  /** The order and page size at first: as the server sends them, on one page, unless said otherwise. */
  start?: Partial<PagedListOptions<T, O, undefined>['start']>;
  /** How two texts are ordered, where that is not by the alphabet. */
  compareTexts?: (a: string, b: string) => number;
  /** The texts of a row that the search looks into. */
  searched?: (row: T) => readonly (string | null | undefined)[];
}

export interface WholeList<T> extends PagedList<T> {
  /** Every row, as the server sent them. These are what `change` changes. */
  readonly all: Signal<readonly T[]>;
}

/** A list that the server sends whole: for its page the same as one that the server searches, sorts and pages. */
export function wholeList<T extends object, O>(options: WholeListOptions<T, O>): WholeList<T> {
  const { owner, failure, load, compareTexts = texts.compare, searched = () => [] } = options;
  const start = { field: '', sort: 'asc', pageSize: Infinity, ...options.start } as const;
  const all = pagedList<T, O>({
    owner,
    failure,
    start: { ...start, pageSize: Infinity },
    load: async (of) => {
      const data = [...(await load(of))];
      return { data, totalCount: data.length };
    },
  });
  const asked = linkedSignal<O | undefined, ListQuery>({
    source: computed(owner),
    computation: (_, before) => ({ ...start, search: '', ...before?.value, page: 1 }),
  });
  const found = computed(() => {
    const text = asked().search.trim().toLowerCase();
    return text
      ? all.rows().filter((row) => searched(row).some((part) => part?.toLowerCase().includes(text)))
      : all.rows();
  });
  const sorted = computed(() => sortRows(found(), asked().field as keyof T, asked().sort, compareTexts));
  const query = computed(() => ({ ...asked(), page: Math.min(asked().page, lastPage(found().length, asked())) }));
  return {
    ...all,
    all: all.rows,
    rows: computed(() => (query().pageSize === Infinity ? sorted() : rowsOn(query(), sorted()))),
    total: computed(() => found().length),
    page: computed(() => query().page),
    query,
    searched: computed(() => query().search),
    ask: (change) => asked.update((before) => ({ ...before, page: 1, ...change })),
  };
}

const texts = new Intl.Collator('en-US', { numeric: true });

/** Rows of equal value keep their order, whichever the direction; those without a value come last. */
function sortRows<T>(
  rows: readonly T[],
  field: keyof T,
  direction: ListQuery['sort'],
  compareTexts: (a: string, b: string) => number,
): readonly T[] {
  if (!field) return rows;
  const sign = direction === 'asc' ? 1 : -1;
  const keyed = rows.map((row) => ({ row, ...sortKey(row[field]) }));
  keyed.sort((a, b) => a.rank - b.rank || sign * compare(a.key, b.key, compareTexts));
  return keyed.map(({ row }) => row);
}

function compare(a: string | number, b: string | number, compareTexts: (a: string, b: string) => number): number {
  return typeof a === 'string' ? compareTexts(a, String(b)) : a - Number(b);
}
