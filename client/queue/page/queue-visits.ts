import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import type { ContactLookup } from '../../business/contacts/contact-lookup';
import { LiveQueue } from '../live/live-queue';
import type { QueueFilter } from '../queue-filter';
import type { SearchVisit } from '../search/queue-advanced-search';

/** What a user has chosen in the queue. */
interface QueueChoices {
  userId?: number;
  locationId: LocationId;
  filter: QueueFilter;
  /** Shown in the search box. */
  selectedContact?: ContactLookup;
  /** The conversation beside the list. */
  selectedContactId?: ContactId;
  /** The results that were on show in place of the list. */
  search?: SearchVisit;
}

/** Where a conversation stands in its list. */
interface RowPlace {
  contactId: ContactId;
  /** From the upper edge of what can be seen of the list, in pixels. */
  top: number;
}

/** How a user has left the queue. */
export interface QueueVisit extends QueueChoices {
  page: number;
  pageSize: number;
  /** So many conversations reach to the end of what was in sight. */
  held: number;
  rows: RowPlace[];
  /** Whose row had the keyboard. */
  focused?: number;
}

const key = 'queueVisit';
/** A row's height before it has been drawn. */
const usualHeight = 76;
/** So many frames a list may take to draw the rows around a place. */
const patience = 20;

const topOf = (scroller: Element, row: Element) =>
  row.getBoundingClientRect().top - scroller.getBoundingClientRect().top;

/**
 * Keeps how the queue was left with its entry in the browser's history. So the way back finds it, and a new visit
 * begins anew.
 */
@Service({ autoProvided: false })
export class QueueVisits {
  private readonly liveQueue = inject(LiveQueue);
  private readonly location = inject(Location);

  /** The visit that goes on, once. */
  take(): QueueVisit | undefined {
    const { [key]: visit, ...state } = this.state;
    if (visit) this.replaceState(state);
    return visit as QueueVisit | undefined;
  }

  save(choices: QueueChoices, scroller: HTMLElement): void {
    const rows = [...scroller.querySelectorAll<HTMLElement>('[data-row]')]
      .map((row) => ({
        contactId: Number(row.dataset['row']),
        top: topOf(scroller, row),
        height: row.offsetHeight,
      }))
      .filter(({ top, height }) => top + height > 0 && top < scroller.clientHeight)
      .map(({ contactId, top }) => ({ contactId, top }));
    const focused = scroller.querySelector<HTMLElement>('[data-row]:focus-within')?.dataset['row'];
    const visit: QueueVisit = {
      ...choices,
      page: this.liveQueue.currentPage(),
      pageSize: this.liveQueue.itemsPerPage(),
      held: 1 + Math.max(...rows.map((row) => this.indexOf(row))),
      rows,
      focused: focused ? Number(focused) : undefined,
    };
    this.replaceState({ ...this.state, [key]: visit });
  }

  /** Scrolls the list to where it was, once it holds the conversations again. */
  async scrollBack({ rows, focused }: QueueVisit, scroller: HTMLElement): Promise<void> {
    // Those that have moved since are at the top now. So the one furthest down is where it was.
    const place = rows.toSorted((a, b) => this.indexOf(b) - this.indexOf(a))[0];
    if (!place) return;
    const find = (contactId: ContactId) => scroller.querySelector<HTMLElement>(`[data-row="${contactId}"]`);
    if (!find(place.contactId)) scroller.scrollTop = this.indexOf(place) * usualHeight;
    for (let frame = 0; frame < patience; frame++) {
      const row = find(place.contactId);
      if (row) scroller.scrollTop += topOf(scroller, row) - place.top;
      await new Promise(requestAnimationFrame);
    }
    if (focused) find(focused)?.focus({ preventScroll: true });
  }

  private indexOf({ contactId }: RowPlace): number {
    return this.liveQueue.messages()?.findIndex((message) => message.contactId === contactId) ?? -1;
  }

  private get state(): Record<string, unknown> {
    return Object(this.location.getState());
  }

  private replaceState(state: object): void {
    this.location.replaceState(this.location.path(true), '', state);
  }
}
