import { computed, inject, linkedSignal, Service, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { addDays } from 'date-fns';
import { auditTime, merge, Subject } from 'rxjs';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { pagedList } from '../../kit/lists/paged-list';
import { attempt } from '../../kit/requests/attempt';
import { findInPages } from '../../kit/requests/latest';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ReviewsApiService } from '../api/reviews-api-service';
import { ReviewsMapService } from '../api/reviews-map-service';
import type { Review, ReviewsListFilter, ReviewStats } from '../review-records';
import { isVlPlatform } from '../review-records';
import { newReviewsFilter, ReviewsListFilterService } from './filter/reviews-list-filter-service';

/** For the search for one review. */
const largestPage = 100;

/** Many come at once when a platform is connected. */
const newReviewsPause = 500;

type ReviewKey = Pick<Review, 'id' | 'platformId'>;

/** Feedback has numbers of its own, so that an id alone could name two. */
export const keyOf = (review: ReviewKey) => `${isVlPlatform(review) ? 'feedback' : 'review'} ${review.id}`;

/** The reviews of the current dashboard, a page at a time, with what happens to them. */
@Service({ autoProvided: false })
export class ReviewsInbox {
  private readonly api = inject(ReviewsApiService);
  private readonly mapService = inject(ReviewsMapService);
  private readonly filterService = inject(ReviewsListFilterService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly subscriptions = unsubscribeAll();
  private readonly dashboardId = computed(() => this.permissionsService.currentLocationId);

  /** Of the dashboard, whatever the filter. */
  readonly stats = linkedSignal<LocationId | undefined, ReviewStats | null>({
    source: this.dashboardId,
    computation: () => null,
  });
  private filterOfStats?: ReviewsListFilter;
  private readonly strangerCame$ = new Subject<void>();
  /** The mark of one review is changed at a time. */
  readonly marking = attempt();

  readonly list = pagedList<Review, LocationId, ReviewsListFilter | undefined>({
    owner: () => (this.filterService.filter() ? this.dashboardId() : undefined),
    filter: this.filterService.filter,
    load: async (dashboardId, { page, pageSize, search }, filter) => {
      const isCounted = filter === this.filterOfStats && untracked(this.stats) !== null;
      const answer = await this.api.getReviews(dashboardId, !isCounted, page, pageSize, search, filter!);
      if (answer.stats && dashboardId === this.dashboardId()) {
        this.stats.set(answer.stats);
        this.filterOfStats = filter;
      }
      return answer;
    },
    firstPage: 1,
    start: { field: '', sort: 'desc', pageSize: 10 },
    failure: 'There was error load reviews',
    restoreFilter: (shown) => shown && this.filterService.apply(shown),
  });

  constructor() {
    const events = inject(ServerEventsService);
    this.subscriptions['read'] = events.subscribeOnReviewReadEvent(({ readReviewId, readFeedbackId }) => {
      if (readFeedbackId) this.update({ id: readFeedbackId, platformId: 0 }, { isRead: true });
      else if (readReviewId) this.update({ id: readReviewId, platformId: 1 }, { isRead: true });
    });
    this.subscriptions['new'] = events.subscribeOnNewReviewEvent((event) => {
      const { reviewId: id, platformId, reviewMessage, starRating, isPositiveRecommendation } = event;
      const rating = this.mapService.mapRating(starRating, isPositiveRecommendation);
      if (this.isShown({ id, platformId })) {
        this.update({ id, platformId }, { isRead: false, reviewText: reviewMessage, rating });
      } else if (event.locationId === this.dashboardId()) {
        this.strangerCame$.next();
      }
    });
    // What happened while the hub was down, nobody has told.
    merge(this.strangerCame$, inject(SignalRService).listening$)
      .pipe(auditTime(newReviewsPause), takeUntilDestroyed())
      .subscribe(() => void this.catchUp());
  }

  /** A review as the server has it by now. Only the list tells of it, the shortest being that of its days. */
  find({ date, ...review }: Review): Promise<Review | undefined> {
    // The last second of a day is not in its range.
    const days = date && ({ time: 'custom', startDate: date, endDate: addDays(date, 1) } as const);
    const filter = { ...newReviewsFilter(), ...days };
    return findInPages(
      (page) => this.api.getReviews(review.locationId, false, page, largestPage, '', filter),
      (row) => keyOf(row) === keyOf(review),
    );
  }

  /** Shows what has changed of a review, if it is on show. */
  update(review: ReviewKey, change: Partial<Review>): void {
    // Most events are about others.
    if (!this.isShown(review)) return;
    const key = keyOf(review);
    this.list.change((rows) => rows.map((row) => (keyOf(row) === key ? { ...row, ...change } : row)));
  }

  markAsRead(review: Review): void {
    if (review.isRead) return;
    this.update(review, { isRead: true });
    // Nobody has asked for it, so nobody is told; the review is then as new as before.
    this.api.markReviewAsRead(review).catch(() => this.update(review, { isRead: false }));
  }

  toggleFlag(review: Review): Promise<void> {
    const isFlagged = !review.isFlagged;
    const failure = 'There was error changing the flag.';
    return this.mark(review, { isFlagged }, failure, () => this.api.markReviewAsFlagged(review, isFlagged));
  }

  toggleSpam(review: Review): Promise<void> {
    const isSpam = !review.isSpam;
    const failure = 'There was error changing the spam mark.';
    return this.mark(review, { isSpam }, failure, () => this.api.markReviewAsSpam(review, isSpam));
  }

  private isShown(review: ReviewKey): boolean {
    return this.list.rows().some((row) => keyOf(row) === keyOf(review));
  }

  /** Shows the latest state, new reviews above the first page's, and takes none away: a reply may be half written there. */
  private async catchUp(): Promise<void> {
    const { list } = this;
    const dashboardId = this.dashboardId();
    const filter = this.filterService.filter();
    const [query, shown] = [list.query(), list.rows()];
    if (!dashboardId || !filter) return;
    const request = this.api.getReviews(dashboardId, true, query.page, query.pageSize, query.search, filter);
    // Nobody has asked for it, so nobody is told; the next load shows them.
    const answer = await request.catch(() => undefined);
    if (!answer || query !== list.query()) return;
    if (shown !== list.rows()) {
      // A review has been read or marked meanwhile, of which the answer may know nothing.
      this.strangerCame$.next();
      return;
    }
    const latest = new Map(answer.data.map((review) => [keyOf(review), review]));
    const known = answer.data.findIndex((review) => this.isShown(review));
    const added = query.page > 1 ? [] : answer.data.slice(0, known < 0 ? undefined : known);
    list.change(
      (rows) => [...added, ...rows.map((row) => latest.get(keyOf(row)) ?? row)],
      answer.totalCount - list.total(),
    );
    this.stats.set(answer.stats);
  }

  private async mark(
    review: Review,
    change: Partial<Review>,
    failure: string,
    request: () => Promise<unknown>,
  ): Promise<void> {
    const key = keyOf(review);
    if (this.marking.busy(key)) return;
    this.update(review, change);
    if (await this.marking.run(failure, request, key)) return;
    const { isFlagged, isSpam } = review;
    this.update(review, 'isSpam' in change ? { isSpam } : { isFlagged });
  }
}
