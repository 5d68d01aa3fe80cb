import type { WritableSignal } from '@angular/core';
import { signal } from '@angular/core';
import { isSameDay } from 'date-fns';
import { Subject } from 'rxjs';
import type { ThreadData } from './thread-data';
import type { ThreadMessage } from './thread-message';

/** Stands for one message as long as the conversation is open; what is in it changes. */
export type ThreadRow = WritableSignal<ThreadMessage>;

const olderPageSize = 10;

/** What a redaction takes away. */
const contentOf = ({ message, mmsAttachments, latitude, longitude }: ThreadMessage) => ({
  message,
  mmsAttachments,
  latitude,
  longitude,
});

const timeOf = ({ messageTimestampUTC }: ThreadMessage) => messageTimestampUTC?.getTime() ?? Infinity;

/**
 * The messages of one contact, put together from the server's pages, the hub's events and this client's own sends:
 * each message once, in the order of time.
 */
export class Conversation {
  private readonly list = signal<readonly ThreadRow[]>([]);
  /** The oldest first. */
  readonly rows = this.list.asReadonly();
  /** A message that has come to those on show and is no older one. */
  readonly added$ = new Subject<ThreadMessage>();

  private readonly byKey = new Map<number | string, ThreadRow>();
  /** So many messages lie before the first row on the server. What comes and goes at the other end leaves them alone. */
  private older = 0;
  /** And so many from the first row on. */
  private newer = 0;

  get hasOlder(): boolean {
    return this.older > 0;
  }

  /** The page with the next older message. */
  get nextPage(): { number: number; size: number } {
    return { number: Math.floor(this.newer / olderPageSize), size: olderPageSize };
  }

  /** Begins anew with the newest page. */
  start(page: ThreadData): void {
    this.byKey.clear();
    this.list.set([]);
    this.older = page.totalCount;
    this.addOlder(page);
  }

  /**
   * Puts a page before the rows and answers with its new ones. A page that would leave a gap adds nothing: messages
   * were taken away on the server, and `nextPage` is another one now.
   */
  addOlder({ data, pageNum, pageSize, totalCount }: ThreadData): readonly ThreadRow[] {
    const upToPage = totalCount - pageNum * pageSize;
    this.newer = totalCount - this.older;
    if (upToPage < this.older) return [];
    this.older = data.length ? Math.min(upToPage - data.length, this.older) : 0;
    this.newer = totalCount - this.older;
    const added = data
      .filter((message) => !this.find(message))
      .sort((a, b) => timeOf(b) - timeOf(a))
      .reverse()
      .map((message) => this.createRow(message));
    this.show([...added, ...this.list()], 0, added.length);
    return added;
  }

  /**
   * Takes from the newest page what was missed, also that scheduled messages have been called off among those that were
   * known when the page was asked for. Answers how many messages before the page are missing still.
   */
  catchUp({ data, totalCount }: ThreadData, known = this.list()): number {
    // The page may have been written before.
    const calledOff = new Set(known.filter((row) => !this.find(row())).map((row) => row().messageUniqueIdentifier));
    for (const message of data.toReversed())
      if (!this.isOlder(message) && !calledOff.has(message.messageUniqueIdentifier)) this.take(message);
    const page = new Set(data.map((message) => this.find(message)));
    // They are the last of all.
    const hasAllScheduled = data.length === totalCount || data.some(({ isScheduled }) => !isScheduled);
    for (const row of hasAllScheduled ? known : []) {
      if (row().isScheduled && !page.has(row)) this.remove(row().messageUniqueIdentifier);
    }
    this.newer = totalCount - this.older;
    // That a message is known proves nothing: it may have come by an event after those that were missed.
    const start = Math.min(...data.map(timeOf));
    const before = this.list().filter((row) => !page.has(row) && timeOf(row()) <= start);
    return Math.max(this.newer - data.length - before.length, 0);
  }

  /** A message from an event: it changes the row that stands for it, or becomes a new one. */
  take(message: ThreadMessage): void {
    if (this.update(message)) return;
    if (this.isOlder(message)) {
      // It comes with its page.
      this.older += 1;
      return;
    }
    this.newer += 1;
    this.place(this.createRow(message), this.list());
    this.added$.next(message);
  }

  /** Changes the row that stands for the message, if there is one. */
  update(news: ThreadMessage): boolean {
    const row = this.find(news);
    if (!row) return false;
    const message = row();
    // The answer to a scheduling can come after the message has gone out.
    if (news.isScheduled && !message.isScheduled) return true;
    const isUnderWay = message.isScheduled || !message.deliveryStatus || message.deliveryStatus === 'sent';
    row.set(
      message.with({
        messageId: news.messageId || message.messageId,
        // Reports of its delivery can come hours later, and the hub's word on the time is no better then.
        messageTimestampUTC: message.isScheduled ? news.messageTimestampUTC : message.messageTimestampUTC,
        sender: news.sender ?? message.sender,
        isScheduled: news.isScheduled,
        isRecurring: news.isRecurring || message.isRecurring,
        isGeolocationRequest: news.isGeolocationRequest || message.isGeolocationRequest,
        ...(message.redaction ? {} : contentOf(news)),
        ...(news.redaction ? { redaction: news.redaction } : {}),
        ...(isUnderWay ? { deliveryStatus: news.deliveryStatus, deliveryError: news.deliveryError } : {}),
      }),
    );
    this.register(row);
    if (timeOf(message) !== timeOf(row())) {
      this.place(
        row,
        this.list().filter((other) => other !== row),
      );
    }
    return true;
  }

  /** Changes single members of a message. */
  patch(key: number | string, changes: Partial<ThreadMessage>): void {
    this.byKey.get(key)?.update((message) => message.with(changes));
  }

  /** Takes out a scheduled message that will not be sent. */
  remove(messageUniqueIdentifier: string): void {
    const isGone = (row: ThreadRow) => row().messageUniqueIdentifier === messageUniqueIdentifier;
    const rows = this.list().filter((row) => !isGone(row));
    this.newer -= this.list().length - rows.length;
    for (const [key, row] of this.byKey) if (isGone(row)) this.byKey.delete(key);
    this.show(rows);
  }

  /** Whether a message belongs to the pages that have not been loaded. */
  private isOlder(message: ThreadMessage): boolean {
    const [first] = this.list();
    return this.hasOlder && first !== undefined && timeOf(message) < timeOf(first());
  }

  private find({ messageId, messageUniqueIdentifier, messageDirection }: ThreadMessage): ThreadRow | undefined {
    const byId = messageId ? this.byKey.get(messageId) : undefined;
    return byId ?? (messageDirection === 'S' ? this.byKey.get(messageUniqueIdentifier) : undefined);
  }

  private createRow(message: ThreadMessage): ThreadRow {
    const row = signal(message);
    this.register(row);
    return row;
  }

  /** A missing key stands for no message. */
  private register(row: ThreadRow): void {
    const { messageId, messageUniqueIdentifier, messageDirection } = row();
    if (messageId) this.byKey.set(messageId, row);
    if (messageUniqueIdentifier && messageDirection === 'S') this.byKey.set(messageUniqueIdentifier, row);
  }

  /** Puts a row among the others, after those of the same time. */
  private place(row: ThreadRow, others: readonly ThreadRow[]): void {
    const index = others.findLastIndex((other) => timeOf(other()) <= timeOf(row())) + 1;
    this.show(others.toSpliced(index, 0, row), index, index + 1);
  }

  /** Shows the rows, after the marks of those were set whose neighbours have changed. */
  private show(rows: readonly ThreadRow[], from = 0, to = rows.length): void {
    const before = this.list().at(-1);
    if (before && before !== rows.at(-1)) this.mark(before, { isLastMessage: false });
    rows.slice(from, to + 1).forEach((row, i) => {
      const previous = rows[from + i - 1];
      const isDateChanged = previous
        ? !isSameDay(row().messageTimestampUTC ?? NaN, previous().messageTimestampUTC ?? NaN)
        : !this.hasOlder;
      this.mark(row, { isDateChanged, isStartConversation: !previous && !this.hasOlder });
    });
    const last = rows.at(-1);
    if (last) this.mark(last, { isLastMessage: true });
    this.list.set(rows);
  }

  private mark(row: ThreadRow, marks: Partial<ThreadMessage>): void {
    const message = row();
    const isNew = (Object.keys(marks) as (keyof ThreadMessage)[]).some((name) => message[name] !== marks[name]);
    if (isNew) row.set(message.with(marks));
  }
}
