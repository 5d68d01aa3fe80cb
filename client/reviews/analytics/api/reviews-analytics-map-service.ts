/*
 * Stands between the analytics requests and the pages in both directions. On the way out, the
 * chosen time becomes a numeric id with date strings, and campaigns and platforms are added for
 * the queries that take them. On the way back, absent lists become empty ones, missing platforms
 * become platforms full of zeros, and sentiments are settled, so that pages need few checks of
 * their own. It holds no state, but the relative periods are reckoned from today's date at the
 * moment of the call.
 */
import { inject, Service } from '@angular/core';
import { startOfMonth, startOfToday, startOfYear, subDays } from 'date-fns';
import type { Answered } from '../../../core/api/answered';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { SentimentClass } from '../../review-sentiments';
import { sentimentClass } from '../../review-sentiments';
import { wholeDays } from '../../review-time-filter';
import type {
  AnalyticsFilter,
  AnalyticsPlatform,
  LeaderItem,
  ReviewAnalyticsConversion,
  ReviewAnalyticsLeaderboard,
  ReviewsAnalyticsPerformance,
  ValueWithLastPeriod,
} from '../analytics-records';
import type {
  AnalyticsPlatformDto,
  AnalyticsQueryDto,
  LeaderItemDto,
  ReviewAnalyticsConversionDto,
  ReviewAnalyticsLeaderboardDto,
  ReviewsAnalyticsPerformanceDto,
} from './reviews-analytics-dto';

/**
 * The names accepted as they come from the service. The check against SentimentClass fails the
 * build if one of them is no such class, while the wider string type lets includes() take whatever
 * text arrives.
 */
const sentiments: readonly string[] = ['positive', 'neutral', 'negative', 'empty'] satisfies SentimentClass[];

/** Turns the filter of the analytics into queries, and the answers into the client's records. */
@Service()
export class ReviewsAnalyticsMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapFilter(filter: AnalyticsFilter): AnalyticsQueryDto {
    // An empty list restricts nothing: it is sent member by member, so it adds no parameter to the
    // query.
    return { ...this.mapDateFilter(filter), reviewCampaignId: filter.campaigns, reviewPlatformId: filter.platforms };
  }

  /** Here a month and a year begin with their first day. */
  mapDateFilter(filter: AnalyticsFilter): Pick<AnalyticsQueryDto, 'dateFilterId' | 'startDateUtc' | 'endDateUtc'> {
    const text = (date: Date) => this.dateTimeService.convertToDtoDateString(date);
    // Only a custom range has an end. The other periods stay open, so what happens later today
    // still counts.
    switch (filter.time) {
      case 'last7days':
        // Counted back from local midnight: on 8 May the period starts on 1 May at 00:00.
        return { dateFilterId: 1, startDateUtc: text(subDays(startOfToday(), 7)) };
      case 'mtd':
        return { dateFilterId: 2, startDateUtc: text(startOfMonth(startOfToday())) };
      case 'ytd':
        return { dateFilterId: 3, startDateUtc: text(startOfYear(startOfToday())) };
      case 'custom': {
        // Both ends are widened to whole days. Noon to noon on 7 May becomes 00:00:00 to 23:59:59
        // of that day, where the bare dates would span no time at all.
        const [start, end] = wholeDays(filter);
        return { dateFilterId: 4, startDateUtc: text(start), endDateUtc: text(end) };
      }
      default:
        // Without a date, the id alone asks for all time.
        return { dateFilterId: 0 };
    }
  }

  /**
   * Flattens the two time series and fills in what the service left out. A missing series of new
   * reviews becomes null, as its totals would have no meaning, but a missing series of scores
   * becomes an empty list. In the sum of a point, the addition goes before the fallback: 3 and 2
   * give 5, and a sum that is not a number gives 0. Google's sentiment is dropped beforehand, so
   * that mapAnalyticsPlatform derives it from the score.
   */
  mapReviewsAnalyticsPerformance(r: Answered<ReviewsAnalyticsPerformanceDto>): ReviewsAnalyticsPerformance {
    const { facebook, google, velmora } = r.connectedPlatforms;
    const series = r.newReviewsTimeSeries;
    // The service sends these totals as loose fields. Here they take the same form as the other
    // figures with a change.
    const change = (
      value: number,
      changeFromLastPeriod: number | null,
      changeIsPositive: boolean,
    ): ValueWithLastPeriod => ({ value, changeFromLastPeriod, changeIsPositive });
    return {
      totalLifetimeReviews: r.totalLifetimeReviews,
      requestsSent: r.requestsSent,
      reviewsGained: r.reviewsGained,
      averageScore: r.averageScore,
      newReviewsTimeSeries: series
        ? {
            requested: change(
              series.numRequested,
              series.numRequestedChangeFromLastPeriod,
              series.numRequestedChangeIsPositive,
            ),
            organic: change(
              series.numOrganic,
              series.numOrganicChangeFromLastPeriod,
              series.numOrganicChangeIsPositive,
            ),
            timeSeries: (series.timeSeries ?? []).map((item) => ({
              ...item,
              sumValue: item.requested + item.organic || 0,
            })),
          }
        : null,
      averageScoreTimeSeries: r.averageScoreTimeSeries?.timeSeries ?? [],
      connectedPlatforms: {
        facebook: this.mapAnalyticsPlatform(facebook),
        google: this.mapAnalyticsPlatform(google && { ...google, sentiment: null }),
        velmora: this.mapAnalyticsPlatform(velmora),
      },
      reviewsByPlatformDonut: r.reviewsByPlatformDonut ?? [],
      averageScoreDonut: r.averageScoreDonut ?? [],
    };
  }

  /**
   * Null has to be kept apart before the time is limited, since Math.max(null, 0) is 0 and would
   * turn an unknown time into one of no minutes. Object.values reads a list and a record alike; a
   * record with the keys 2 and 1 comes out as 1, 2, because whole-number keys are walked in
   * ascending order.
   */
  mapReviewAnalyticsConversion(r: Answered<ReviewAnalyticsConversionDto>): ReviewAnalyticsConversion {
    const { averageTimeToConvert: time, averageScore } = r;
    return {
      clickthroughRate: r.clickthroughRate,
      conversionRate: r.conversionRate,
      // A review can be older than the request that is counted for it.
      averageTimeToConvert: { ...time, value: time.value === null ? null : Math.max(time.value, 0) },
      averageScore: { ...averageScore, sentiment: sentimentClass(averageScore.value) },
      conversionRatePieSlice: r.conversionRatePieSlice,
      platformConversion: Object.values(r.platformConversion ?? []),
    };
  }

  /**
   * The answer is spread first so that the tidied pictures and leader lists replace the raw ones.
   */
  mapReviewAnalyticsLeaderboard(r: Answered<ReviewAnalyticsLeaderboardDto>): ReviewAnalyticsLeaderboard {
    return {
      ...r,
      profilePicUrl: r.profilePicUrl ?? '',
      reviewsRequestedLeaders: this.mapLeaders(r.reviewsRequestedLeaders),
      reviewsGainedLeaders: this.mapLeaders(r.reviewsGainedLeaders),
      averageScoreLeaders: this.mapLeaders(r.averageScoreLeaders),
    };
  }

  /**
   * Puts the highest value first and counts a missing one as 0: the values 3, null, 5 come out as
   * 5, 3, null. Equal values keep the order of the answer. The sort works in place, but on the
   * array that map() has just made, so the answer itself is not reordered.
   */
  private mapLeaders(items: LeaderItemDto[] | null | undefined): LeaderItem[] {
    return (items ?? [])
      .map((item) => ({ ...item, profilePicUrl: item.profilePicUrl ?? '' }))
      .sort((a, b) => (b.value ?? 0) - (a.value ?? 0));
  }

  private mapAnalyticsPlatform(r: AnalyticsPlatformDto | null | undefined): AnalyticsPlatform {
    // A sentiment sent by the service wins if its name is known. Otherwise, as with a missing
    // platform or an unknown name, the average score decides.
    const sentiment = sentiments.includes(r?.sentiment ?? '')
      ? (r?.sentiment as SentimentClass)
      : sentimentClass(r?.averageScore);
    return {
      totalReviews: r?.totalReviews ?? 0,
      averageScore: r?.averageScore ?? null,
      sentiment,
      requestedReviews: r?.requestedReviews ?? 0,
      organicReviews: r?.organicReviews ?? 0,
      recommend: r?.recommend ?? 0,
      notRecommend: r?.notRecommend ?? 0,
      fiveStar: r?.fiveStar ?? 0,
      fourStar: r?.fourStar ?? 0,
      threeStar: r?.threeStar ?? 0,
      twoStar: r?.twoStar ?? 0,
      oneStar: r?.oneStar ?? 0,
      noRating: r?.noRating ?? 0,
    };
  }
}
