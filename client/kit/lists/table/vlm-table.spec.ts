/*
 * Mounts VlmTable in a host component with sorting, searching and paging switched on, and reads
 * the results from the rendered page. The table starts sorted by time, descending, which shapes
 * the expected orders in the tests. Helpers click, search and wait for rendering, and the ids in
 * the first column stand for the rows.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provoked } from '../../../testing/provoked';
import type { TableColumn } from './table-column';
import { VlmTable } from './vlm-table';

interface Call {
  id: number;
  note?: string;
  number?: string;
  seconds?: number | null;
  at?: Date;
}

@Component({
  imports: [VlmTable],
  template: `<vlm-table
    defaultSort="at"
    defaultSortDir="desc"
    paginationEnabled
    searchEnabled
    showHeader
    [columns]="columns"
    [data]="calls()"
    [pageSize]="pageSize()"
  />`,
})
class Screen {
  readonly calls = signal<Call[]>([]);
  readonly pageSize = signal(10);
  readonly clicks: unknown[] = [];
  readonly columns: TableColumn<Call>[] = [
    { header: 'Id', field: 'id', renderFunction: ({ id, note = '' }) => `<b>${id}</b>${note}` },
    { header: 'Number', field: 'number', filter: 'phoneNumber' },
    { header: 'Length', field: 'seconds', sortable: true },
    { header: 'Call back', icon: 'fal fa-phone', cellClick: (column, row) => this.clicks.push([column.header, row]) },
    { header: 'Time', field: 'at', sortable: true, isOppositeSort: true },
  ];
}

async function show(calls: Call[], pageSize = 10) {
  const fixture = TestBed.createComponent(Screen);
  const screen = fixture.componentInstance;
  screen.pageSize.set(pageSize);
  screen.calls.set(calls);
  const page = fixture.nativeElement as HTMLElement;
  const settle = () => fixture.whenStable();
  await settle();
  return {
    screen,
    page,
    settle,
    // Only the rows of the present page are in the document, so this gives one page, not the whole
    // result.
    ids: () => [...page.querySelectorAll('tbody td:first-child')].map((cell) => Number(cell.textContent)),
    click: async (selector: string, index = 0) => {
      page.querySelectorAll<HTMLElement>(selector)[index].click();
      await settle();
    },
    // Typing alone changes only the box's value; the Enter key applies it.
    search: async (text: string) => {
      const box = page.querySelector<HTMLInputElement>('.vlm-search__input')!;
      box.value = text;
      box.dispatchEvent(new Event('input'));
      box.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
      await settle();
    },
  };
}

describe('VlmTable', () => {
  it('sorts up, down and back to the order of the data', async () => {
    const day = (date: number) => new Date(2026, 0, date);
    const { ids, click, screen, settle } = await show([
      { id: 1, seconds: 30, at: day(2) },
      { id: 2, seconds: null, at: day(1) },
      { id: 3, seconds: 5, at: day(3) },
      { id: 4, at: new Date('unreadable') },
      { id: 5, seconds: 30, at: day(4) },
      { id: 6, seconds: 200, at: day(5) },
    ]);
    const [length, time] = [0, 1];
    // Ascending by time is 2, 1, 3, 5, 6 and then 4, whose date is unreadable. Descending is that
    // order reversed, so 4 comes first.
    expect(ids()).toEqual([4, 6, 5, 3, 1, 2]);
    const orders = [];
    // Time already stands at "desc", so its first click takes the sorting away. Length then goes
    // through ascending, descending and unsorted, and the last click starts time at "desc" again
    // because of isOppositeSort.
    for (const column of [time, length, length, length, time]) {
      await click('th.sort', column);
      orders.push(ids().join(''));
    }
    // By length, 1 and 5 tie at 30 and keep their order in "315624"; null (2) comes before a
    // missing value (4). "426513" is the exact reverse, ties included.
    expect(orders).toEqual(['123456', '315624', '426513', '123456', '465312']);
    // The default sort is for the first data only.
    await click('th.sort', time);
    screen.calls.update((calls) => calls.slice(1));
    await settle();
    expect(ids()).toEqual([2, 3, 4, 5, 6]);
  });

  it('finds telephone numbers by their digits and shows the first page of what it found', async () => {
    // No call has a time, so all tie in the default sort and "desc" turns them round: 5, 4, 3, 2,
    // 1. With two to a page, the third page holds only 1.
    const numbers = ['2025550131', '2025550142', '4155550120', undefined, '202-555-0131'];
    const { ids, click, search, page } = await show(
      numbers.map((number, index) => ({ id: index + 1, number })),
      2,
    );
    await click('.pagination-button.right');
    await click('.pagination-button.right');
    expect(ids()).toEqual([1]);
    const found = [];
    // "(202) 555" is found only by its digits, 202555, which the number written with hyphens does
    // not contain. "202-555" finds that one too, as plain text. "call" has no digits, and an empty
    // digit string must not match every number.
    for (const text of ['(202) 555', '202-555', 'call', '']) {
      await search(text);
      found.push([ids().join(''), page.querySelector('.total')!.textContent.replace(/\D/g, '')]);
    }
    expect(found).toEqual([
      ['21', '2'],
      ['52', '3'],
      ['', '0'],
      ['54', '5'],
    ]);
  });

  it('shows the markup of a column without what could run, and tells which cell was clicked', async () => {
    provoked('sanitizing HTML');
    const { page, click, screen } = await show([{ id: 7, note: '<img src="x" onerror="alert()">' }]);
    // The bold type and the image's `src` are kept; the `onerror` attribute is gone.
    expect(page.querySelector('td b')!.parentElement!.innerHTML).toBe('<b>7</b><img src="x">');
    await click('td button');
    expect(screen.clicks).toEqual([['Call back', { dataItem: screen.calls()[0], index: 0 }]]);
  });
});
