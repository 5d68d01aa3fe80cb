import { MessageDeliveryStatus } from '../../business/messages/message-delivery-status';
import type { QueuePage } from '../api/queue-records';
import type { QueueFilter } from '../queue-filter';
import { QueueMessage } from '../queue-message';

interface HeldRow {
  row: QueueMessage;
  /** Rows show in the order of their places. */
  place: number;
  /** It is among the first rows of the server's list: all of those are held. */
  isLeading: boolean;
}

/**
 * The conversations that the queue holds of one list of the server, each once: the pages that have come, with what
 * texts and users have changed since. A row is never changed itself; a new one takes its place, and so shows.
 */
export class QueueRows {
  /** The server has conversations behind those held. */
  hasMore = false;
  /** So many the server had when it was last asked. */
  count = 0;
  private held = new Map<CustomerId, HeldRow>();
  private first = 1;
  private last = 0;

  constructor(private readonly filter: QueueFilter) {}

  /** The conversations of the whole list, as far as is known. */
  get total(): number {
    return Math.max(this.count, this.held.size);
  }

  /** So many of the server's first conversations are held. */
  get leading(): number {
    return [...this.held.values()].filter(({ isLeading }) => isLeading).length;
  }

  copy(): QueueRows {
    const copy = Object.assign(new QueueRows(this.filter), this);
    copy.held = new Map(this.held);
    return copy;
  }

  /** All rows in order. */
  list(): QueueMessage[] {
    return this.inOrder().map(({ row }) => row);
  }

  /** All rows, with those that are in sight in their places there. What has come before them is left out for now. */
  listAround(inSight: readonly QueueMessage[]): QueueMessage[] {
    const rows = this.list();
    const known = new Set(inSight.map(({ customerId }) => customerId));
    const end = rows.findLastIndex(({ customerId }) => known.has(customerId)) + 1;
    const kept = inSight.map((before) => {
      const row = this.find(before.customerId) ?? before;
      return row.moves === before.moves ? row : Object.assign(copyOf(row), { moves: before.moves });
    });
    return [...kept, ...rows.slice(end)];
  }

  /** The texts from contacts that older rows of the same list have missed. */
  missedBy(before: QueueRows): QueueMessage[] {
    const latest = Math.max(...before.list().map(timeOf));
    return this.list().filter((row) => {
      const known = before.find(row.customerId);
      const isNew = row.messageId !== known?.messageId && timeOf(row) > (known ? timeOf(known) : latest);
      return isNew && row.messageDirection === 'R';
    });
  }

  find(customerId: CustomerId): QueueMessage | undefined {
    return this.held.get(customerId)?.row;
  }

  isLeading(customerId: CustomerId | undefined): boolean {
    return !!this.held.get(customerId ?? NaN)?.isLeading;
  }

  /** Adds the conversations of a page that follows those held, or that begins with some of them. */
  append({ data, totalCount }: QueuePage, start = 0): void {
    for (const row of data) {
      // Events keep the others up to date, and they may know more than the server did when it was asked.
      if (this.isLeading(row.customerId)) continue;
      const known = this.held.get(row.customerId);
      this.held.set(row.customerId, { row, place: known?.place ?? ++this.last, isLeading: true });
    }
    this.count = totalCount;
    this.hasMore = data.length > 0 && start + data.length < totalCount;
  }

  /**
   * Takes the place of older rows of the same list without a jump: what has not moved is drawn as it was, and what the
   * user has seen leave the list stays in sight.
   */
  replace(before: QueueRows): void {
    const unmoved = new Map<CustomerId, number>();
    let next = Infinity;
    for (const { row, place } of this.inOrder().toReversed()) {
      const known = before.held.get(row.customerId);
      if (!known) continue;
      // Conversations move to the top, so that those behind tell the old order.
      const isMoved = known.place > next;
      row.moves = known.row.moves + (isMoved ? 1 : 0);
      if (isMoved) continue;
      next = known.place;
      unmoved.set(row.customerId, place);
    }
    let place = this.first - 1;
    for (const held of before.inOrder()) {
      const { customerId } = held.row;
      place = unmoved.get(customerId) ?? place;
      if (held.isLeading || this.held.has(customerId)) continue;
      place += 0.001;
      this.held.set(customerId, { ...held, place });
      this.first = Math.min(this.first, place);
    }
  }

  /** Takes up a text that came or went out; true when this has put its conversation at the top. */
  add(text: QueueMessage): boolean {
    if (this.update(text)) return false;
    const row = copyOf(text);
    const known = this.held.get(row.customerId);
    row.lockConversationInfo ??= known?.row.lockConversationInfo;
    if (known && row.messageDirection === 'S') {
      // An answer leaves the conversation where it is.
      row.moves = known.row.moves;
      this.hold(row, known);
      return false;
    }
    this.held.delete(row.customerId);
    if (known ? !this.passesTags(row) : !this.isListed(row)) return false;
    // A search may not find it on the server, and not every order moves an answer to the top.
    const isLeading = row.messageDirection === 'R' && !this.filter.search;
    const isFirst = known?.place === this.first;
    row.moves = (known?.row.moves ?? 0) + (isFirst ? 0 : 1);
    this.hold(row, { place: isFirst ? this.first : --this.first, isLeading });
    return true;
  }

  /** As `add`, for a text of this client: that tells of its contact no more than the name. */
  addSent(text: QueueMessage): boolean {
    const known = this.find(text.customerId);
    // The hub was faster, and knows more.
    if (known?.messageId === text.messageId) return false;
    // Only the hub tells whether the conversation is resolved.
    if (!known && this.filter.showOnlyUnresolved) return false;
    const row = copyOf(text);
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
  change(customerId: CustomerId, change: (row: QueueMessage) => void): void {
    const held = this.held.get(customerId);
    if (!held) return;
    const row = copyOf(held.row);
    change(row);
    this.hold(row, held);
  }

  remove(customerId: CustomerId): void {
    if (this.held.delete(customerId)) this.count -= 1;
  }

  /** Lets go of the rows that do not fit on the page. */
  trim(size: number): void {
    if (this.held.size <= size) return;
    for (const { customerId } of this.list().slice(size)) this.held.delete(customerId);
  }

  private inOrder(): HeldRow[] {
    return [...this.held.values()].sort((a, b) => a.place - b.place);
  }

  /** Whether a row carries one of the contact tags that the user has asked for. */
  private passesTags({ contactTags }: QueueMessage): boolean {
    const { tagIds } = this.filter;
    return tagIds.length === 0 || contactTags.some(({ id }) => tagIds.includes(id));
  }

  /** Whether the server's list has the row. */
  private isListed(row: QueueMessage): boolean {
    return this.passesTags(row) && !(this.filter.showOnlyUnresolved && row.isResolved);
  }

  /** It stays in sight also where the server's list has lost it by what has changed. */
  private hold(row: QueueMessage, { place, isLeading }: Pick<HeldRow, 'place' | 'isLeading'>): void {
    this.held.set(row.customerId, { row, place, isLeading: isLeading && this.isListed(row) });
  }
}

const timeOf = ({ messageTimestampUTC }: QueueMessage) => messageTimestampUTC?.getTime() ?? 0;
const copyOf = (row: QueueMessage) => new QueueMessage(row);
