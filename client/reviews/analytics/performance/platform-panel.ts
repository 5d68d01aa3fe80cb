/*
 * Shows one platform's total, average and rating in a heading, and its breakdown in a donut once
 * the section is opened. The platform's id decides how the figures are read: Facebook is split
 * into recommendations, the others into stars, and only Google gets a star rating in the heading
 * instead of faces. The chosen grades are joined with the platform's counts to make the donut's
 * parts.
 */
import { Component, computed, input, signal } from '@angular/core';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { VlmStarRating } from '../../../kit/displays/vlm-star-rating';
import { VlmFoldHeading } from '../../../kit/lists/collapse/vlm-fold-heading';
import { reviewImage, reviewPlatforms, velmoraPlatform } from '../../review-platforms';
import type { AnalyticsPlatform, ReviewGrade } from '../analytics-records';
import { VlmSentimentFaces } from '../../sentiment-faces';
import { VlmReviewsDonut } from './reviews-donut';

/**
 * How one grade is named and coloured in the donut. The grade is also the key under which the
 * platform's record holds its count.
 */
interface Grade {
  grade: ReviewGrade;
  name: string;
  color: string;
  icon?: string;
}

/**
 * The order matters: the donut starts with the first part in its middle, here that of 5 stars.
 * Reviews without a rating have a part of their own, so they are not lost from the split.
 */
const stars: readonly Grade[] = [
  { grade: 'fiveStar', name: '5 stars', color: 'var(--color-green-06)' },
  { grade: 'fourStar', name: '4 stars', color: 'var(--color-green-04)' },
  { grade: 'threeStar', name: '3 stars', color: '#FC7B28' },
  { grade: 'twoStar', name: '2 stars', color: 'var(--color-red-05)' },
  { grade: 'oneStar', name: '1 star', color: 'var(--color-red-07)' },
  { grade: 'noRating', name: 'No rating left', color: 'var(--color-gray-06)' },
];
/**
 * Facebook's reviews are split in two instead of by stars. As the first entry, 'Not recommended'
 * is what the donut shows at first.
 */
const recommendations: readonly Grade[] = [
  { grade: 'notRecommend', name: 'Not recommended', color: 'var(--color-red-05)', icon: 'fas fa-thumbs-down' },
  { grade: 'recommend', name: 'Recommended', color: 'var(--color-green-04)', icon: 'fas fa-thumbs-up' },
];

/** What the reviews on one platform say, in a section that opens. */
@Component({
  selector: 'vlm-platform-panel',
  imports: [NumberPipe, VlmFoldHeading, VlmReviewsDonut, VlmSentimentFaces, VlmStarRating],
  template: `
    <header>
      <h2>
        <vlm-fold-heading [(isOpen)]="isOpen">
          <img alt="" width="24" height="24" [src]="icon()" /> {{ row().name }}
        </vlm-fold-heading>
      </h2>
      <span class="platform-panel__total">{{ platform().totalReviews | vlmNumber }} reviews</span>
      <b>{{ (platform().averageScore | vlmNumber: '1.1-1') || '––' }}</b>
      @if (platformId() === 'google') {
        <vlm-star-rating [rating]="platform().averageScore" />
      } @else {
        <vlm-sentiment-faces [sentiment]="platform().sentiment" />
      }
    </header>
    @if (isOpen()) {
      <p>
        <b>{{ platform().requestedReviews | vlmNumber }}</b> requested ·
        <b>{{ platform().organicReviews | vlmNumber }}</b> organic
      </p>
      <vlm-reviews-donut [parts]="parts()" [whole]="platform().totalReviews" />
    }
  `,
  styles: `
    :host {
      display: block;
      border: 1px solid var(--line);
      border-radius: var(--radius-md);
      background: var(--surface);
    }

    header {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 var(--space-4);
      padding: var(--space-2) var(--space-4);
    }

    h2 {
      flex: 1 0 160px;
      font-size: var(--text-md);
    }

    @media (width <= 576px) {
      h2 {
        flex-basis: 100%;
      }
    }

    .platform-panel__total,
    p {
      color: var(--text-muted);
    }

    p {
      padding: 0 var(--space-4);
    }

    vlm-reviews-donut {
      max-width: 420px;
      margin: var(--space-3) auto var(--space-4);
      padding-inline: var(--space-2);
    }
  `,
})
export class VlmPlatformPanel {
  readonly platformId = input.required<'facebook' | 'google' | 'velmora'>();
  readonly platform = input.required<AnalyticsPlatform>();

  /**
   * Starts closed. The donut exists only while the section is open, so closing and opening it
   * brings the donut back to its first part.
   */
  protected readonly isOpen = signal(false);
  /**
   * The own page has its entry apart from the table of outside platforms, hence the separate case
   * before the lookup by id.
   */
  protected readonly row = computed(() => {
    const id = this.platformId();
    return id === 'velmora' ? velmoraPlatform : reviewPlatforms[id];
  });
  protected readonly icon = computed(() => reviewImage(this.row().icon));
  /**
   * Computed from both inputs, so new figures or another platform replace the parts as a whole.
   */
  protected readonly parts = computed(() => {
    const grades = this.platformId() === 'facebook' ? recommendations : stars;
    // The key is dropped and its count put in as the value: with fiveStar at 30, the first part
    // becomes '5 stars' with value 30 and its colour. The shares are then taken of totalReviews,
    // which the template passes as the whole, and not of the sum of these parts.
    return grades.map(({ grade, ...rest }) => ({ ...rest, value: this.platform()[grade] }));
  });
}
