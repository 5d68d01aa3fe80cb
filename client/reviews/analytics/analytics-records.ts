import type { SentimentClass } from '../review-sentiments';
import type { ReviewTimeChoice } from '../review-time-filter';

/** Which figures are wanted. An empty list restricts nothing. */
export interface AnalyticsFilter extends ReviewTimeChoice {
  readonly campaigns: readonly number[];
  readonly platforms: readonly number[];
}

/** A figure, and by how many per cent it differs from that of the period before; none where there is no such period. */
export interface ValueWithLastPeriod {
  value: number | null;
  changeFromLastPeriod: number | null;
  changeIsPositive: boolean;
}

interface TimePoint {
  /** Its name, in two lines. */
  periodLabel: string;
  yearLabel: string;
}

export interface NewReviewsTimeSeriesItem extends TimePoint {
  requested: number;
  organic: number;
  sumValue: number;
}

export interface NewReviewsTimeSeries {
  requested: ValueWithLastPeriod;
  organic: ValueWithLastPeriod;
  timeSeries: NewReviewsTimeSeriesItem[];
}

export interface AverageScoreTimeSeriesItem extends TimePoint {
  requestedAverage: number | null;
  organicAverage: number | null;
}

/** Reviews by how they rate the business. */
export type ReviewGrade =
  'fiveStar' | 'fourStar' | 'threeStar' | 'twoStar' | 'oneStar' | 'noRating' | 'recommend' | 'notRecommend';

export interface AnalyticsPlatform extends Record<ReviewGrade, number> {
  totalReviews: number;
  averageScore: number | null;
  sentiment: SentimentClass;
  requestedReviews: number;
  organicReviews: number;
}

export interface ReviewsAnalyticsPerformance {
  /** Whatever the filter. */
  totalLifetimeReviews: number;
  requestsSent: ValueWithLastPeriod;
  reviewsGained: ValueWithLastPeriod;
  averageScore: ValueWithLastPeriod;
  newReviewsTimeSeries: NewReviewsTimeSeries | null;
  averageScoreTimeSeries: AverageScoreTimeSeriesItem[];
  connectedPlatforms: Record<'facebook' | 'google' | 'velmora', AnalyticsPlatform>;
  reviewsByPlatformDonut: { platformId: number; reviews: number }[];
  averageScoreDonut: { sentiment: string; reviews: number }[];
}

export interface PlatformConversion {
  platformId: number;
  totalReviewsSent: number;
  reviewsGained: number;
  /** From 0 to 1. */
  conversionRate: number;
}

export interface ReviewAnalyticsConversion {
  /** In per cent, as the next one. */
  clickthroughRate: ValueWithLastPeriod;
  conversionRate: ValueWithLastPeriod;
  /** In minutes. */
  averageTimeToConvert: ValueWithLastPeriod;
  averageScore: ValueWithLastPeriod & { sentiment: SentimentClass };
  conversionRatePieSlice: { requestsSent: number; clickthroughRate: number | null; completedReviews: number };
  platformConversion: PlatformConversion[];
}

export interface LeaderItem {
  value: number | null;
  user: string;
  userFirstName: string;
  userLastName: string;
  profilePicUrl: string;
}

/** The users of a dashboard, the best first. */
export interface ReviewAnalyticsLeaderboard {
  reviewsRequested: number;
  reviewsGained: number;
  conversionRate: number | null;
  averageScore: number | null;
  userFirstName: string;
  userLastName: string;
  profilePicUrl: string;
  reviewsRequestedLeaders: LeaderItem[];
  reviewsGainedLeaders: LeaderItem[];
  averageScoreLeaders: LeaderItem[];
}
