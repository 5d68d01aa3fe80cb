/*
 * Shows the sent requests of the current dashboard and keeps them up to date. Dashboard, filter,
 * page and sorting go into the paged list, whose loader asks the API and stores the total in the
 * filter service. That service also holds the filter itself, which the mobile dialog starts from.
 * An event about a shown request changes only its row, while a signal from the hub brings a new
 * load and a new count.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmDropdownExpander2 } from '../../kit/inputs/dropdowns/vlm-dropdown-expander2';
import { pagedList } from '../../kit/lists/paged-list';
import { updateRow } from '../../kit/lists/row-changes';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmItemApply } from '../../kit/popups/vlm-item-apply';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ReviewsApiService } from '../api/reviews-api-service';
import { VlmReviewTimeMenu } from '../filter/review-time-menu';
import { VlmReviewsHeader } from '../header/reviews-header';
import type { ReviewRequestSent, ReviewsRequestsFilter } from '../review-records';
import { idNameOf } from '../review-records';
import { RequestsSentListComponent } from './requests-sent-list';
import { ReviewsRequestsFilterDialogComponent } from './reviews-requests-filter-dialog';
import { newRequestsFilter, ReviewsRequestsFilterService } from './reviews-requests-filter-service';

/** The requests for reviews that the current dashboard has sent, and how far each has come. */
@Component({
  selector: 'vlm-requests-sent-page',
  imports: [
    NumberPipe,
    RequestsSentListComponent,
    VlmButton2,
    VlmDropdownExpander2,
    VlmItemApply,
    VlmItemCancel,
    VlmItemsSlot,
    VlmListFrame,
    VlmReviewsHeader,
    VlmReviewTimeMenu,
  ],
  templateUrl: './requests-sent-page.html',
  styleUrl: './requests-sent-page.scss',
})
export class RequestsSentPageComponent {
  private readonly api = inject(ReviewsApiService);
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);
  protected readonly reviewsFilterService = inject(ReviewsRequestsFilterService);
  private readonly subscriptions = unsubscribeAll();
  private readonly dashboardId = computed(() => this.permissionsService.currentLocationId);

  protected readonly filter = this.reviewsFilterService.filter;
  /**
   * Any one of the three is enough. No campaign, noReviewLeft false and time 'all' together mean
   * unfiltered.
   */
  protected readonly isFiltered = computed(() => {
    const { campaign, noReviewLeft, time } = this.filter();
    return !!campaign || noReviewLeft || time !== 'all';
  });
  protected readonly requests = pagedList<ReviewRequestSent, LocationId, ReviewsRequestsFilter>({
    owner: this.dashboardId,
    filter: this.filter,
    load: async (dashboardId, { page, pageSize, field, sort }, filter) => {
      const { totalReviewsRequestsSent: total } = this.reviewsFilterService;
      // Only undefined means not counted, so a total of 0 is not asked for again. It is read
      // untracked because the loader sets this signal itself, and a tracked read could make its
      // own result start another load.
      const isCounted = untracked(total) !== undefined;
      const answer = await this.api.getReviewRequestSentData(
        dashboardId,
        filter,
        !isCounted,
        page,
        pageSize,
        field,
        sort,
      );
      // The dashboard may have changed during the call, and a late answer must not put its total
      // on the new one. An answer without a total keeps the one before: 9 stays 9.
      if (this.dashboardId() === dashboardId) total.update((before) => answer.totalReviewsRequestsSent ?? before);
      return answer;
    },
    start: { field: 'date', sort: 'desc', pageSize: 10 },
    failure: 'There was error loading requests sent.',
    restoreFilter: (shown) => this.filter.set(shown),
  });
  protected readonly idNameOf = idNameOf;

  constructor() {
    // Loads the campaigns at the start and again for each new dashboard, but not while there is no
    // id. The call is untracked, so that signals read inside it do not make the effect run again.
    effect(() => {
      const dashboardId = this.dashboardId();
      if (dashboardId) untracked(() => void this.reviewsFilterService.loadActiveCampaigns(dashboardId));
    });
    // Updates sent while the hub was not listening are not in the rows, so each signal that it
    // listens fetches the page afresh.
    this.subscriptions['hub'] = inject(SignalRService).listening$.subscribe(() => this.recount());
    this.subscriptions['updated'] = inject(ServerEventsService).subscribeReviewRequestUpdated((event) => {
      // Many come while a campaign goes out, and few of them are about this page.
      if (!this.requests.rows().some(({ id }) => id === event.reviewRequestId)) return;
      // The event and the row name the same things differently, so they are matched by hand:
      // clickedLinkDateUTC becomes dateClickedUTC, and isPositiveRecommendation becomes
      // initialSentimentPositive.
      updateRow(this.requests, event.reviewRequestId, {
        dateClickedUTC: event.clickedLinkDateUTC,
        reminderSentUTC: event.reviewReminderSentDateUTC,
        reviewRequestSentDateUTC: event.reviewRequestSentDateUTC,
        initialSentimentPositive: event.isPositiveRecommendation,
        platformsLeftReview: event.platformsLeftReview,
      });
    });
  }

  /**
   * Builds a new object, since a signal does not notice a change within the old one. Keys that are
   * not named keep their values.
   */
  protected change(change: Partial<ReviewsRequestsFilter>): void {
    this.filter.update((filter) => ({ ...filter, ...change }));
  }

  protected resetFilter(): void {
    this.filter.set(newRequestsFilter());
  }

  /**
   * The total is forgotten before the reload, because the loader asks for a count only when it
   * finds none. The other way round, it could still see the old total and skip the count.
   */
  protected recount(): void {
    this.reviewsFilterService.totalReviewsRequestsSent.set(undefined);
    this.requests.reload();
  }

  protected async showMobileFilter(): Promise<void> {
    // Remembered for the check after the dialog. A filter may name a campaign of this dashboard,
    // so it is dropped if another one is current by the time the answer comes. Without an answer
    // the filter stays as it is.
    const dashboardId = this.dashboardId();
    const filter = await this.dialogService.ask(ReviewsRequestsFilterDialogComponent, undefined, {
      customClass: 'vlm-dialog-mobile-btt',
    });
    if (filter && dashboardId === this.dashboardId()) this.filter.set(filter);
  }
}
