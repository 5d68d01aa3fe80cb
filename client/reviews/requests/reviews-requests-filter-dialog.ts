/*
 * Lets the user edit a copy of the requests filter and gives it back as the dialog's answer. The
 * copy is taken when the dialog is created, and the controls replace only that copy. The primary
 * button answers with it and a swipe down answers with nothing, so it is the caller that sets the
 * shared filter.
 */
import { Component, inject, signal } from '@angular/core';
import { VlmMobileSwipe } from '../../core/platform/directives/vlm-mobile-swipe';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import type { ReviewsRequestsFilter } from '../review-records';
import { VlmReviewsRequestsFilter } from './reviews-requests-filter';
import { ReviewsRequestsFilterService } from './reviews-requests-filter-service';

/** The filter of the sent requests on narrow screens. */
@Component({
  selector: 'vlm-reviews-requests-filter-dialog',
  imports: [NumberPipe, VlmMobileSwipe, VlmReviewsRequestsFilter, dialogParts],
  template: `
    <vlm-dialog3-header header="Filter Review Requests" vlmMobileSwipe (mobileSwipeDown)="answer()" />
    <vlm-dialog3-body vlmMobileSwipe (mobileSwipeDown)="answer()">
      <p>{{ service.totalReviewsRequestsSent() ?? 0 | vlmNumber }} requests</p>
      <vlm-reviews-requests-filter
        [campaigns]="service.activeCampaigns()"
        [filter]="filter()"
        (onChange)="filter.set($event)"
      />
    </vlm-dialog3-body>
    <vlm-dialog3-footer dismissiveText="Cancel" primaryText="Apply &amp; Close" (onSumbit)="answer(filter())" />
  `,
  styles: `
    p {
      color: var(--text-muted);
    }
  `,
})
export class ReviewsRequestsFilterDialogComponent extends DialogBase<undefined, ReviewsRequestsFilter> {
  /**
   * Has to stand before the filter, whose first value is read from it. The total and the campaigns
   * follow the service while the dialog is open, so the number of requests shown does not react to
   * the edited copy.
   */
  protected readonly service = inject(ReviewsRequestsFilterService);
  /** Applied only with the dialog's answer. */
  protected readonly filter = signal(this.service.filter());
}
