/*
 * Tests the header through a small host component, by clicking buttons found by their text and
 * then looking at the host's filter record and its log of outputs. The filter is changed in place,
 * so the tests compare the host's own object instead of an emitted copy. Time is faked, and each
 * click is followed by a short advance that lets loading and rendering finish.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { ContactTag } from '../../business/contacts/contact-tag';
import { DialogService } from '../../kit/dialogs/dialog-service';
import type { QueueFilter } from '../queue-filter';
import { TestSession } from '../../testing/test-session';
import { QueueHeaderComponent } from './queue-header';

/**
 * The ids count from 1: Recall is 1, Braces 2 and VIP 3, as the expected tagIds below rely on.
 */
const tags = ['Recall', 'Braces', 'VIP'].map((tagName, index) => ({
  id: index + 1,
  tagName,
  tagColor: '#056fc7',
  contrastColor: '#ffffff',
}));

@Component({
  imports: [QueueHeaderComponent],
  template: `
    <vlm-queue-header
      selected="queue"
      [filter]="filter"
      (onFilter)="log.push('filter')"
      (onResetAdvancedSearch)="log.push('close search')"
    />
  `,
})
class Host {
  /**
   * Id 99 belongs to none of the tags, so it stands for a deleted one: it is never shown as chosen
   * and is gone once the filter has been applied.
   */
  readonly filter: QueueFilter = { search: 'Dana', showOnlyUnresolved: true, messageFilterId: 2, tagIds: [2, 99] };
  readonly log: string[] = [];
}

describe('QueueHeaderComponent', () => {
  let session: TestSession;
  const getContactTags = vi.fn<(id: number) => Promise<ContactTag[]>>();

  beforeEach(() => {
    vi.useFakeTimers();
    session = new TestSession();
    // The reset also drops the implementations that single tests put in, so that each test starts
    // with tags that load at once.
    getContactTags.mockReset().mockResolvedValue(tags);
    TestBed.configureTestingModule({
      providers: [
        session.providers,
        { provide: DialogService, useValue: {} },
        { provide: LookupApiService, useValue: { getContactTags } },
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  async function show() {
    const fixture = TestBed.createComponent(Host);
    const element = fixture.nativeElement as HTMLElement;
    // The async variant also lets promises settle between timers, which the tag loader needs
    // because it awaits before it asks for the tags.
    const settle = () => vi.advanceTimersByTimeAsync(50);
    await settle();
    return {
      host: fixture.componentInstance,
      settle,
      buttons: () => [...element.querySelectorAll('button')].map((button) => button.textContent.trim()),
      chosen: () => [...element.querySelectorAll('[aria-pressed="true"]')].map((chip) => chip.textContent.trim()),
      click: async (...names: string[]) => {
        for (const name of names) {
          // Matching the start of the label allows for further text behind the name. A name
          // without a button makes the click throw, which fails the test.
          [...element.querySelectorAll('button')].find((button) => button.textContent.trim().startsWith(name))!.click();
          await settle();
        }
      },
    };
  }

  it('writes the filter only when it is applied, with the tags in the order of their choice', async () => {
    const { host, chosen, click } = await show();
    // A deep copy is needed: the record is edited in place, so a mere reference would equal itself
    // whatever happened.
    const before = structuredClone(host.filter);
    await click('Sort\u00a0&\u00a0Filter');
    expect(chosen()).toEqual(['Braces']);
    await click('Reset filters', 'VIP', 'Cancel');
    expect(host.filter).toEqual(before);

    await click('Sort\u00a0&\u00a0Filter');
    expect(chosen()).toEqual(['Braces']);
    // The choice starts as [2]. VIP makes it [2, 3], Recall [2, 3, 1], the first Braces takes 2
    // out and the second puts it at the end: [3, 1, 2].
    await click('VIP', 'Recall', 'Braces', 'Braces', 'Apply');
    expect(host.filter).toEqual({ ...before, tagIds: [3, 1, 2] });

    await click('Sort\u00a0&\u00a0Filter', 'Reset filters', 'Apply');
    expect(host.filter).toEqual({ search: 'Dana', showOnlyUnresolved: false, messageFilterId: 1, tagIds: [] });
    // Two entries for two applied filters; the cancelled round has logged nothing.
    expect(host.log).toEqual(['filter', 'filter']);
  });

  it('keeps a tag of the filter when the tags arrive after the panel has opened', async () => {
    let answer!: (list: ContactTag[]) => void;
    getContactTags.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    const { host, settle, click } = await show();
    await click('Sort\u00a0&\u00a0Filter');
    answer(tags);
    await settle();
    await click('Apply');
    // The selector first works with an empty tag list and derives its choice again when the tags
    // come in, so 2 is found after all.
    expect(host.filter.tagIds).toEqual([2]);
  });

  it('offers the tags of the current dashboard, whichever answer comes last', async () => {
    const answers = new Map<number, (list: ContactTag[]) => void>();
    getContactTags.mockImplementation((id) => new Promise((resolve) => answers.set(id, resolve)));
    const { settle, buttons, click } = await show();
    await click('Sort\u00a0&\u00a0Filter');
    session.show({ id: 2 });
    await settle();
    answers.get(2)!([tags[0]]);
    // The answer for the first dashboard comes last, yet the resource has dropped that request and
    // ignores it.
    answers.get(1)!([tags[2]]);
    await settle();
    expect(buttons()).toContain('Recall');
    expect(buttons()).not.toContain('VIP');
  });

  it('leads back to all conversations, and loads anew only when there was something to clear', async () => {
    const { host, click } = await show();
    await click('Conversation Queue');
    expect(host.filter).toMatchObject({ search: null, tagIds: [] });
    await click('Conversation Queue');
    // The first click clears something and so emits both outputs; the second finds nothing to
    // clear and only closes the search.
    expect(host.log).toEqual(['filter', 'close search', 'close search']);
    // The page writes into the same record.
    host.filter.search = 'Luis';
    await click('Conversation Queue');
    expect(host.filter.search).toBeNull();
  });

  it('offers to show all as long as anything is left out, be it only what is resolved', async () => {
    const { host, buttons, click } = await show();
    await click('Conversation Queue');
    // Going back to the queue has cleared the search and the tags but not showOnlyUnresolved,
    // which alone keeps the button there.
    expect(buttons()).toContain('Show all');
    await click('Show all');
    expect(host.filter).toMatchObject({ showOnlyUnresolved: false, tagIds: [] });
    expect(buttons()).not.toContain('Show all');
  });
});
