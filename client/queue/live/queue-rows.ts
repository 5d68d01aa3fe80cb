import { MessageDeliveryStatus } from '../../business/messages/message-delivery-status';
import type { QueuePage } from '../api/queue-records';
import type { QueueFilter } from '../queue-filter';
import { QueueMessage } from '../queue-message';

interface HeldRow {
  row: QueueMessage;
  /** Rows show in the order of their places. */
  place: number;
  /** It is among the first rows of the server's list: all of those are held, up to the page to ask for next. */
  isLeading: boolean;
}

/**
 * The conversations that the queue holds of one list of the server, each once: the pages that have come, with what
 * texts and users have changed since. A row is never changed itself; a new one takes its place, and so shows.
 */
export class QueueRows {
  /** The conversations of the whole list, as far as is known. */
  total = 0;

  private readonly held = new Map<number, HeldRow>();
  /** Conversations that the total includes for certain, also those that have left the page. */
  private readonly counted = new Set<number>();
  private first = 1;
  private last = 0;

  constructor(private readonly filter: QueueFilter) {}

  /** All rows in order. */
  list(): QueueMessage[] {
    return [...this.held.values()].sort((a, b) => a.place - b.place).map(({ row }) => row);
  }

  find(customerId: number): QueueMessage | undefined {
    return this.held.get(customerId)?.row;
  }

  /**
   * The page, counted from 0, with which to go on. Conversations that have moved to the top of the server's list push
   * the others down, and those that have left it let them move up.
   */
  nextPage(pageSize: number): number {
    return Math.floor([...this.held.values()].filter(({ isLeading }) => isLeading).length / pageSize);
  }

  /** Adds the conversations of further pages; false when all were there. */
  append(pages: readonly QueuePage[]): boolean {
    // Events keep the others up to date, and they may know more than the server did when it was asked.
    const rows = pages.flatMap(({ data }) => data).filter(({ customerId }) => !this.held.get(customerId)?.isLeading);
    for (const row of rows) {
      const known = this.held.get(row.customerId);
      row.moves = known?.row.moves ?? 0;
      this.hold(row, known?.place ?? ++this.last, true);
    }
    this.total = pages.at(-1)?.totalCount ?? 0;
    return rows.length > 0;
  }

  /** Puts the first pages, as the server has them now, before those rows that they do not hold. */
  renew(pages: readonly QueuePage[]): void {
    const before = this.list();
    this.held.clear();
    this.append(pages);
    for (const row of before) if (!this.held.has(row.customerId)) this.hold(row, ++this.last, false);
  }

  /** Takes up a text that came or went out; true when this has put its conversation at the top. */
  add(row: QueueMessage): boolean {
    if (this.update(row)) return false;
    const known = this.held.get(row.customerId);
    row.lockConversationInfo ??= known?.row.lockConversationInfo;
    if (known && row.messageDirection === 'S') {
      // An answer leaves the conversation where it is.
      row.moves = known.row.moves;
      this.hold(row, known.place, known.isLeading && this.isListed(row));
      return false;
    }
    this.held.delete(row.customerId);
    if (!this.passesTags(row)) return false;
    // A search may not find it on the server, and not every order moves an answer to the top.
    const isLeading = row.messageDirection === 'R' && !this.filter.search && this.isListed(row);
    const isFirst = known?.place === this.first;
    row.moves = (known?.row.moves ?? 0) + (isFirst ? 0 : 1);
    this.hold(row, isFirst ? this.first : --this.first, isLeading);
    return true;
  }

  /** As `add`, for a text of this client: that tells of its contact no more than the name. */
  addSent(row: QueueMessage): boolean {
    const known = this.find(row.customerId);
    // The hub was faster, and knows more.
    if (known?.messageId === row.messageId) return false;
    if (known) {
      const { contactTags, isResolved, lastResolvedByUserId, lastResolvedByUserName, lastResolvedUtc } = known;
      const { isSuppressed, optedOutUTC } = known;
      Object.assign(row, { contactTags, isResolved, lastResolvedByUserId, lastResolvedByUserName, lastResolvedUtc });
      Object.assign(row, { isSuppressed, optedOutUTC });
      row.recalcTags();
    }
    return this.add(row);
  }

  /** Takes over what has become of the message that a conversation shows; false when it shows another one. */
  update(row: QueueMessage): boolean {
    if (row.messageId == null || this.find(row.customerId)?.messageId !== row.messageId) return false;
    this.change(row.customerId, (known) => {
      if (known.message !== row.message) {
        // A redacted message loses the rest of its content with its text.
        const { message, mmsAttachments, latitude, longitude } = row;
        Object.assign(known, { message, mmsAttachments, latitude, longitude });
        known.recalcAttachments();
      }
      if (known.contactTags.length === 0) {
        known.contactTags = row.contactTags;
        known.recalcTags();
      }
      known.isResolved = row.isResolved;
      if (row.lastResolvedByUserId) {
        const { lastResolvedByUserId, lastResolvedByUserName, lastResolvedUtc } = row;
        Object.assign(known, { lastResolvedByUserId, lastResolvedByUserName, lastResolvedUtc });
      }
      // Reports can overtake each other, and this is always the first.
      if (row.deliveryStatus !== MessageDeliveryStatus.sent) {
        known.deliveryStatus = row.deliveryStatus;
        known.deliveryError = row.deliveryError;
      }
    });
    return true;
  }

  /** Changes a conversation where it stands, if it is held. */
  change(customerId: number, change: (row: QueueMessage) => void): void {
    const held = this.held.get(customerId);
    if (!held) return;
    const row = Object.assign(new QueueMessage(), held.row);
    change(row);
    // It stays in sight also where the server's list has lost it by this.
    this.hold(row, held.place, held.isLeading && this.isListed(row));
  }

  remove(customerId: number): void {
    if (!this.held.delete(customerId)) return;
    this.counted.delete(customerId);
    this.total -= 1;
  }

  /** Lets go of the rows that do not fit on the page. */
  trim(size: number): void {
    if (this.held.size <= size) return;
    for (const { customerId } of this.list().slice(size)) this.held.delete(customerId);
  }

  /** Whether a row carries one of the contact tags that the user has asked for. */
  private passesTags({ contactTags }: QueueMessage): boolean {
    const { tagIds } = this.filter;
    return tagIds.length === 0 || contactTags.some(({ id }) => tagIds.includes(id));
  }

  private isListed(row: QueueMessage): boolean {
    return this.passesTags(row) && !(this.filter.showOnlyUnresolved && row.isResolved);
  }

  private hold(row: QueueMessage, place: number, isLeading: boolean): void {
    this.held.set(row.customerId, { row, place, isLeading });
    if (this.counted.has(row.customerId)) return;
    this.counted.add(row.customerId);
    this.total += 1;
  }
}
