/*
 * Checks pagedList with a loader whose requests stay open until a test answers or refuses them, so
 * that answers can come late, out of order or not at all. Each request lands in `asked` in the
 * order it was made, and `settle` moves a changed question on to the loader and an answer on to
 * the list. `open` brings a list to its first page with three pages in all, and most tests start
 * from there. The ids of the rows tell which owner, filter and page they were loaded for, so an
 * answer shown in the wrong place is seen at once.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';
import { attempt } from '../requests/attempt';
import { refusal } from '../requests/latest';
import type { ListQuery, PagedListOptions } from './paged-list';
import { pagedList } from './paged-list';
import { removeRow, updateRow } from './row-changes';

interface Row {
  id: string;
  name?: string;
}

/**
 * A request held open. Its place in `asked` is its number: 0 is the first load that `open` has
 * answered already.
 */
interface Asked {
  query: ListQuery;
  answer: (count: number, totalCount?: number) => Promise<void>;
  fail: () => Promise<void>;
}

/**
 * The tick runs the effects that start a load for a changed question; the millisecond then lets
 * the promise callbacks run. It needs the fake timers of `beforeEach`.
 */
async function settle() {
  TestBed.tick();
  await vi.advanceTimersByTimeAsync(1);
}

/** The list of the owner 1 with six rows, two a page. The test answers its requests. */
async function open(options: Partial<PagedListOptions<Row, number, string>> = {}) {
  const showFailure = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: VlmNotificationService, useValue: { showFailure } }] });
  // An object and not a bare id, so that a test can set an equal owner anew and see that nothing
  // is loaded.
  const owner = signal<{ id?: number }>({});
  const filter = signal('');
  const asked: Asked[] = [];
  const load = (of: number, query: ListQuery, by: string) =>
    new Promise<{ data: Row[]; totalCount: number }>((resolve, reject) => {
      // Owner and filter, then page and place: "1b 1.0" is the first row on page 1 for owner 1 and
      // filter "b".
      const rows = (count: number) =>
        Array.from({ length: count }, (_, i) => ({ id: `${of}${by} ${query.page}.${i}` }));
      asked.push({
        query,
        // Resolves first and settles after, so whoever awaits it sees the list with the answer
        // worked in.
        answer: (count, totalCount = 6) => (resolve({ data: rows(count), totalCount }), settle()),
        fail: () => (reject('Busy'), settle()),
      });
    });
  const start = { field: 'name', sort: 'asc', pageSize: 2 } as const;
  const failure = 'There was error loading groups.';
  const list = TestBed.runInInjectionContext(() =>
    pagedList({ owner: () => owner().id, filter, load, firstPage: 1, start, failure, ...options }),
  );
  const shown = () => [list.rows().map(({ id }) => id), list.total(), list.page()];
  await settle();
  // An undefined owner gives no question, and so no request.
  expect(asked).toHaveLength(0);
  owner.set({ id: 1 });
  await settle();
  await asked[0].answer(2);
  expect(shown()).toEqual([['1 1.0', '1 1.1'], 6, 1]);
  return { list, shown, owner, filter, asked, showFailure };
}

describe('pagedList', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('shows the answer to the last question alone, and the rows before until it has come', async () => {
    const { list, shown, asked } = await open();
    // This becomes `asked[1]`. Page 3 is asked for next without settling, so the answer to page 2
    // arrives when the question has already changed.
    list.ask({ page: 2 });
    await settle();
    list.ask({ page: 3 });
    // Answered before the list has sent its new question.
    await asked[1].answer(2);
    // The page is 3 at once because `ask` sets the query itself; the rows wait for the answer.
    expect(shown()).toEqual([['1 1.0', '1 1.1'], 6, 3]);
    list.ask({ page: 1 });
    await settle();
    await asked[3].answer(1);
    // The request for page 3, answered after the one for page 1 that followed it, must change
    // nothing.
    await asked[2].answer(2);
    expect([shown(), list.isLoading()]).toEqual([[['1 1.0'], 6, 1], false]);
  });

  it.each([
    [undefined, 2],
    [1, 3],
  ] as const)('asks for its third page as a server counts that says %s for the first', async (firstPage, asked) => {
    // Six rows at two a page make page 3 exist. With a smaller total the list would load its last
    // page in a second call.
    const load = vi.fn(async () => ({ data: [{ id: 'a' }], totalCount: 6 }));
    const start = { field: 'name', sort: 'asc', pageSize: 2 } as const;
    const list = TestBed.runInInjectionContext(() =>
      pagedList({ owner: () => 1, load, start, failure: '', ...(firstPage && { firstPage }) }),
    );
    // Asked before anything has settled, so the first request already wants page 3. It goes out as
    // 3 - 1 + 0 = 2 or 3 - 1 + 1 = 3, while `page()` keeps counting from 1.
    list.ask({ page: 3 });
    await settle();
    expect(load).toHaveBeenLastCalledWith(1, expect.objectContaining({ page: asked }), undefined);
    expect(list.page()).toBe(3);
  });

  it('goes back to what it shows when a request fails', async () => {
    const { list, shown, asked, showFailure } = await open();
    list.ask({ field: 'date', sort: 'desc', page: 3 });
    await settle();
    await asked[1].fail();
    expect(showFailure).toHaveBeenCalledExactlyOnceWith('There was error loading groups.', 'Busy');
    // The refused order and page are undone, since the query goes back to the one stored with the
    // rows.
    expect([shown(), list.query().field]).toEqual([[['1 1.0', '1 1.1'], 6, 1], 'name']);
    list.reload();
    await settle();
    expect(asked[2].query).toEqual(asked[0].query);
  });

  it('drops the rows of another owner at once, also when its own cannot be loaded', async () => {
    const { list, shown, owner, asked } = await open();
    // The id is the same although the object is new, so the computed owner does not change.
    owner.set({ id: 1 });
    await settle();
    expect(asked).toHaveLength(1);
    list.ask({ page: 2 });
    await settle();
    owner.set({ id: 2 });
    // Read before settling: the rows hang on the owner itself and do not wait for a load to start.
    expect([shown(), list.isLoaded(), list.hasFailed()]).toEqual([[[], 0, 1], false, false]);
    await settle();
    await asked[2].fail();
    // The late page of owner 1 must not turn up under owner 2.
    await asked[1].answer(2);
    expect([list.isLoaded(), list.hasFailed()]).toEqual([false, true]);
    list.reload();
    await settle();
    await asked[3].answer(1);
    expect([list.isLoaded(), list.hasFailed()]).toEqual([true, false]);
  });

  it('keeps the rows of another filter only until its own have failed to load', async () => {
    const { list, shown, filter, asked } = await open();
    filter.set('b');
    await settle();
    expect(list.rows()).toHaveLength(2);
    await asked[1].fail();
    // Without `restoreFilter` the old rows go, as they would pass for rows of filter "b".
    expect([shown(), list.hasFailed()]).toEqual([[[], 0, 1], true]);
    list.reload();
    await settle();
    await asked[2].answer(1, 1);
    expect(shown()).toEqual([['1b 1.0'], 1, 1]);
  });

  it('asks for nothing when its filter goes back to that of its rows', async () => {
    const { list, shown, filter, asked } = await open();
    list.ask({ page: 2 });
    await settle();
    await asked[1].answer(2);
    // This turns the query to page 1, so the way back has to restore page 2 as well as spare a
    // request.
    filter.set('b');
    await settle();
    filter.set('');
    await settle();
    // The answer for "b" comes when its filter is gone, and is dropped.
    await asked[2].answer(1);
    expect([asked.length, shown()]).toEqual([3, [['1 2.0', '1 2.1'], 6, 2]]);
  });

  it('goes to the last page when its own is gone', async () => {
    const { list, shown, asked } = await open();
    list.ask({ page: 3 });
    await settle();
    // No rows and a total of 3 leave ceil(3 / 2) = 2 pages, so the same question loads page 2 as
    // `asked[2]`.
    await asked[1].answer(0, 3);
    await asked[2].answer(1, 3);
    expect(shown()).toEqual([['1 2.0'], 3, 2]);
  });

  it.each([
    [false, 1],
    [true, 3],
  ])('turns to the first page for other rows, unless it keeps its page: %s', async (keepsPage, page) => {
    const { list, filter, asked } = await open({ keepsPage });
    list.ask({ page: 3 });
    await settle();
    await asked[1].answer(2);
    filter.set('b');
    await settle();
    await asked[2].answer(2);
    list.ask({ search: 'x' });
    await settle();
    // The first of the two requests comes from the filter, the second from the search; both turn
    // the page by the same rule.
    expect(asked.slice(2).map(({ query }) => query.page)).toEqual([page, page]);
  });

  it('follows events, and loads the page before when its last row has gone', async () => {
    const { list, shown, asked } = await open();
    list.ask({ page: 3 });
    await settle();
    // Five rows at two a page leave one on page 3.
    await asked[1].answer(1, 5);
    updateRow(list, '1 3.0', { name: 'New' });
    expect(list.rows()).toEqual([{ id: '1 3.0', name: 'New' }]);
    // No row matches, yet the total falls from 5 to 4. The page stays 3, for it still has a row to
    // show.
    removeRow(list, 'on another page');
    expect(shown()).toEqual([['1 3.0'], 4, 3]);
    // Now the page is empty and the total 3, so the list asks for page min(3, ceil(3 / 2)) = 2.
    removeRow(list, '1 3.0');
    await settle();
    expect(asked[2].query.page).toBe(2);
  });

  it('loads anew when its user has come upon a row that is gone', async () => {
    const { shown, asked } = await open();
    const saving = TestBed.runInInjectionContext(() => attempt());
    const save = async (status: number) => {
      await saving.run('Not saved.', () => Promise.reject(refusal(status, '')));
      await settle();
    };
    // A refusal with 400 brings no request, one with 404 does: the count of `GoneRecords` is part
    // of the list's question.
    await save(400);
    expect(asked).toHaveLength(1);
    await save(404);
    await asked[1].answer(1, 5);
    expect(shown()).toEqual([['1 1.0'], 5, 1]);
  });
});
