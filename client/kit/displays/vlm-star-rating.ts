import { Component, computed, input } from '@angular/core';
import { ratingColor } from './rating-color';

const STAR_WIDTH = 16.88;

/** An average rating as a row of stars, the last one cut to the fraction. */
@Component({
  selector: 'vlm-star-rating',
  template: `
    <div class="vlm-star-rating" role="img" [class]="color()" [attr.aria-label]="label()">
      @for (star of items(); track star.id) {
        <i class="fas fa-star rating__icon" [style.width.px]="starWidth * (1 - star.hiddenPortion)"></i>
      }
    </div>
  `,
  styleUrl: './rating.scss',
})
export class VlmStarRating {
  readonly rating = input<number | null>();

  readonly starWidth = STAR_WIDTH;
  readonly items = computed(() => {
    const rating = this.rating() ?? 0;
    const count = Math.max(Math.ceil(rating), 0);
    return Array.from({ length: count }, (_, i) => ({
      id: i + 1,
      hiddenPortion: i + 1 === count ? count - rating : 0,
    }));
  });
  readonly color = computed(() => ratingColor(this.rating()));
  protected readonly label = computed(() => (this.rating() == null ? null : `${this.rating()} of 5 stars`));
}
