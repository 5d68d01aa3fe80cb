type Maybe<T> = T | null;

/** A figure, and by how many per cent it differs from that of the period before, where there is one. */
export interface ValueWithLastPeriodDto {
  value: Maybe<number>;
  changeFromLastPeriod: Maybe<number>;
  changeIsPositive: boolean;
}

export interface NewReviewsTimeSeriesItemDto {
  /** The point's name, in two lines. */
  periodLabel: string;
  yearLabel: string;
  requested: number;
  organic: number;
}

export interface NewReviewsTimeSeriesDto {
  numRequested: number;
  numRequestedChangeFromLastPeriod: Maybe<number>;
  numRequestedChangeIsPositive: boolean;
  numOrganic: number;
  numOrganicChangeFromLastPeriod: Maybe<number>;
  numOrganicChangeIsPositive: boolean;
  timeSeries: NewReviewsTimeSeriesItemDto[];
}

export interface AverageScoreTimeSeriesItemDto {
  periodLabel: string;
  yearLabel: string;
  requestedAverage: Maybe<number>;
  organicAverage: Maybe<number>;
}

export interface AnalyticsPlatformDto {
  totalReviews: number;
  averageScore: Maybe<number>;
  /** None where the score says it all. */
  sentiment?: Maybe<string>;
  requestedReviews: number;
  organicReviews: number;
  recommend: number;
  notRecommend: number;
  fiveStar: number;
  fourStar: number;
  threeStar: number;
  twoStar: number;
  oneStar: number;
  noRating: number;
}

export interface ReviewsAnalyticsPerformanceDto {
  totalLifetimeReviews: number;
  lookbackPeriodLabel: Maybe<string>;
  requestsSent: ValueWithLastPeriodDto;
  reviewsGained: ValueWithLastPeriodDto;
  averageScore: ValueWithLastPeriodDto;
  newReviewsTimeSeries?: Maybe<NewReviewsTimeSeriesDto>;
  averageScoreTimeSeries?: Maybe<{ timeSeries: AverageScoreTimeSeriesItemDto[] }>;
  connectedPlatforms: Partial<Record<'facebook' | 'google' | 'velmora', Maybe<AnalyticsPlatformDto>>>;
  reviewsByPlatformDonut: { platformId: number; reviews: number }[];
  averageScoreDonut: { sentiment: string; reviews: number }[];
}

export interface PlatformConversionDto {
  platformId: number;
  totalReviewsSent: number;
  reviewsGained: number;
  /** From 0 to 1. */
  conversionRate: number;
}

export interface ReviewAnalyticsConversionDto {
  /** In per cent, as the next one. */
  clickthroughRate: ValueWithLastPeriodDto;
  conversionRate: ValueWithLastPeriodDto;
  /** In minutes. */
  averageTimeToConvert: ValueWithLastPeriodDto;
  averageScore: ValueWithLastPeriodDto;
  conversionRatePieSlice: { requestsSent: number; clickthroughRate: number; completedReviews: number };
  /** A list, or a record by platform. */
  platformConversion?: Maybe<PlatformConversionDto[] | Record<string, PlatformConversionDto>>;
  lookBackPeriodLabel: Maybe<string>;
}

export interface LeaderItemDto {
  value: Maybe<number>;
  user: string;
  userFirstName: string;
  userLastName: string;
  profilePicUrl: Maybe<string>;
}

export interface ReviewAnalyticsLeaderboardDto {
  reviewsRequested: number;
  reviewsGained: number;
  /** In per cent. */
  conversionRate: Maybe<number>;
  averageScore: Maybe<number>;
  userFirstName: string;
  userLastName: string;
  profilePicUrl: Maybe<string>;
  reviewsRequestedLeaders?: Maybe<LeaderItemDto[]>;
  reviewsGainedLeaders?: Maybe<LeaderItemDto[]>;
  averageScoreLeaders?: Maybe<LeaderItemDto[]>;
}

/** Which figures are wanted, as a query. Lists are sent member by member. */
export interface AnalyticsQueryDto {
  /** 0 for all, 1 for seven days, 2 for the month, 3 for the year, 4 for a range. */
  dateFilterId: number;
  startDateUtc?: Maybe<string>;
  endDateUtc?: Maybe<string>;
  reviewCampaignId?: readonly number[];
  reviewPlatformId?: readonly number[];
}
