/*
 * Loads the conversion record of the current dashboard with the shared filter and prepares it for
 * the template. The loaded record is the one source: the platforms are computed from it, and the
 * template passes it to isEmpty and figuresOf. Along with the answer it keeps the caption of the
 * time it was asked for, so that the words and the figures belong together. Platforms pass through
 * a lookup that gives them their names before the chart's series read their numbers.
 */
import { Component, computed, inject } from '@angular/core';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import type { ChartSeries } from '../../../kit/charts/vlm-category-chart';
import { VlmCategoryChart } from '../../../kit/charts/vlm-category-chart';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNoItems } from '../../../kit/lists/vlm-no-items';
import { VlmChartPopup } from '../../../kit/popups/vlm-chart-popup';
import { VlmItemsSlot2 } from '../../../kit/popups/vlm-items-slot2';
import { loadedRecord } from '../../../kit/requests/loaded-record';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { findPlatform } from '../../review-platforms';
import type { ReviewFigure } from '../../review-figures';
import { VlmReviewFigures } from '../../review-figures';
import type { PlatformConversion, ReviewAnalyticsConversion, ValueWithLastPeriod } from '../analytics-records';
import { ReviewsAnalyticsApiService } from '../api/reviews-analytics-api-service';
import { durationText } from '../duration-text';
import { VlmReviewsAnalyticsFilter } from '../filter/reviews-analytics-filter';
import { ReviewsAnalyticsFilterService } from '../filter/reviews-analytics-filter-service';
import { VlmConversionFunnel } from './conversion-funnel';

/**
 * The record together with the caption of the period it was loaded for.
 */
type Conversion = ReviewAnalyticsConversion & { lookBackPeriodLabel: string };
type ShownPlatform = PlatformConversion & { platform: string };

/** How many of the current dashboard's requests become reviews. */
@Component({
  selector: 'vlm-reviews-analytics-conversion-page',
  imports: [
    NumberPipe,
    VlmReviewFigures,
    VlmCategoryChart,
    VlmChartPopup,
    VlmContentSpinner,
    VlmConversionFunnel,
    VlmItemsSlot2,
    VlmLoadFailed,
    VlmNoItems,
    VlmReviewsAnalyticsFilter,
  ],
  templateUrl: './reviews-analytics-conversion-page.html',
  styleUrl: './reviews-analytics-conversion-page.scss',
})
export class ReviewsAnalyticsConversionPage {
  private readonly api = inject(ReviewsAnalyticsApiService);
  private readonly filterService = inject(ReviewsAnalyticsFilterService);
  private readonly permissionsService = inject(PermissionsService);

  protected readonly conversion = loadedRecord<Conversion, LocationId>({
    // The record belongs to a dashboard, whose id is handed to load.
    owner: () => this.permissionsService.currentLocationId,
    load: async (dashboardId) => {
      // Taken before the await, in the same step as the filter for the request. Read afterwards,
      // it could name a time that was chosen while the answer was still on its way.
      const lookBackPeriodLabel = this.filterService.getTimeCaption();
      return { ...(await this.api.getConversion(dashboardId, this.filterService.filter())), lookBackPeriodLabel };
    },
    failure: 'There was error loading conversion analytics.',
  });
  /**
   * Empty until a record is there. A platform whose id is not found is left out, as there is no
   * name to show for it; flatMap drops it by way of the empty list.
   */
  protected readonly platforms = computed<ShownPlatform[]>(() =>
    (this.conversion.value()?.platformConversion ?? []).flatMap((each) => {
      const platform = findPlatform(each.platformId);
      return platform ? [{ ...each, platform: platform.name }] : [];
    }),
  );
  /**
   * Both series read the same platform: the reviews it brought, and the requests that brought
   * none.
   */
  protected readonly series: readonly ChartSeries<ShownPlatform>[] = [
    { name: 'Reviews Gained', color: 'var(--color-teal-04)', getValue: ({ reviewsGained }) => reviewsGained },
    {
      name: 'No Review',
      color: 'var(--color-teal-07)',
      // Of 4 requests with 1 review, 3 are left. If more reviews than requests are counted, say 5
      // for 4, the bar stays at 0 and does not turn negative.
      getValue: ({ totalReviewsSent, reviewsGained }) => Math.max(totalReviewsSent - reviewsGained, 0),
    },
  ];
  protected readonly getLabel = ({ platform }: ShownPlatform) => [platform];

  /**
   * Both must be lacking. A score without requests, or requests without a score, is still worth
   * showing.
   */
  protected isEmpty({ averageScore, conversionRatePieSlice }: Conversion): boolean {
    return averageScore.value === null && conversionRatePieSlice.requestsSent === 0;
  }

  /**
   * Pairs each figure, which carries its change from the last period, with the text to show for
   * it. A missing rate reads as 0%, but a missing time or score as dashes, since zero would look
   * like a real result there. A time of 90 minutes becomes "1.5 hours", and a score of 4.26
   * becomes "4.3".
   */
  protected figuresOf(data: Conversion): ReviewFigure[] {
    const { clickthroughRate, conversionRate, averageTimeToConvert, averageScore } = data;
    const percent = ({ value }: ValueWithLastPeriod) => `${value ?? 0}%`;
    return [
      { name: 'Click-through Rate', value: clickthroughRate, text: percent(clickthroughRate) },
      { name: 'Conversion Rate', value: conversionRate, text: percent(conversionRate) },
      {
        name: 'Average Time to Convert',
        value: averageTimeToConvert,
        text: durationText(averageTimeToConvert.value),
        help: 'The average amount of time it takes for a customer to complete a review after the request is sent.',
      },
      {
        name: 'Average Score',
        value: averageScore,
        text: averageScore.value?.toFixed(1) ?? '––',
        sentiment: averageScore.sentiment,
      },
    ];
  }
}
