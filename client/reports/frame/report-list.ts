import type { WritableSignal } from '@angular/core';
import { effect, untracked } from '@angular/core';
import type { ListPage, ListQuery, PagedList, PagedListOptions } from '../../kit/lists/paged-list';
import { pagedList } from '../../kit/lists/paged-list';
import type { ReportState } from '../../session/preferences/user-service';
import type { ReportDateRangeFilter } from './report-range';

export interface ReportListOptions<T, O, A> extends Pick<PagedListOptions<T, O, unknown>, 'owner' | 'keepsPage'> {
  range: WritableSignal<ReportDateRangeFilter | undefined>;
  load: (owner: O, start: Date, end: Date, query: ListQuery) => Promise<ListPage<T> & A>;
  start: Partial<PagedListOptions<T, O, unknown>['start']> & { pageSize: number };
  /** Keeps the dates of the rows on show for the user's next visit. */
  save?: (state: ReportState) => Promise<void>;
}

/** The rows of a report, and whose they are and of which dates. */
export type ReportList<T, O = unknown, A = object> = PagedList<T, A & { owner: O; range: ReportDateRangeFilter }>;

/**
 * The rows of a report between its dates. Where those of other dates cannot be loaded, the rows and with them the dates
 * stay what they were.
 */
export function reportList<T, O, A = object>(options: ReportListOptions<T, O, A>): ReportList<T, O, A> {
  const { range, load, start, save, ...others } = options;
  const list = pagedList<T, O, ReportDateRangeFilter | undefined, A & { owner: O; range: ReportDateRangeFilter }>({
    ...others,
    owner: () => (range() ? options.owner() : undefined),
    filter: range,
    restoreFilter: (shown) => range.set(shown),
    load: async (owner, query, dates) => {
      const { customRangeStart, customRangeEnd } = dates as ReportDateRangeFilter;
      const page = await load(owner, customRangeStart, customRangeEnd, query);
      return { ...page, owner, range: dates as ReportDateRangeFilter };
    },
    start: { field: '', sort: 'asc', ...start },
    failure: 'There was error loading report.',
  });
  effect(() => {
    const shown = list.answer()?.range;
    if (!shown) return;
    const { customRangeStart: startDate, customRangeEnd: endDate, rangeMode: filterRangeMode } = shown;
    untracked(() => void save?.({ startDate, endDate, filterRangeMode }));
  });
  return list;
}
