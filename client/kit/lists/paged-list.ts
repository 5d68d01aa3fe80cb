import type { Signal } from '@angular/core';
import { computed, inject, linkedSignal, resource, signal } from '@angular/core';
import type { PagedData } from '../../core/api/api-messages';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';
import { GoneRecords } from '../requests/attempt';
import type { Polled } from '../requests/poll';
import { always } from '../requests/poll';
import type { GridState } from './grid/grid-records';

/** Which rows are wanted: a page, counted from 1, in an order, of those that the search leaves. */
export interface ListQuery extends Required<GridState> {
  search: string;
}

/** One page, as the server answers it. */
export interface ListPage<T> extends PagedData<T> {
  /** Told by servers that may send smaller pages than they are asked for. */
  pageSize?: number;
}

export interface PagedListOptions<T, O, F, A = unknown> {
  /**
   * Whose list it is, such as the id of the dashboard. Nothing is loaded before that is known; until then `ask` can set
   * what the first request asks for, such as the page size that the user had the last time.
   */
  owner: () => O | undefined;
  /** What else the rows depend on, such as a range of dates. */
  filter?: () => F;
  /**
   * Is given the page as the server counts. May answer more than the rows, such as their sums or the range that they are
   * of: see `answer`.
   */
  load: (owner: O, query: ListQuery, filter: F) => Promise<ListPage<T> & A>;
  /** How the server counts the first page: 0, unless said otherwise. */
  firstPage?: 0 | 1;
  start: Omit<ListQuery, 'page' | 'search'>;
  /** The headline of the toast when rows cannot be loaded. */
  failure: string;
  /** Another filter, order, search or page size leaves the number of the page alone, in place of going to the first. */
  keepsPage?: boolean;
  /**
   * Takes back the filter of the rows on show when those of another one cannot be loaded. Without it, those rows go
   * instead.
   */
  restoreFilter?: (filter: F) => void;
}

export interface PagedList<T, A = unknown> extends Polled {
  /** The page on show. */
  readonly rows: Signal<readonly T[]>;
  /** All that `load` has answered with these rows. */
  readonly answer: Signal<A | undefined>;
  /** Rows on all pages. */
  readonly total: Signal<number>;
  readonly page: Signal<number>;
  /** What the rows on show answer to, or those on their way. */
  readonly query: Signal<ListQuery>;
  /** The search that has left the rows on show. */
  readonly searched: Signal<string>;
  /** What else they depend on, see `PagedListOptions`. */
  readonly filter: Signal<unknown>;
  /** The rows are known, even if there are none. */
  readonly isLoaded: Signal<boolean>;
  /** Asks for other rows. */
  ask(change: Partial<ListQuery>): void;
  /** Changes the rows on show, after an event. The total grows or shrinks with them unless it is told how. */
  change(change: (rows: readonly T[]) => readonly T[], totalChange?: number): void;
}

/**
 * A list that the server searches, sorts and pages. Its rows stay until others have come, also when their request fails,
 * but never those of another owner, nor after a failure those of another filter. Only the answer to the last question
 * counts.
 */
export function pagedList<T, O, F = undefined, A = unknown>(options: PagedListOptions<T, O, F, A>): PagedList<T, A> {
  const { firstPage = 0, start, failure, keepsPage = false, restoreFilter } = options;
  const goneRecords = inject(GoneRecords);
  const vlmNotificationService = inject(VlmNotificationService);
  // Either may read more than it tells, and only what it tells is a reason to load.
  const owner = computed(options.owner);
  const filter = computed(() => options.filter?.() as F);
  const load = (of: O, query: ListQuery, by: F) => options.load(of, { ...query, page: query.page - 1 + firstPage }, by);
  const restart = (query: ListQuery) => (keepsPage ? query : { ...query, page: 1 });

  const query = linkedSignal<[O | undefined, F], ListQuery>({
    source: () => [owner(), filter()],
    computation: ([of], before) => {
      if (!before) return { ...start, page: 1, search: '' };
      return of === before.source[0] ? restart(before.value) : { ...before.value, page: 1 };
    },
  });
  const shown = linkedSignal<O | undefined, (PagedData<T> & A & { query: ListQuery; filter: F }) | undefined>({
    source: owner,
    computation: () => undefined,
  });
  /** The last question that has been answered or refused. */
  let settled = -1;
  const hasFailed = linkedSignal({ source: owner, computation: () => false });
  const questions = signal(0);
  let isNextNews = always;
  const question = computed(() => {
    const of = owner();
    return of === undefined ? undefined : { of, filter: filter(), number: questions() + goneRecords.count() };
  });

  const loading = resource({
    params: question,
    loader: async ({ params: asked, abortSignal }) => {
      const isWanted = () => question() === asked && !abortSignal.aborted;
      const isNews = isNextNews;
      isNextNews = always;
      const before = shown();
      if (before && asked.filter === before.filter && asked.number === settled) {
        // Nothing else is wanted than the filter of the rows on show once more.
        query.set(before.query);
        return;
      }
      let wanted = query();
      try {
        let answer = await load(asked.of, wanted, asked.filter);
        wanted = { ...wanted, pageSize: answer.pageSize || wanted.pageSize };
        const page = lastPage(answer.totalCount, wanted);
        // The list has become shorter since its pages were counted.
        if (isWanted() && wanted.page > page) {
          wanted = { ...wanted, page };
          if (answer.totalCount) answer = await load(asked.of, wanted, asked.filter);
        }
        if (!isWanted()) return;
        query.set(wanted);
        shown.set({ ...answer, query: wanted, filter: asked.filter });
        settled = asked.number;
        hasFailed.set(false);
      } catch (error) {
        if (!isWanted()) return;
        settled = asked.number;
        const before = shown();
        if (before && before.filter !== asked.filter) {
          if (restoreFilter) restoreFilter(before.filter);
          // They would pass for what the new filter lets through.
          else shown.set(undefined);
        }
        // The pager and the sign of the order go back to what the rows are.
        query.set(shown()?.query ?? wanted);
        hasFailed.set(true);
        if (isNews()) vlmNotificationService.showFailure(failure, error);
      }
    },
  });

  function ask(change: Partial<ListQuery>): void {
    query.set({ ...restart(query()), ...change });
    questions.update((number) => number + 1);
  }

  return {
    rows: computed(() => shown()?.data ?? []),
    answer: shown.asReadonly(),
    total: computed(() => shown()?.totalCount ?? 0),
    page: computed(() => query().page),
    query: query.asReadonly(),
    searched: computed(() => shown()?.query.search ?? ''),
    filter: computed(() => shown()?.filter),
    isLoading: loading.isLoading,
    isLoaded: computed(() => shown() !== undefined),
    hasFailed: hasFailed.asReadonly(),
    ask,
    reload: (isNews = always) => {
      isNextNews = isNews;
      ask({ page: query().page });
    },
    change: (change, totalChange) => {
      const before = shown();
      if (!before) return;
      const data = [...change(before.data)];
      const totalCount = Math.max(before.totalCount + (totalChange ?? data.length - before.data.length), data.length);
      shown.set({ ...before, data, totalCount });
      // The page has lost its last row, but the list has others.
      if (!data.length && totalCount) ask({ page: Math.min(query().page, lastPage(totalCount, query())) });
    },
  };
}

/** The rows of one page of those that are all here. */
export function rowsOn<T>({ page, pageSize }: Pick<ListQuery, 'page' | 'pageSize'>, rows: readonly T[]): T[] {
  return rows.slice((page - 1) * pageSize, page * pageSize);
}

/** The last page that exists; an empty list has one as well. */
export function lastPage(total: number, { pageSize }: Pick<ListQuery, 'pageSize'>): number {
  return Math.max(Math.ceil(total / pageSize), 1);
}
