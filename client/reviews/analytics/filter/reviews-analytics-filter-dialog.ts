/*
 * Edits a draft of the shared filter, which starts as that filter and starts over if it changes
 * meanwhile. The choices, the time selector and the reset button write to the draft alone. The
 * footer's button answers with the draft, while a swipe down on the header answers with nothing.
 * The dialog does not write to the filter service itself, so using the answer is up to whoever
 * opened it.
 */
import { Component, inject, linkedSignal, signal } from '@angular/core';
import { VlmMobileSwipe } from '../../../core/platform/directives/vlm-mobile-swipe';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmFoldHeading } from '../../../kit/lists/collapse/vlm-fold-heading';
import { VlmReviewTimeSelector } from '../../filter/review-time-selector';
import { timeCaption } from '../../review-time-filter';
import type { AnalyticsFilter } from '../analytics-records';
import { VlmAnalyticsChoices } from './analytics-choices';
import type { AnalyticsList } from './reviews-analytics-filter-service';
import { newAnalyticsFilter, ReviewsAnalyticsFilterService } from './reviews-analytics-filter-service';

/** The filter of the analytics on narrow screens. */
@Component({
  selector: 'vlm-reviews-analytics-filter-dialog',
  imports: [VlmAnalyticsChoices, VlmFoldHeading, VlmMobileSwipe, VlmReviewTimeSelector, dialogParts],
  template: `
    <vlm-dialog3-header header="FILTER ANALYTICS" vlmMobileSwipe (mobileSwipeDown)="answer()" />
    <vlm-dialog3-body>
      @for (list of lists; track list) {
        @let isOpen = opened() === list;
        <h3>
          <vlm-fold-heading [isOpen]="isOpen" (isOpenChange)="opened.set($event ? list : undefined)">{{
            service.getCaption(list, filter())
          }}</vlm-fold-heading>
        </h3>
        @if (isOpen) {
          <vlm-analytics-choices [filter]="filter()" [list]="list" (onChange)="filter.set($event)" />
        }
      }
      <h3>
        <vlm-fold-heading [isOpen]="opened() === 'time'" (isOpenChange)="opened.set($event ? 'time' : undefined)"
          >Time: {{ timeCaption(filter()) }}</vlm-fold-heading
        >
      </h3>
      @if (opened() === 'time') {
        <vlm-review-time-selector [choice]="filter()" (onChange)="filter.set({ ...filter(), ...$event })" />
      }
      @if (lists.length) {
        <button type="button" class="vlm-link" (click)="filter.set(newAnalyticsFilter())">Reset filters</button>
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer dismissiveText="Cancel" primaryText="Apply &amp; Close" (onSumbit)="answer(filter())" />
  `,
  styles: `
    h3 {
      font-size: var(--text-md);
    }

    .vlm-link {
      margin-top: var(--space-3);
    }
  `,
})
export class ReviewsAnalyticsFilterDialogComponent extends DialogBase<readonly AnalyticsList[], AnalyticsFilter> {
  /**
   * Gives the draft its first value, and the headings their captions, which are made from the
   * draft and so follow each choice.
   */
  protected readonly service = inject(ReviewsAnalyticsFilterService);
  /**
   * The opener decides which lists are offered. With none, only the time is left and the reset
   * button is not shown.
   */
  protected readonly lists = this.getData();
  /** Applied only with the dialog's answer. */
  protected readonly filter = linkedSignal(this.service.filter);
  /**
   * One signal for all headings, so opening one folds the other. Undefined means that all are
   * folded.
   */
  protected readonly opened = signal<AnalyticsList | 'time' | undefined>(undefined);
  /**
   * Templates reach only members of their class, so this function and the next are held as fields.
   * A reset clears the time as well as both lists, even a list that is not offered here.
   */
  protected readonly newAnalyticsFilter = newAnalyticsFilter;
  protected readonly timeCaption = timeCaption;
}
