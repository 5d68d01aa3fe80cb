import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Params } from '@angular/router';
import { Router } from '@angular/router';
import type { ListPage, ListQuery, PagedList, PagedListOptions } from '@client/kit/lists/paged-list';
import { lastPage, pagedList } from '@client/kit/lists/paged-list';

interface AddressedListOptions<T> extends Pick<PagedListOptions<T, string, string>, 'start' | 'failure'> {
  /** Is also given the whole address, which may say more, such as where to search. */
  load: (query: ListQuery, params: Params) => Promise<ListPage<T>>;
  /** Without a search there is nothing to load. */
  needsSearch?: boolean;
}

/**
 * A paged list whose search, order, page and page size stand in the address: whoever comes back from one of its rows finds
 * it as it was.
 */
export function addressedList<T>({ load, needsSearch, start, failure }: AddressedListOptions<T>) {
  const router = inject(Router);
  const usual: ListQuery = { ...start, page: 1, search: '' };
  const params = toSignal(router.routerState.root.queryParams, { requireSync: true });
  const address = computed(() => JSON.stringify(params()));
  const query = computed((): ListQuery => {
    const { page, pageSize, ...rest } = params();
    return { ...usual, ...rest, page: Number(page) || 1, pageSize: Number(pageSize) || start.pageSize };
  });

  const list = pagedList({
    // A search that fails stays in the address, where the rows of the one before would pass for its own.
    owner: () => {
      const search = Object.entries(params()).filter(([name]) => name === 'search' || !(name in usual));
      return needsSearch && !query().search ? undefined : JSON.stringify(search);
    },
    filter: address,
    load: async (_, __, asked) => {
      const wanted = query();
      const answer = await load({ ...wanted, page: wanted.page - 1 }, params());
      const page = lastPage(answer.totalCount, wanted);
      // The list has become shorter since.
      if (wanted.page > page && asked === address()) ask({ page });
      return answer;
    },
    restoreFilter: (before) => void router.navigate([], { queryParams: JSON.parse(before), replaceUrl: true }),
    start,
    failure,
  });

  /** Asks for other rows, from the first page on. What else is given stands in the address, too. */
  function ask(change: Params): void {
    const wanted = Object.entries({ ...params(), ...query(), page: 1, ...change });
    const unusual = wanted.filter(([name, value]) => value !== usual[name as keyof ListQuery]);
    const next = router.createUrlTree([], { queryParams: Object.fromEntries(unusual) });
    if (String(next) === router.url) list.reload();
    // The way back leads from search to search, not from page to page.
    else void router.navigateByUrl(next, { replaceUrl: !('search' in change) });
  }

  return {
    ...list,
    ask,
    query,
    page: computed(() => query().page),
    searched: computed(() => query().search),
  } satisfies PagedList<T>;
}
