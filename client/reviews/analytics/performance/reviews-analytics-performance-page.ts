/*
 * Loads the review figures of the current dashboard by the shared analytics filter and shapes them
 * for the template's figures, charts and donuts. A campaign named in the link is put into the
 * filter first and then taken out of the address. Each load yields one record with the figures,
 * the caption of their time and whether a missing platform explains an empty page. The donut items
 * are computed from that record, while the chart series only say how to read a value from an item.
 */
import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { VlmPageLink } from '../../../core/navigation/directives/page-link';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import type { ChartSeries } from '../../../kit/charts/vlm-category-chart';
import { VlmCategoryChart } from '../../../kit/charts/vlm-category-chart';
import type { Share } from '../../../kit/charts/vlm-shares';
import { VlmNoItems } from '../../../kit/lists/vlm-no-items';
import { VlmChartPopup } from '../../../kit/popups/vlm-chart-popup';
import { VlmItemsSlot2 } from '../../../kit/popups/vlm-items-slot2';
import { loadedRecord } from '../../../kit/requests/loaded-record';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { ReviewsApiService } from '../../api/reviews-api-service';
import { findPlatform } from '../../review-platforms';
import { reviewSentiments } from '../../review-sentiments';
import type { ReviewFigure } from '../../review-figures';
import { VlmReviewFigures } from '../../review-figures';
import type {
  AverageScoreTimeSeriesItem,
  NewReviewsTimeSeriesItem,
  ReviewsAnalyticsPerformance,
  ValueWithLastPeriod,
} from '../analytics-records';
import { ReviewsAnalyticsApiService } from '../api/reviews-analytics-api-service';
import { VlmReviewsAnalyticsFilter } from '../filter/reviews-analytics-filter';
import { ReviewsAnalyticsFilterService } from '../filter/reviews-analytics-filter-service';
import { VlmPlatformPanel } from './platform-panel';
import { VlmReviewsDonut } from './reviews-donut';

/**
 * What one load brings, kept together so that the caption and the reason for an empty page belong
 * to the same figures.
 */
interface Performance {
  lookbackPeriodLabel: string;
  data: ReviewsAnalyticsPerformance;
  /** There are no reviews since no platform is connected. */
  lacksPlatform: boolean;
}

/** How many reviews the current dashboard gets, and how good they are. */
@Component({
  selector: 'vlm-reviews-analytics-performance-page',
  imports: [
    NumberPipe,
    VlmCategoryChart,
    VlmChartPopup,
    VlmContentSpinner,
    VlmItemsSlot2,
    VlmLoadFailed,
    VlmNoItems,
    VlmPageLink,
    VlmPlatformPanel,
    VlmReviewFigures,
    VlmReviewsAnalyticsFilter,
    VlmReviewsDonut,
  ],
  templateUrl: './reviews-analytics-performance-page.html',
  styleUrl: './reviews-analytics-performance-page.scss',
})
export class ReviewsAnalyticsPerformancePage {
  private readonly api = inject(ReviewsAnalyticsApiService);
  private readonly reviewsApi = inject(ReviewsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly filterService = inject(ReviewsAnalyticsFilterService);

  /**
   * Whether the user may open the review settings, where platforms are connected.
   */
  protected readonly canConnect = computed(() => this.permissionsService.mayOpen('reviews-settings'));
  /**
   * Asks for the performance first, and for the platforms only if the lifetime total is 0. With a
   * total of 2 the second request is skipped and lacksPlatform is false, whether or not a platform
   * is connected.
   */
  protected readonly performance = loadedRecord<Performance, LocationId>({
    owner: () => this.permissionsService.currentLocationId,
    load: async (dashboardId) => {
      // Taken before anything is awaited, so that it names the time of this request even if the
      // menu is changed while it runs.
      const lookbackPeriodLabel = this.filterService.getTimeCaption();
      // The second argument is true as long as no record is held, and asks the server to calculate
      // the statistics anew. Later loads, such as after Apply, go without it while a record is
      // there.
      const data = await this.api.getPerformance(dashboardId, !this.performance.value(), this.filterService.filter());
      // Feedback on the own page comes without one.
      const lacksPlatform =
        !data.totalLifetimeReviews && !(await this.reviewsApi.getPlatformsSettings(dashboardId)).length;
      return { lookbackPeriodLabel, data, lacksPlatform };
    },
    failure: 'There was error loading performance analytics.',
  });

  protected readonly newReviews: readonly ChartSeries<NewReviewsTimeSeriesItem>[] = [
    { name: 'Requested', color: 'var(--color-teal-06)', getValue: ({ requested }) => requested },
    { name: 'Organic', color: 'var(--color-orange-03)', getValue: ({ organic }) => organic },
  ];
  protected readonly averages: readonly ChartSeries<AverageScoreTimeSeriesItem>[] = [
    { name: 'Requested', color: 'var(--color-teal-06)', getValue: ({ requestedAverage }) => requestedAverage },
    { name: 'Organic', color: 'var(--color-orange-04)', getValue: ({ organicAverage }) => organicAverage },
  ];
  /**
   * Gives the period and its year as two separate entries of one label. It is an arrow function in
   * a field, so it can be handed to a chart by itself.
   */
  protected readonly getLabel = (item: { periodLabel: string; yearLabel: string }) => [
    item.periodLabel,
    item.yearLabel,
  ];

  /**
   * An empty list before the first load. Mapping to a list of one or none lets flatMap convert and
   * filter in one pass.
   */
  protected readonly reviewsByPlatformItems = computed<Share[]>(() =>
    (this.performance.value()?.data.reviewsByPlatformDonut ?? []).flatMap(({ platformId, reviews }) => {
      // A platform the client does not know has neither name nor colour, so its reviews are left
      // out of the donut and also of the sum of its parts.
      const platform = findPlatform(platformId);
      return platform ? [{ name: platform.name, value: reviews, color: platform.color }] : [];
    }),
  );
  protected readonly averageScoreItems = computed<Share[]>(() =>
    (this.performance.value()?.data.averageScoreDonut ?? []).flatMap(({ sentiment, reviews }) => {
      // As with the platforms, a sentiment without an entry in the table is skipped instead of
      // failing on its name.
      const known = reviewSentiments[sentiment];
      return known ? [{ name: known.name, value: reviews, color: known.color }] : [];
    }),
  );

  /**
   * Takes over the campaign from a link such as '?campaignId=17'. Field initialisers run before
   * this body, so the filter service is already there.
   */
  constructor() {
    const route = inject(ActivatedRoute);
    const campaignId = Number(route.snapshot.queryParamMap.get('campaignId'));
    // A missing parameter becomes 0 and text that is no number becomes NaN; both end here and
    // leave the filter as it is.
    if (!campaignId) return;
    // Replaces the chosen campaigns rather than adding to them, but keeps the platforms and the
    // time.
    this.filterService.filter.update((filter) => ({ ...filter, campaigns: [campaignId] }));
    // Null together with 'merge' removes just this parameter and keeps the others. The campaign
    // then lives only in the filter, so reloading the address does not force it again, and
    // replaceUrl adds no step to the browser's history.
    void inject(Router).navigate([], {
      relativeTo: route,
      queryParams: { campaignId: null },
      queryParamsHandling: 'merge',
      replaceUrl: true,
    });
  }

  /**
   * Pairs each figure, which carries its change from the last period, with the text to show for
   * it.
   */
  protected figuresOf({ requestsSent, reviewsGained, averageScore }: ReviewsAnalyticsPerformance): ReviewFigure[] {
    // A count that is missing is shown as 0, and thousands are separated: 1234 becomes '1,234'.
    const count = (value: ValueWithLastPeriod) => (value.value ?? 0).toLocaleString('en-US');
    // Unlike the counts, a missing average is shown as dashes, since 0 would read as a very bad
    // score. An average of 4.68 becomes '4.7'.
    return [
      { name: 'Requests Sent', value: requestsSent, text: count(requestsSent) },
      { name: 'Reviews Gained', value: reviewsGained, text: count(reviewsGained) },
      { name: 'Average Score', value: averageScore, text: averageScore.value?.toFixed(1) ?? '––' },
    ];
  }
}
