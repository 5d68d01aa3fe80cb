/*
 * Mounts a page with a frame, a sortable table and a list whose loads are answered by one mock.
 * Answers are queued with found or fail before the step that loads, because the mock uses them up
 * in that order. The helpers of open act as a user would and wait until the page is stable, so
 * expectations can follow at once. They cover what stands in the place of the rows, the order told
 * by the heads, the announcements and the query sent.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiResponse } from '../../core/api/api-messages';
import { settled } from '../../testing/settled';
import type { ListPage, ListQuery } from './paged-list';
import { pagedList } from './paged-list';
import { VlmListFrame } from './vlm-list-frame';
import { VlmListTable } from './vlm-list-table';
import { VlmSortBy } from './vlm-sort-by';

const load = vi.fn<(owner: number, query: ListQuery) => Promise<ListPage<string>>>();

@Component({
  imports: [VlmListFrame, VlmListTable, VlmSortBy],
  template: `
    <vlm-list-frame searchPlaceholder="Search groups" [list]="groups">
      <table [vlmListTable]="groups">
        <thead>
          <tr>
            <th vlmSortBy="name">NAME</th>
            <th first="desc" vlmSortBy="date">CREATED</th>
          </tr>
        </thead>
        <tbody>
          @for (group of groups.rows(); track group) {
            <tr>
              <td>{{ group }}</td>
              <td></td>
            </tr>
          }
        </tbody>
      </table>
      <ng-template #empty>No groups have been added yet.</ng-template>
    </vlm-list-frame>
  `,
})
class GroupsPage {
  readonly groups = pagedList({
    owner: () => 1,
    load,
    start: { field: 'name', sort: 'asc', pageSize: 25 },
    failure: 'There was error loading groups.',
  });
}

async function open() {
  const fixture = TestBed.createComponent(GroupsPage);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return {
    groups: fixture.componentInstance.groups,
    // Text of neighbouring elements joins without a gap, hence "loaded.Try again" below.
    place: () => page.querySelector('.vlm-list__rows')!.textContent.replace(/\s+/g, ' ').trim(),
    sorts: () => [...page.querySelectorAll('th')].map(({ ariaSort }) => ariaSort),
    press: async (name: string) => {
      const buttons = [...page.querySelectorAll('button')];
      // A title wins over the text, so buttons that are only an icon can be named too. An unknown
      // name throws here.
      buttons.find(({ textContent, title }) => (title || textContent.trim()) === name)!.click();
      await fixture.whenStable();
    },
    search: async (text: string) => {
      const box = page.querySelector<HTMLInputElement>('vlm-search input')!;
      box.value = text;
      // Setting the value from a script fires no event, so the input event is sent by hand, before
      // Enter.
      box.dispatchEvent(new Event('input'));
      box.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
      await fixture.whenStable();
    },
  };
}

const found = (...data: string[]) => load.mockResolvedValueOnce({ data, totalCount: data.length });
const fail = () => load.mockRejectedValueOnce(new ApiResponse());

describe('VlmListFrame', () => {
  // Also drops answers that an earlier test queued but did not use.
  beforeEach(() => load.mockReset());

  it('offers to try again when the first load fails, and never calls such a list empty', async () => {
    fail();
    const { place, press } = await open();
    expect(place()).toBe('This list could not be loaded.Try again');
    found('Recall');
    await press('Try again');
    expect(place()).toContain('Recall');
  });

  it('tells an empty list from a search that finds nothing', async () => {
    found();
    const { place, press, search } = await open();
    expect(place()).toBe('No groups have been added yet.');
    found();
    await search('zzz');
    expect([load.mock.lastCall![1].search, place()]).toEqual(['zzz', 'Nothing matches your search.']);
    found('Recall');
    await press('Clear search');
    expect([load.mock.lastCall![1].search, place()]).toEqual(['', expect.stringContaining('Recall')]);
  });

  it('tells those who do not see the rows what a search has found, also when it is nothing once more', async () => {
    found('Recall');
    const { groups, search } = await open();
    const said = (text: string) =>
      vi.waitFor(() => expect(document.querySelector('.cdk-live-announcer-element')?.textContent).toBe(text));
    found();
    await search('zzz');
    await said('Nothing matches your search.');
    found();
    await search('yyy');
    // Both searches end in the same sentence, so the text alone could not prove a second
    // announcement. The announcer empties its element before it speaks, and that moment does.
    await said('');
    await said('Nothing matches your search.');
    found('Recall', 'Parents');
    await search('a');
    await said('2 results for a');
    // Two rows become one, but filter, search and page stay the same, so the frame says nothing
    // and the old sentence remains.
    groups.change((rows) => rows.slice(1));
    await settled();
    await said('2 results for a');
  });

  it('shows the order that the rows have, also after another one could not be loaded', async () => {
    found('Recall');
    const { sorts, press } = await open();
    found('Recall');
    // The list is sorted by name, so this first click takes the head's own first direction,
    // "desc".
    await press('CREATED');
    expect([load.mock.lastCall![1], sorts()]).toEqual([
      expect.objectContaining({ field: 'date', sort: 'desc' }),
      ['none', 'descending'],
    ]);
    fail();
    await press('CREATED');
    // The query sent already asks for "asc", while the heads still tell the order of the rows on
    // show.
    expect([load.mock.lastCall![1].sort, sorts()]).toEqual(['asc', ['none', 'descending']]);
  });
});
