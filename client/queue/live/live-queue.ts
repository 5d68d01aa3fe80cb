import { DestroyRef, inject, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, throttleTime } from 'rxjs';
import { REACHED_THREAD } from '../../business/messages/thread-request-service';
import { AheadService } from '../../core/api/ahead-service';
import { MonitoringService } from '../../core/telemetry/monitoring-service';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { QueueApiService } from '../api/queue-api-service';
import type { QueuePage } from '../api/queue-records';
import type { QueueFilter } from '../queue-filter';
import type { QueueMessage } from '../queue-message';
import type { QueueChange } from './queue-change';
import { repeatChanges } from './queue-change';
import { QueueRows } from './queue-rows';
import type { PageSource } from './read-on';
import { readOn } from './read-on';

/** Which conversations are shown, and how. */
export interface QueueList {
  locationId: LocationId;
  filter: QueueFilter;
  /** Pages are added to those before them; otherwise each takes the place of the last. */
  isInfinite: boolean;
}

/** The screen gets what happens at once, but in a burst no more often than this. */
const screenPause = 100;
/** In a burst the conversations are counted no more often than this. */
const countPause = 5000;
/** Between two tries to learn what was missed. */
const retryDelay = 10_000;
/** So many conversations are asked for at once where many are held. */
const largePage = 200;

/** The conversations of the queue page: loaded page by page, and changed at once by whatever happens. */
@Service({ autoProvided: false })
export class LiveQueue {
  private readonly aheadService = inject(AheadService);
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
  /** Counts the pages that have taken the place of others. */
  readonly loads = signal(0);
  /** A text from a contact that came unheard. */
  readonly missed$ = new Subject<QueueMessage>();

  private list?: QueueList;
  private rows?: QueueRows;
  /** What has happened since the running load began. Each load has a list of its own, by which it knows itself. */
  private changes?: QueueChange[];
  /** The user waits for the running load. */
  private isAwaited = false;
  private shownPage = 1;
  /** Something may have happened of which nothing was heard. */
  private isBehind = false;
  private isStill = false;
  private readonly changed$ = new Subject<void>();
  private readonly strangerCame$ = new Subject<void>();

  constructor() {
    this.changed$
      .pipe(throttleTime(screenPause, undefined, { leading: true, trailing: true }), takeUntilDestroyed())
      .subscribe(() => this.publish());
    this.strangerCame$
      .pipe(throttleTime(countPause, undefined, { leading: false, trailing: true }), takeUntilDestroyed())
      .subscribe(() => void this.recount());
    inject(DestroyRef).onDestroy(() => this.clear());
  }

  get locationId(): LocationId | undefined {
    return this.list?.locationId;
  }

  /** Drops what is shown, and loads another list from its start, or as far as the user had come in it before. */
  show(list: QueueList, { page, held }: { page?: number; held?: number } = {}): Promise<void> {
    // The panels of the page write into their filter while this list still goes by the old one.
    this.list = { ...list, filter: { ...list.filter } };
    this.rows = undefined;
    this.messages.set(undefined);
    this.totalItems.set(0);
    return this.loadMessages(page, held);
  }

  /** Drops what is shown, and loads nothing in its place. */
  clear(): void {
    this.list = undefined;
    this.rows = undefined;
    this.messages.set([]);
    this.totalItems.set(0);
    this.isBehind = false;
    this.hasFailed.set(false);
    this.endLoad();
  }

  /** Loads a page in the place of what is shown, which stays until then. */
  async loadMessages(page = 1, held = this.itemsPerPage()): Promise<void> {
    const { list } = this;
    if (!list) return;
    this.currentPage.set(page);
    if (!this.isAwaited) this.vlmSpinnerService.showContentSpinner(true, 'queue');
    this.isBehind = false;
    this.isAwaited = true;
    await this.load((source) => this.read(list, held, source));
  }

  /** Adds the next page, unless there is none or something is being loaded already; answers the rows held then. */
  readonly loadNextDataFnc = async (): Promise<QueueMessage[]> => {
    const { rows } = this;
    if (rows?.hasMore && !this.changes && !this.hasFailed()) {
      await this.load((source) => readOn(rows.copy(), rows.leading + 1, this.itemsPerPage(), source));
    }
    return this.messages() ?? [];
  };

  async retry(): Promise<void> {
    this.hasFailed.set(false);
    await this.loadNextDataFnc();
  }

  /** Makes up for what may have happened unheard. Only what is new changes on the screen. */
  async renew(): Promise<void> {
    const { list, rows } = this;
    this.isBehind = true;
    // What the user waits for comes first.
    if (!list || this.isAwaited) return;
    if (!rows) {
      await this.loadMessages(this.currentPage());
      return;
    }
    this.isBehind = false;
    await this.load(
      (source) => this.read(list, rows.leading, source),
      (error) => {
        console.warn('The queue may lack texts.', error);
        this.isBehind = true;
        setTimeout(() => this.isBehind && this.renew(), retryDelay);
      },
    );
  }

  /** Looks for a conversation that has come back into a list of unresolved ones. */
  findReopened(customerId: CustomerId): void {
    if (this.list?.filter.showOnlyUnresolved && !this.rows?.find(customerId)) void this.renew();
  }

  /** Applies what has happened to the rows, also to those that are on their way from the server. */
  change<T>(apply: (rows: QueueRows) => T, about?: QueueChange['about']): T | undefined {
    const { list, rows } = this;
    // A conversation that was asked for at the press may lack this.
    this.aheadService.drop(REACHED_THREAD);
    if (!list) return undefined;
    this.changes?.push({ apply, about });
    if (!rows) return apply(new QueueRows(list.filter));
    // The contact of such a text is new, or on another page.
    const isStranger = about?.messageId !== undefined && !rows.find(about.customerId);
    const result = apply(rows);
    this.changed$.next();
    if (isStranger && !list.isInfinite) this.strangerCame$.next();
    return result;
  }

  /** Leaves the rows in their places until the user has done what the pointer is there for. */
  keepStill(isStill: boolean): void {
    if (isStill === this.isStill) return;
    this.isStill = isStill;
    if (!isStill) this.changed$.next();
  }

  /** Changes a conversation where it stands, if it is held. */
  changeRow(customerId: CustomerId, change: (row: QueueMessage) => void): void {
    this.change((rows) => rows.change(customerId, change), { customerId });
  }

  /** Shows what is read, unless a newer load has begun by then. */
  private async load(
    read: (source: PageSource) => Promise<QueueRows>,
    failed = (error: unknown) => this.tellFailure(error),
  ): Promise<void> {
    const changes: QueueChange[] = (this.changes = []);
    const source: PageSource = async (page, pageSize) => {
      const answer = await this.getPage(page, pageSize);
      if (changes !== this.changes) throw new Error('A newer load has begun.');
      return answer;
    };
    let rows: QueueRows;
    try {
      rows = await read(source);
    } catch (error) {
      if (changes !== this.changes) return;
      this.endLoad();
      failed(error);
      return;
    }
    const lastPage = Math.ceil(rows.total / this.itemsPerPage()) || 1;
    if (this.currentPage() > lastPage) {
      // The list has become shorter since its pages were counted.
      await this.loadMessages(lastPage);
      return;
    }
    repeatChanges(changes, rows);
    if (this.isAwaited) {
      this.loads.update((count) => count + 1);
      this.isStill = false;
    } else {
      for (const row of rows.missedBy(this.rows!)) this.missed$.next(row);
      rows.replace(this.rows!);
    }
    this.rows = rows;
    this.shownPage = this.currentPage();
    this.hasFailed.set(false);
    this.publish();
    this.endLoad();
    if (this.isBehind) void this.renew();
  }

  /** The present page, or so many conversations from the first on. */
  private async read({ filter, isInfinite }: QueueList, held: number, source: PageSource): Promise<QueueRows> {
    const rows = new QueueRows(filter);
    const pageSize = this.itemsPerPage();
    if (isInfinite) return readOn(rows, held, Math.min(Math.max(held, pageSize), largePage), source);
    const page = this.currentPage() - 1;
    const answer = await source(page, pageSize);
    this.itemsPerPage.set(answer.pageSize);
    rows.append(answer, page * answer.pageSize);
    return rows;
  }

  private endLoad(): void {
    this.changes = undefined;
    if (this.isAwaited) this.vlmSpinnerService.showContentSpinner(false, 'queue');
    this.isAwaited = false;
  }

  private tellFailure(error: unknown): void {
    this.monitoringService.trackEvent('ErrorLoadMessages');
    this.vlmNotificationService.showError2('There was error loading messages.', error);
    this.currentPage.set(this.shownPage);
    this.hasFailed.set(true);
    if (this.isBehind) void this.renew();
  }

  private getPage(page: number, pageSize: number): Promise<QueuePage> {
    const { locationId, filter } = this.list!;
    const { messageFilterId, showOnlyUnresolved, tagIds, search } = filter;
    return this.queueApiService.getQueue(
      locationId,
      page,
      pageSize,
      messageFilterId,
      showOnlyUnresolved,
      tagIds,
      search,
    );
  }

  /** Learns how many conversations there are. */
  private async recount(): Promise<void> {
    const { rows } = this;
    // A load brings the number with it.
    if (!rows || this.changes) return;
    try {
      rows.count = (await this.getPage(0, 1)).totalCount;
      this.changed$.next();
    } catch (error) {
      console.warn('The pages of the queue may have become more.', error);
    }
  }

  private publish(): void {
    const { list, rows } = this;
    if (!rows) return;
    const inSight = this.isStill ? this.messages() : undefined;
    if (!list?.isInfinite && !inSight) rows.trim(this.itemsPerPage());
    this.messages.set(inSight ? rows.listAround(inSight) : rows.list());
    this.totalItems.set(rows.total);
    this.hasMore.set(rows.hasMore);
  }
}
