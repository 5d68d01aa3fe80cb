/*
 * Shows the reply to a review, the way to write one, or why there can be none. An open editor
 * comes first, then an existing reply, then the reply button, and last a note that no number was
 * given. An existing reply is itself a button that opens the editor, disabled when the review
 * cannot be answered.
 */
import { Component, computed, input, model } from '@angular/core';
import { LocalDatePipe } from '../../../core/text/pipes/local-date-pipe';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import type { Review } from '../../review-records';
import { isVlPlatform } from '../../review-records';
import { VlmReviewReplyEditor } from './review-reply-editor';

/** The business's reply to a review, and where it is written. */
@Component({
  selector: 'vlm-reviews-response',
  imports: [LocalDatePipe, VlmButton2, VlmReviewReplyEditor],
  template: `
    @let response = review().response;
    @if (isReplying()) {
      <vlm-review-reply-editor [review]="review()" (onClose)="isReplying.set(false)" />
    } @else if (response.responseText) {
      <button
        type="button"
        class="response__text"
        [disabled]="!isAnswerable()"
        [title]="isAnswerable() ? 'Write another reply' : ''"
        (click)="isReplying.set(true)"
      >
        @if (response.replyAt; as time) {
          <small
            >Replied as: {{ response.responseByName }} at {{ time | vlmLocalDate: 'hh:mm a' }},
            {{ time | vlmLocalDate: 'MM-dd-yy' }}</small
          >
        }
        {{ response.responseText }}
      </button>
    } @else if (isAnswerable()) {
      <vlm-button2 class="vlm-outline" leftIcon="fas fa-reply" (onClick)="isReplying.set(true)">Reply</vlm-button2>
    } @else {
      <p>Whoever left this feedback gave no number to answer to.</p>
    }
  `,
  styles: `
    .response__text {
      display: grid;
      gap: var(--space-1);
      width: 100%;
      padding: var(--space-3);
      border: 0;
      border-left: 3px solid var(--accent-soft);
      border-radius: var(--radius-sm);
      background: var(--surface-sunken);
      overflow-wrap: anywhere;
      text-align: start;
      white-space: pre-line;

      &:hover:enabled {
        background: var(--surface-hover);
      }
    }

    p,
    small {
      color: var(--text-muted);
    }
  `,
})
export class VlmReviewsResponse {
  readonly review = input.required<Review>();
  /**
   * Two-way, so the parent can open the editor from outside, and learns of it when the editor
   * closes itself.
   */
  readonly isReplying = model.required<boolean>();

  /**
   * A review on another platform can be answered without a number, because the reply is posted
   * there. Feedback is answered by text, so it needs the customer's phone: without one, an old
   * reply can still be read but not replaced.
   */
  protected readonly isAnswerable = computed(
    () => !isVlPlatform(this.review()) || !!this.review().reviewRequestCustomerPhone,
  );
}
