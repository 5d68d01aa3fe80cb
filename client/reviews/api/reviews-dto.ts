import type { ReviewsCampaignUsage, SendingOption } from '../review-records';

type Maybe<T> = T | null;

export interface ReviewDto {
  id: number;
  reviewDateUTC: string;
  starRating?: Maybe<number>;
  isPositiveRecommendation?: Maybe<boolean>;
  /** What the contact answered first, when asked on the business's own page. */
  isRequestFormImpressionNegative?: Maybe<boolean>;
  platformId: number;
  locationId: LocationId;
  reviewMessage: Maybe<string>;
  source?: Maybe<string>;
  platformURL?: Maybe<string>;
  isMoreOnPlatform?: boolean;
  address?: Maybe<string>;
  reviewLink?: Maybe<string>;
  iconUrl?: Maybe<string>;
  reviewRequestId?: Maybe<number>;
  reviewRequestCustomerPhone?: Maybe<string>;
  reviewerName?: Maybe<string>;
  replyProfileName?: Maybe<string>;
  campaignId?: Maybe<number>;
  campaignName?: Maybe<string>;
  isRead: boolean;
  isFlagged: boolean;
  isSpam: boolean;
  responseMessage?: Maybe<string>;
  responseUTC?: Maybe<string>;
  responseByName?: Maybe<string>;
}

export interface ReviewStatsDto {
  totalNewReviews: number;
  totalReviews: number;
  averageNewReviewRating: Maybe<number>;
  averageReviewRating: Maybe<number>;
  newReviewsPercentDiff: Maybe<number>;
}

export interface ReviewDataDto {
  reviews: ReviewDto[];
  pageNum: number;
  pageSize: number;
  totalCount: number;
  stats?: Maybe<ReviewStatsDto>;
}

/** Which reviews are wanted, as a query. Pages count from 0; what is missing restricts nothing. */
export interface ReviewsQueryDto {
  pageNum: number;
  pageSize: number;
  recalcStats: boolean;
  /** 1 for those that wait for a reply, 2 for those that have one. */
  replyType?: 1 | 2;
  ratingLevels?: readonly number[];
  sourcePlatformIds?: readonly number[];
  reviewFiltersTags?: readonly number[];
  search?: string;
  /** 0 for all, 1 for requested reviews, 2 for those that came unasked. */
  reviewType?: 0 | 1 | 2;
  startDate?: Maybe<string>;
  endDate?: Maybe<string>;
}

export interface ReviewsCampaignDto {
  id: number;
  name: string;
  dateCreatedUTC: string;
  dateArchivedUTC: Maybe<string>;
  requestsSent: number;
  reviewsGained: number;
  /** From 0 to 1. */
  clickThruRate: number;
}

export interface ReviewsCampaignDataDto {
  campaigns: ReviewsCampaignDto[];
  pageNum: number;
  pageSize: number;
  totalCount: number;
  campaignsCreated: number;
  totalRequestsSent: number;
  totalReviewsGained: number;
  /** From 0 to 1. */
  clickThruRate: number;
}

export interface ReviewsCampaignReminderDto {
  reminderMessageSendingOptionId: SendingOption;
  customReminderMessage: Maybe<string>;
  overrideNumDaysBeforeReminderSent: Maybe<number>;
  overrideReminderRequiresClickthrough?: Maybe<boolean>;
  /** What the dashboard's own settings say; not every server tells it here. */
  defaultReminderMessage?: string;
  defaultNumDaysBeforeReminderSent?: number;
  defaultReminderRequiresClickthrough?: boolean;
}

export interface ReviewsCampaignThanksMessageDto {
  thankYouMessageSendingOptionId: SendingOption;
  customThankYouMessage: Maybe<string>;
  /** What the dashboard's own settings say; not every server tells it here. */
  defaultThankYouMessage?: string;
}

export interface ReviewsConnectedPlatformDto {
  id: number;
  sort: number;
  connectedPlatformId: number;
  platformId: number;
  name: string;
  linksSent: number;
  connectedOn: Maybe<string>;
  reviewsGained: number;
  averageNewRating: Maybe<number>;
  isActive: boolean;
}

export interface ReviewsCampaignDetailsDto {
  id: number;
  baseLink: string;
  name: string;
  dateCreatedUTC: string;
  dateArchivedUTC: Maybe<string>;
  requestsSent: number;
  reviewsGained: number;
  /** In per cent, unlike that of the lists. */
  clickThroughRate: number;
  connectedPlatforms: ReviewsConnectedPlatformDto[];
  reviewCampaignReminder: ReviewsCampaignReminderDto;
  thankYouMessage: ReviewsCampaignThanksMessageDto;
}

/** It travels as the client holds it. */
export type ReviewsCampaignUsageDto = ReviewsCampaignUsage;

export interface ReviewPlatformSettingDto {
  platformId: number;
  connectedByDateUTC: Maybe<string>;
  reviewURL: Maybe<string>;
  isLocationSelected: boolean;
  unauthorizedDateTime: Maybe<string>;
  profileName: Maybe<string>;
  storeCode: Maybe<string>;
  address: Maybe<string>;
  city: Maybe<string>;
  state: Maybe<string>;
  zipCode: Maybe<string>;
}

export interface GoogleLocationDto {
  locationExtensionAndId: string;
  accountExtensionAndId: string;
  name: string;
  address: string;
  zipCode: Maybe<string>;
  state: Maybe<string>;
  locality: Maybe<string>;
  storeCode: Maybe<string>;
}

export interface FacebookLocationDto {
  access_token: string;
  username: Maybe<string>;
  name: string;
  address: string;
  zipCode: Maybe<string>;
  state: Maybe<string>;
  locality: Maybe<string>;
  page_id: Maybe<string>;
}

export interface ReviewPlatformLeftReviewDto {
  platformId: number;
  platform: string;
  isPositive: boolean;
  reviewDateUTC: Maybe<string>;
  score: number;
}

export interface ReviewRequestSentDto {
  id: number;
  locationId: LocationId;
  campaignId: number;
  campaignName: string;
  reviewRequestSentDateUTC: string;
  firstName: Maybe<string>;
  lastName: Maybe<string>;
  displayName: Maybe<string>;
  phoneNumber: string;
  contactId: ContactId;
  sentByUserId: Maybe<number>;
  sentByUserName: Maybe<string>;
  /** When the reminder went out. */
  sentReminder: Maybe<string>;
  /** When the link was opened. */
  clickedLink: Maybe<string>;
  /** Whether the contact's first answer was positive. */
  initialSentiment: Maybe<boolean>;
  platformsLeftReview: Maybe<ReviewPlatformLeftReviewDto[]>;
}

export interface ReviewRequestSentDataDto {
  requests: ReviewRequestSentDto[];
  totalCount: number;
  totalReviewsRequestsSent?: Maybe<number>;
}

/** Which sent requests are wanted, as a query. Pages count from 0. */
export interface ReviewRequestsQueryDto {
  recalcStats: boolean;
  pageNum: number;
  pageSize: number;
  reviewCampaignId?: number;
  noReviewLeft: boolean;
  startDate?: Maybe<string>;
  endDate?: Maybe<string>;
}

export interface ReviewsLocationSettingsUpdateDto {
  useReviewReminderMessage: boolean;
  reviewReminderMessage: string;
  reviewNumDaysBeforeReminder: number;
  /** Without it nothing changes. */
  isReviewReminderIncludeNoClickthrough?: Maybe<boolean>;
  useReviewThankYouMessage: boolean;
  reviewThankYouMessage: string;
}

export interface ReviewsLocationSettingsDto extends ReviewsLocationSettingsUpdateDto {
  reviewCompanyName: Maybe<string>;
  reviewBrandColor: Maybe<string>;
  reviewCompanyLogoImg: Maybe<string>;
}
