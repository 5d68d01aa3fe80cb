/*
 * Sends the analytics queries through the shared API client and hands each answer to the map
 * service, so callers see the client's records and not the shapes of the transport. The filter
 * takes the opposite way: the map service turns it into query fields, which are spread beside the
 * dashboard's id or the wish to recalculate. Nothing is stored or caught here, so a failed request
 * or mapping rejects the caller's promise.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type {
  AnalyticsFilter,
  ReviewAnalyticsConversion,
  ReviewAnalyticsLeaderboard,
  ReviewsAnalyticsPerformance,
} from '../analytics-records';
import type {
  ReviewAnalyticsConversionDto,
  ReviewAnalyticsLeaderboardDto,
  ReviewsAnalyticsPerformanceDto,
} from './reviews-analytics-dto';
import { ReviewsAnalyticsMapService } from './reviews-analytics-map-service';

const reviews = 'reviews';
const conversion = 'analytics/conversion';
const leaderboard = 'analytics/leaderboard';

/** What has come of asking for reviews. */
@Service()
export class ReviewsAnalyticsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(ReviewsAnalyticsMapService);

  async getPerformance(
    dashboardId: LocationId,
    recalculate: boolean,
    filter: AnalyticsFilter,
  ): Promise<ReviewsAnalyticsPerformance> {
    // The dashboard stands in the path of this request, where the two below send it as locationId
    // in the query.
    const query = { recalcStats: recalculate, ...this.mapService.mapFilter(filter) };
    return this.mapService.mapReviewsAnalyticsPerformance(
      await this.authApiService.get<ReviewsAnalyticsPerformanceDto>([reviews, dashboardId, 'performance'], query, true),
    );
  }

  async getConversion(locationId: LocationId, filter: AnalyticsFilter): Promise<ReviewAnalyticsConversion> {
    const query = { locationId, ...this.mapService.mapFilter(filter) };
    return this.mapService.mapReviewAnalyticsConversion(
      await this.authApiService.get<ReviewAnalyticsConversionDto>(conversion, query, true),
    );
  }

  async getLeaderboard(locationId: LocationId, filter: AnalyticsFilter): Promise<ReviewAnalyticsLeaderboard> {
    // Only the time is sent, so chosen campaigns and platforms leave the leaderboard as it is.
    const query = { locationId, ...this.mapService.mapDateFilter(filter) };
    return this.mapService.mapReviewAnalyticsLeaderboard(
      await this.authApiService.get<ReviewAnalyticsLeaderboardDto>(leaderboard, query, true),
    );
  }
}
