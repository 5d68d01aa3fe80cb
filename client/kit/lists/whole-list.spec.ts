/*
 * Loads four users once into a list with pages of three, then sorts, searches, turns pages and
 * changes rows in memory. The last test puts a rowSelection on the rows of the current page, to
 * see what survives when they change.
 */
import { TestBed } from '@angular/core/testing';
import { rowSelection } from './row-selection';
import { wholeList } from './whole-list';

/**
 * Chosen for the edge cases: two equal ages, one missing, a name in lower case, and 9, which as
 * text would come after 30.
 */
const users = [
  { id: 1, name: 'Dana', age: 30 },
  { id: 2, name: 'luis', age: null },
  { id: 3, name: 'Aiko', age: 30 },
  { id: 4, name: 'Tom', age: 9 },
];

async function open() {
  const load = vi.fn(async () => users);
  const list = TestBed.runInInjectionContext(() =>
    wholeList({ owner: () => 1, load, start: { pageSize: 3 }, searched: ({ name }) => [name], failure: '' }),
  );
  TestBed.tick();
  await vi.waitFor(() => expect(list.isLoaded()).toBe(true));
  const names = () => list.rows().map(({ name }) => name);
  return { list, load, names };
}

describe('wholeList', () => {
  it('sorts all rows, equal ones in the order that they came in, and then cuts the page', async () => {
    const { list, load, names } = await open();
    expect([names(), list.total()]).toEqual([['Dana', 'luis', 'Aiko'], 4]);
    list.ask({ field: 'age', sort: 'asc' });
    expect(names()).toEqual(['Tom', 'Dana', 'Aiko']);
    // The two aged 30 keep the order in which they came, also downwards, and luis without an age
    // stays last, on page 2.
    list.ask({ field: 'age', sort: 'desc' });
    expect(names()).toEqual(['Dana', 'Aiko', 'Tom']);
    list.ask({ page: 2 });
    expect(names()).toEqual(['luis']);
    // Any ask that names no page goes back to the first, so this leaves page 2.
    list.ask({ field: 'name', sort: 'asc' });
    expect(names()).toEqual(['Aiko', 'Dana', 'luis']);
    expect(load).toHaveBeenCalledOnce();
  });

  it('stays on a page that exists when its rows grow fewer', async () => {
    const { list, names } = await open();
    list.ask({ page: 2 });
    // Tom was the only row of page 2. Three rows fill one page, so page 2 is cut down to 1.
    list.change((rows) => rows.filter(({ name }) => name !== 'Tom'));
    expect([names(), list.page(), list.total()]).toEqual([['Dana', 'luis', 'Aiko'], 1, 3]);
    // Blanks and case are ignored: " DAN" becomes "dan" and finds Dana. The search narrows total,
    // but not all.
    list.ask({ search: ' DAN' });
    expect([names(), list.total(), list.all().length]).toEqual([['Dana'], 1, 3]);
  });
});

it('rowSelection holds the rows on show alone', async () => {
  const { list } = await open();
  const selection = rowSelection(list.rows);
  const state = () => [selection.rows().map(({ name }) => name), selection.isAll(), selection.isPartial()];
  selection.toggle(users[0]);
  selection.toggle(users[1]);
  // The second toggle of Dana takes back the first, which leaves luis.
  selection.toggle(users[0]);
  expect(state()).toEqual([['luis'], false, true]);
  // Every row is a new object here, so the selection cannot depend on object identity.
  list.change((rows) => rows.map((row) => ({ ...row, name: row.name.toUpperCase() })));
  expect(state()).toEqual([['LUIS'], false, true]);
  selection.selectAll(true);
  expect(state()).toEqual([['DANA', 'LUIS', 'AIKO'], true, false]);
  list.ask({ page: 2 });
  expect(state()).toEqual([[], false, false]);
  // Turning back does not bring the selection back: rows that left the page have lost it.
  list.ask({ page: 1 });
  expect(state()).toEqual([[], false, false]);
});
