import { Component, computed, input } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { ratingColor, THUMB_DOWN, THUMB_UP } from './rating-color';

/** One rating: a number with a star, or a thumb up or down. */
@Component({
  selector: 'vlm-rating',
  imports: [NumberPipe],
  template: `
    <div class="vlm-rating" [class]="color()">
      @if (rating(); as value) {
        @if (value > 0) {
          <span class="rating__value">{{ value | vlmNumber: precision() }}</span>
          <i class="fas fa-star rating__icon" role="img" aria-label="stars"></i>
        } @else if (value === thumbDown) {
          <i class="fal fa-thumbs-down rating__icon" role="img" aria-label="Not recommended"></i>
        } @else if (value === thumbUp) {
          <i class="fal fa-thumbs-up rating__icon" role="img" aria-label="Recommended"></i>
        }
      }
    </div>
  `,
  styleUrl: './rating.scss',
})
export class VlmRating {
  readonly rating = input<number | null>();
  /** The least whole digits, then the least and the most decimals. */
  readonly precision = input('1.0-0');

  readonly color = computed(() => ratingColor(this.rating()));
  protected readonly thumbUp = THUMB_UP;
  protected readonly thumbDown = THUMB_DOWN;
}
