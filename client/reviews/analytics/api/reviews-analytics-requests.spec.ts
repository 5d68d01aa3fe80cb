/*
 * Runs the API service and the map service together against Angular's HTTP testing backend, so the
 * checks see the final query parameters and the finished records. Each test builds its own pair
 * with create(). The first two look only at the request and leave it unanswered, which is why
 * their promises are discarded; the last one answers the request and then awaits the record.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TestSession } from '../../../testing/test-session';
import { anyTime } from '../../review-time-filter';
import type { AnalyticsFilter } from '../analytics-records';
import { ReviewsAnalyticsApiService } from './reviews-analytics-api-service';

const none = { value: null, changeFromLastPeriod: null, changeIsPositive: true };
/**
 * Any time, all campaigns and all platforms: the filter that restricts nothing.
 */
const anything: AnalyticsFilter = { ...anyTime(), campaigns: [], platforms: [] };

describe('the requests for review analytics', () => {
  function create() {
    TestBed.configureTestingModule({ providers: [new TestSession().providers] });
    return { api: TestBed.inject(ReviewsAnalyticsApiService), http: TestBed.inject(HttpTestingController) };
  }

  it('name each chosen campaign and source, and whole days', () => {
    const { api, http } = create();
    // Months count from zero, so this is 7 May. Noon at both ends shows that the start moves back
    // and the end moves forward.
    const noon = new Date(2026, 4, 7, 12);
    void api.getConversion(345, {
      time: 'custom',
      startDate: noon,
      endDate: noon,
      campaigns: [12, 40],
      platforms: [2],
    });
    const { params } = http.expectOne(({ url }) => url.endsWith('/analytics/conversion')).request;
    expect(params.getAll('reviewCampaignId')).toEqual(['12', '40']);
    expect(params.getAll('reviewPlatformId')).toEqual(['2']);
    expect(params.get('dateFilterId')).toBe('4');
    // The first 19 characters reach as far as the seconds; whatever follows them is not compared.
    expect([params.get('startDateUtc'), params.get('endDateUtc')].map((date) => date!.slice(0, 19))).toEqual([
      '2026-05-07T00:00:00',
      '2026-05-07T23:59:59',
    ]);
  });

  it('leave out what restricts nothing, and what a page does not offer', () => {
    const { api, http } = create();
    void api.getConversion(345, anything);
    // Campaigns and platforms are given on purpose, to show that they do not reach the
    // leaderboard's query.
    void api.getLeaderboard(345, { ...anything, campaigns: [12], platforms: [2] });
    // The keys come in the order in which they were set, and the comparison minds it: locationId
    // has to stay ahead of the filter.
    const keys = (path: string) => http.expectOne(({ url }) => url.endsWith(path)).request.params.keys();
    expect(keys('/conversion')).toEqual(['locationId', 'dateFilterId']);
    expect(keys('/leaderboard')).toEqual(['locationId', 'dateFilterId']);
  });

  it('read platforms from a list or a record, and no time below zero', async () => {
    const { api, http } = create();
    const conversion = api.getConversion(345, anything);
    const platform = (platformId: number) => ({
      platformId,
      totalReviewsSent: 4,
      reviewsGained: 1,
      conversionRate: 0.25,
    });
    // The answer must be given before the promise is awaited, or the test would wait without end.
    http
      .expectOne(() => true)
      .flush({
        clickthroughRate: none,
        conversionRate: none,
        averageTimeToConvert: { ...none, value: -3 },
        averageScore: { ...none, value: 3.95 },
        conversionRatePieSlice: { requestsSent: 4, clickthroughRate: 0, completedReviews: 1 },
        platformConversion: { 2: platform(2), 1: platform(1) },
      });
    const { averageTimeToConvert, averageScore, platformConversion } = await conversion;
    expect(averageTimeToConvert.value).toBe(0);
    expect(averageScore.sentiment).toBe('positive');
    // The record was written with key 2 first, but whole-number keys are read in ascending order.
    expect(platformConversion.map(({ platformId }) => platformId)).toEqual([1, 2]);
  });
});
