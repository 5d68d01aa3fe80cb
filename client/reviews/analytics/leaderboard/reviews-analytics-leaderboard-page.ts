/*
 * Loads the leaderboard of the current dashboard by the shared analytics filter and turns it into
 * three boards for the template. The record belongs to the current location id, and each load
 * reads the filter as it stands at that moment. The boards are computed from the loaded record, so
 * they follow it without further calls.
 */
import { Component, computed, inject } from '@angular/core';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import type { CarouselOptions } from '../../../kit/displays/vlm-owl-carousel';
import { VlmOwlCarousel } from '../../../kit/displays/vlm-owl-carousel';
import { VlmUserPicture } from '../../../kit/media/vlm-user-picture';
import { loadedRecord } from '../../../kit/requests/loaded-record';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { sentimentClass } from '../../review-sentiments';
import type { LeaderItem, ReviewAnalyticsLeaderboard } from '../analytics-records';
import { ReviewsAnalyticsApiService } from '../api/reviews-analytics-api-service';
import { VlmReviewsAnalyticsFilter } from '../filter/reviews-analytics-filter';
import { ReviewsAnalyticsFilterService } from '../filter/reviews-analytics-filter-service';
import { VlmSentimentFaces } from '../../sentiment-faces';

/**
 * One ranking as the template shows it: a heading and the leaders in the order in which the
 * server's record lists them.
 */
interface Board {
  name: string;
  leaders: readonly LeaderItem[];
  /**
   * Set for the average score only; the two boards of counts leave it undefined.
   */
  isScore?: boolean;
}

/** Who of the current dashboard's users asks for reviews, and gets them. */
@Component({
  selector: 'vlm-reviews-analytics-leaderboard-page',
  imports: [
    NumberPipe,
    VlmContentSpinner,
    VlmLoadFailed,
    VlmOwlCarousel,
    VlmReviewsAnalyticsFilter,
    VlmSentimentFaces,
    VlmUserPicture,
  ],
  templateUrl: './reviews-analytics-leaderboard-page.html',
  styleUrl: './reviews-analytics-leaderboard-page.scss',
})
export class ReviewsAnalyticsLeaderboardPage {
  private readonly api = inject(ReviewsAnalyticsApiService);
  private readonly filterService = inject(ReviewsAnalyticsFilterService);
  private readonly permissionsService = inject(PermissionsService);

  /**
   * Holds the server's leaderboard together with the caption of the time it was loaded for.
   */
  protected readonly leaderboard = loadedRecord<ReviewAnalyticsLeaderboard & { time: string }, LocationId>({
    owner: () => this.permissionsService.currentLocationId,
    load: async (dashboardId) => {
      // Read before the request is awaited, in the same go as the filter. The caption therefore
      // goes with the loaded figures even if another time is picked in the menu meanwhile, which
      // changes the filter before Apply is pressed.
      const time = this.filterService.getTimeCaption();
      return { ...(await this.api.getLeaderboard(dashboardId, this.filterService.filter())), time };
    },
    failure: 'There was error loading leaderboard analytics.',
  });
  /**
   * Empty as long as there is no record, so the template can loop over it without a check of its
   * own.
   */
  protected readonly boards = computed<Board[]>(() => {
    const data = this.leaderboard.value();
    return data
      ? [
          { name: 'REVIEWS REQUESTED', leaders: data.reviewsRequestedLeaders },
          { name: 'REVIEWS GAINED', leaders: data.reviewsGainedLeaders },
          { name: 'AVERAGE SCORE', leaders: data.averageScoreLeaders, isScore: true },
        ]
      : [];
  });
  /**
   * Kept as a field because a template reaches only members of its component, not imported
   * functions.
   */
  protected readonly sentimentClass = sentimentClass;
  protected readonly customOptions: CarouselOptions = {
    loop: false,
    autoWidth: true,
    dotsEach: true,
    dots: true,
    center: false,
    nav: false,
    responsive: { 0: { items: 1 }, 576: { items: 1 }, 1024: { items: 2 } },
  };
}
