/*
 * Edits a copy of the reviews filter in a dialog with foldable sections and answers with it when
 * it is applied. Choices, times and the reset all replace the same draft signal, from which
 * captions and marks are drawn. Swiping down answers with nothing, so the caller can tell that
 * apart from an applied filter.
 */
import { Component, signal } from '@angular/core';
import { VlmMobileSwipe } from '../../../core/platform/directives/vlm-mobile-swipe';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmFoldHeading } from '../../../kit/lists/collapse/vlm-fold-heading';
import { VlmReviewTimeSelector } from '../../filter/review-time-selector';
import type { ReviewsListFilter } from '../../review-records';
import { timeCaption } from '../../review-time-filter';
import { VlmReviewFilterChoices } from './filter-choices';
import { filterSections, sectionCaption } from './filter-sections';
import { newReviewsFilter } from './reviews-list-filter-service';

/** The filter of the reviews on narrow screens. It counts only once it is applied. */
@Component({
  selector: 'vlm-reviews-filter-dialog',
  imports: [VlmFoldHeading, VlmMobileSwipe, VlmReviewFilterChoices, VlmReviewTimeSelector, dialogParts],
  template: `
    <vlm-dialog3-header header="Filter Reviews" vlmMobileSwipe (mobileSwipeDown)="answer()" />
    <vlm-dialog3-body>
      @for (section of sections; track section.name) {
        <h3>
          <vlm-fold-heading [isOpen]="opened() === section.name" (isOpenChange)="toggle(section.name, $event)">{{
            sectionCaption(section, filter())
          }}</vlm-fold-heading>
        </h3>
        @if (opened() === section.name) {
          <vlm-review-filter-choices [section]="section" [filter]="filter()" (onChange)="filter.set($event)" />
        }
      }
      <h3>
        <vlm-fold-heading [isOpen]="opened() === 'Time'" (isOpenChange)="toggle('Time', $event)"
          >Time: {{ timeCaption(filter()) }}</vlm-fold-heading
        >
      </h3>
      @if (opened() === 'Time') {
        <vlm-review-time-selector [choice]="filter()" (onChange)="filter.set({ ...filter(), ...$event })" />
      }
      <button type="button" class="vlm-link" (click)="filter.set(newReviewsFilter())">Reset filters</button>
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
export class ReviewsFilterDialogComponent extends DialogBase<ReviewsListFilter, ReviewsListFilter> {
  /**
   * Starts as the caller's own object, which stays unchanged because every step sets a new object
   * instead of altering this one.
   */
  protected readonly filter = signal(this.getData());
  /** The section on show; a small screen has room for one. */
  protected readonly opened = signal('');
  /**
   * Time is not among these; the template adds it under the name 'Time', which no section may
   * therefore take.
   */
  protected readonly sections = filterSections;
  protected readonly sectionCaption = sectionCaption;
  protected readonly timeCaption = timeCaption;
  /**
   * Called by the reset link. It changes the draft alone, time included, so a reset also has to be
   * applied before it counts.
   */
  protected readonly newReviewsFilter = newReviewsFilter;

  /**
   * One name is kept for all sections, so opening 'Rating' closes 'Type' without a further step.
   */
  protected toggle(section: string, isOpen: boolean): void {
    this.opened.set(isOpen ? section : '');
  }
}
