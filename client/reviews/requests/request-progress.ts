/*
 * Draws a single step of a request's progress: a check once there is a click date, a thumb for the
 * sentiment, or the icons of the platforms that have a review. A step without anything to show
 * leaves the element empty.
 */
import { Component, computed, input } from '@angular/core';
import { findPlatform, reviewImage } from '../review-platforms';
import type { ReviewRequestSent } from '../review-records';

/** How far a contact has come with a request: what there is to one of the steps. */
@Component({
  selector: 'vlm-request-progress',
  template: `
    @switch (step()) {
      @case ('clicked') {
        @if (request().dateClickedUTC) {
          <i class="fas fa-check" role="img" aria-label="Clicked"></i>
        }
      }
      @case ('sentiment') {
        @switch (request().initialSentimentPositive) {
          @case (true) {
            <i class="fas fa-thumbs-up positive" role="img" aria-label="Positive"></i>
          }
          @case (false) {
            <i class="fas fa-thumbs-down negative" role="img" aria-label="Negative"></i>
          }
        }
      }
      @case ('reviews') {
        @for (platform of platforms(); track $index) {
          <img
            width="20"
            height="20"
            [alt]="platform.name"
            [title]="platform.name"
            [src]="reviewImage(platform.icon)"
          />
        }
      }
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      gap: var(--space-1);
    }

    i {
      color: var(--success);
    }

    .negative {
      color: var(--danger);
    }
  `,
})
export class VlmRequestProgress {
  /**
   * The sentiment has three outcomes, as the template matches true and false strictly: null or
   * undefined draws no thumb at all.
   */
  readonly request = input.required<ReviewRequestSent>();
  readonly step = input.required<'clicked' | 'sentiment' | 'reviews'>();
  /**
   * The empty array lets flatMap drop a platform that findPlatform has nothing for, so three ids
   * with one unknown give two icons. A platform listed twice keeps both, which tracking by $index
   * allows.
   */
  protected readonly platforms = computed(() =>
    this.request().platformsLeftReview.flatMap(({ platformId }) => findPlatform(platformId) ?? []),
  );
  protected readonly reviewImage = reviewImage;
}
