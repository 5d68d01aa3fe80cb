/*
 * Draws the choices of one section as buttons and emits the filter that results from a click. It
 * knows nothing of what a choice means: each choice says itself whether it is chosen and what
 * filter it leads to. A choice with a rating shows stars, so its name is given as the label for
 * screen readers.
 */
import { Component, input, output } from '@angular/core';
import { VlmRating } from '../../../kit/displays/vlm-rating';
import type { ReviewsListFilter } from '../../review-records';
import type { FilterSection } from './filter-sections';

/** What can be chosen in one section of the filter, with the chosen ones marked. */
@Component({
  selector: 'vlm-review-filter-choices',
  imports: [VlmRating],
  template: `
    @for (choice of section().choices; track choice.name) {
      <button
        type="button"
        class="vlm-menu-item"
        [attr.aria-label]="choice.rating ? choice.name : null"
        [attr.aria-pressed]="choice.isChosen(filter())"
        (click)="onChange.emit(choice.choose(filter()))"
      >
        @if (choice.rating; as rating) {
          <vlm-rating [rating]="rating" />
        } @else {
          {{ choice.name }}
        }
        @if (choice.icon; as icon) {
          <i [class]="icon" aria-hidden="true"></i>
        }
      </button>
    }
  `,
  styles: `
    button[aria-pressed='true'] {
      background: var(--surface-selected);
      color: var(--accent);
      font-weight: 700;
    }
  `,
})
export class VlmReviewFilterChoices {
  readonly section = input.required<FilterSection>();
  readonly filter = input.required<ReviewsListFilter>();
  /**
   * Carries the whole new filter, not just the change; the marks move once the parent passes it
   * back in.
   */
  readonly onChange = output<ReviewsListFilter>();
}
