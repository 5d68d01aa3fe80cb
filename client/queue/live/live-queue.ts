import { DestroyRef, inject, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, throttleTime } from 'rxjs';
import { MonitoringService } from '../../core/telemetry/monitoring-service';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { QueueApiService } from '../api/queue-api-service';
import type { QueuePage } from '../api/queue-records';
import type { QueueFilter } from '../queue-filter';
import type { QueueMessage } from '../queue-message';
import { QueueRows } from './queue-rows';

/** Which conversations are shown, and how. */
export interface QueueList {
  locationId: number;
  filter: QueueFilter;
  /** Pages are added to those before them; otherwise each takes the place of the last. */
  isInfinite: boolean;
}

/** Something that happened to the conversations. */
interface Change {
  apply: (rows: QueueRows) => void;
  /** Whose conversation it was, with the text when there was a new one. */
  about?: { customerId: number; messageId?: number };
}

/** The screen gets what happens at once, but in a burst no more often than this. */
const screenPause = 100;

/** The conversations of the queue page: loaded page by page, and changed at once by whatever happens. */
@Service({ autoProvided: false })
export class LiveQueue {
  private readonly queueApiService = inject(QueueApiService);
  private readonly monitoringService = inject(MonitoringService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly vlmSpinnerService = inject(VlmSpinnerService);

  /** None until the first load has ended. */
  readonly messages = signal<QueueMessage[] | undefined>(undefined);
  readonly totalItems = signal(0);
  /** Of the paged view, from 1. */
  readonly currentPage = signal(1);
  readonly itemsPerPage = signal(25);
  /** The server has conversations beyond those held. */
  readonly hasMore = signal(false);
  /** The last load has failed. */
  readonly hasFailed = signal(false);
  /** Counts the loads that have brought something. */
  readonly loads = signal(0);

  private list?: QueueList;
  private rows?: QueueRows;
  /** What has happened since the running load began. Each load has a list of its own, by which it knows itself. */
  private changes?: Change[];
  private shownPage = 1;
  /** What was missed of the server has not come yet. */
  private isBehind = false;
  private readonly changed$ = new Subject<void>();

  constructor() {
    this.changed$
      .pipe(throttleTime(screenPause, undefined, { leading: true, trailing: true }), takeUntilDestroyed())
      .subscribe(() => this.publish());
    inject(DestroyRef).onDestroy(() => this.clear());
  }

  get locationId(): number | undefined {
    return this.list?.locationId;
  }

  /** Drops what is shown, and loads another list from its start. */
  show(list: QueueList): Promise<void> {
    // The panels of the page write into their filter while this list still goes by the old one.
    this.list = { ...list, filter: { ...list.filter } };
    this.rows = undefined;
    this.messages.set(undefined);
    this.totalItems.set(0);
    return this.loadMessages();
  }

  /** Drops what is shown, and loads nothing in its place. */
  clear(): void {
    this.list = undefined;
    this.rows = undefined;
    this.messages.set([]);
    this.totalItems.set(0);
    this.endLoad();
  }

  /** Loads a page in the place of what is shown, which stays until then. */
  async loadMessages(page = 1): Promise<void> {
    const { list } = this;
    if (!list) return;
    this.currentPage.set(page);
    this.vlmSpinnerService.showContentSpinner(true, 'queue');
    const isLoaded = await this.load(
      page - 1,
      () => true,
      (pages) => {
        this.rows = new QueueRows(list.filter);
        this.rows.append(pages);
        this.shownPage = page;
        this.isBehind = false;
      },
    );
    const lastPage = Math.ceil(this.totalItems() / this.itemsPerPage());
    if (!isLoaded || page <= lastPage || lastPage === 0) return;
    // The list has become shorter since its pages were counted.
    this.messages.set(undefined);
    await this.loadMessages(lastPage);
  }

  /** Adds the next page, unless there is none or something is being loaded already; answers the rows held then. */
  readonly loadNextDataFnc = async (): Promise<QueueMessage[]> => {
    const { rows } = this;
    if (!rows || this.changes || this.hasFailed()) return this.messages() ?? [];
    const nextPage = () => rows.nextPage(this.itemsPerPage());
    let isNew = false;
    const takeUp = (pages: QueuePage[]) => (isNew = rows.append(pages));
    // After many changes a page may hold nothing new.
    for (let page = nextPage(); !isNew && this.hasMore(); page = Math.max(page + 1, nextPage())) {
      if (!(await this.load(page, () => true, takeUp))) break;
    }
    return this.messages() ?? [];
  };

  async retry(): Promise<void> {
    this.hasFailed.set(false);
    await (this.isBehind ? this.renew() : this.loadNextDataFnc());
  }

  /** Makes up for what happened while nothing was heard of the server. */
  async renew(): Promise<void> {
    const { list, rows } = this;
    if (!rows || !list?.isInfinite) {
      await this.loadMessages(this.currentPage());
      return;
    }
    this.isBehind = true;
    await this.load(
      0,
      // Everything behind a conversation that is as it was is so as well.
      ({ data }) => data.some((row) => rows.find(row.customerId)?.messageId === row.messageId),
      (pages) => {
        rows.renew(pages);
        this.isBehind = false;
      },
    );
  }

  /** Applies what has happened to the rows, also to those that are on their way from the server. */
  change(apply: Change['apply'], about?: Change['about']): void {
    this.changes?.push({ apply, about });
    if (!this.rows) return;
    apply(this.rows);
    this.changed$.next();
  }

  /** Changes a conversation where it stands, if it is held. */
  changeRow(customerId: number, change: (row: QueueMessage) => void): void {
    this.change((rows) => rows.change(customerId, change), { customerId });
  }

  /**
   * Asks for pages, the first counted from 0, until there are enough. False when they did not come, or came too late
   * because a newer load has begun.
   */
  private async load(
    firstPage: number,
    isEnough: (page: QueuePage) => boolean,
    takeUp: (pages: QueuePage[]) => void,
  ): Promise<boolean> {
    const changes: Change[] = (this.changes = []);
    const pages: QueuePage[] = [];
    let page: QueuePage;
    let hasMore: boolean;
    try {
      do {
        page = await this.getPage(firstPage + pages.length);
        if (changes !== this.changes) return false;
        pages.push(page);
        hasMore = page.data.length > 0 && (firstPage + pages.length) * page.pageSize < page.totalCount;
      } while (hasMore && !isEnough(page));
    } catch (error) {
      if (changes !== this.changes) return false;
      this.monitoringService.trackEvent('ErrorLoadMessages');
      this.vlmNotificationService.showError2('There was error loading messages.', error);
      this.currentPage.set(this.shownPage);
      this.endLoad(true);
      return false;
    }
    takeUp(pages);
    this.hasMore.set(hasMore);
    this.itemsPerPage.set(page.pageSize);
    this.repeat(changes);
    this.loads.update((count) => count + 1);
    this.publish();
    this.endLoad();
    return true;
  }

  private endLoad(hasFailed = false): void {
    this.changes = undefined;
    this.hasFailed.set(hasFailed);
    this.vlmSpinnerService.showContentSpinner(false, 'queue');
  }

  private getPage(page: number): Promise<QueuePage> {
    const { locationId, filter } = this.list!;
    const { messageFilterId, showOnlyUnresolved, tagIds, search } = filter;
    const size = this.itemsPerPage();
    return this.queueApiService.getQueue(locationId, page, size, messageFilterId, showOnlyUnresolved, tagIds, search);
  }

  private repeat(changes: readonly Change[]): void {
    const rows = this.rows!;
    // Where the rows show a text that was told of meanwhile, what happened to the conversation before it is past.
    const settled = new Set<number>();
    const due = changes.toReversed().filter(({ about }) => {
      if (!about) return true;
      const { customerId, messageId } = about;
      if (messageId !== undefined && rows.find(customerId)?.messageId === messageId) settled.add(customerId);
      return !settled.has(customerId);
    });
    for (const { apply } of due.toReversed()) apply(rows);
  }

  private publish(): void {
    const { list, rows } = this;
    if (!rows) return;
    if (!list?.isInfinite) rows.trim(this.itemsPerPage());
    this.messages.set(rows.list());
    this.totalItems.set(rows.total);
  }
}
