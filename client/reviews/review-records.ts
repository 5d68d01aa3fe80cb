import type { ReviewTimeChoice } from './review-time-filter';

/** Stars from 1 to 5, or a thumb up or down, as `vlm-rating` shows them; null for none. */
export type Rating = number | null;

/** What the business has answered. */
export interface ReviewResponse {
  responseText: string;
  replyAt: Date | null;
  responseByName: string;
}

/** A review on a platform, or feedback from the business's own page; the two are numbered apart. */
export interface Review {
  id: number;
  date: Date | null;
  rating: Rating;
  /** 0 for the own page. */
  platformId: number;
  locationId: LocationId;
  reviewText: string;
  reviewSource: string;
  reviewSourceName: string;
  platformURL: string;
  isMoreOnPlatform: boolean;
  address: string;
  reviewLink: string;
  iconUrl: string;
  /** None for a review that came unasked. */
  reviewRequestId: number | null;
  reviewRequestCustomerPhone: string;
  reviewerName: string;
  replyProfileName: string;
  campaignId: number | null;
  campaignName: string;
  isRead: boolean;
  isFlagged: boolean;
  isSpam: boolean;
  response: ReviewResponse;
}

export const isVlPlatform = ({ platformId }: Pick<Review, 'platformId'>) => platformId === 0;

/** Feedback that nobody asked for has no number that an answer could go to. */
const isUnaskedFeedback = (review: Review) => isVlPlatform(review) && !review.reviewRequestId;

export const isNeedsReply = (review: Review) => !isUnaskedFeedback(review) && !review.response.responseText;
export const isShowSourceName = (review: Review) => !isUnaskedFeedback(review);

export interface ReviewStats {
  totalNewReviews: number;
  totalReviews: number;
  avgRatingNewReviews: number | null;
  avgRatingAllReviews: number | null;
  totalNewReviewsDiff: number | null;
}

export interface ReviewData {
  data: Review[];
  pageNum: number;
  pageSize: number;
  totalCount: number;
  /** None when they were not asked for. */
  stats: ReviewStats | null;
}

export type ReviewType = 'all' | 'requested' | 'organic';
/** Whether the business has answered. */
export type ReplyState = 'all' | 'needsReply' | 'replied';

/** Which reviews are wanted. An empty list restricts nothing. */
export interface ReviewsListFilter extends ReviewTimeChoice {
  readonly type: ReviewType;
  readonly replyState: ReplyState;
  readonly ratings: readonly number[];
  /** Filter ids of platforms. */
  readonly platforms: readonly number[];
  /** 1 for flagged reviews, 2 for spam. */
  readonly tags: readonly number[];
}

/** Who is reminded: all who have not answered, those who opened the link, or those who did not. */
export type ReminderReceiver = 'everyone' | 'clicked' | 'notclicked';

/** A text that follows a request after some days. */
export interface ReviewsReminder {
  message: string;
  days: number;
  /** Unknown where the server does not tell it. */
  receiver?: ReminderReceiver;
}

/** 1 for none, 2 for the dashboard's default, 3 for the campaign's own. */
export type SendingOption = 1 | 2 | 3;

export interface ReviewsCampaignReminder extends ReviewsReminder {
  state: SendingOption;
  /** The dashboard's. */
  standard: ReviewsReminder;
}

export interface ReviewsCampaignThanksMessage {
  state: SendingOption;
  message: string;
  /** The dashboard's text. */
  standard: string;
}

/** A named set of settings for asking for reviews. */
export interface ReviewsCampaign {
  id: number;
  name: string;
  dateCreated: Date | null;
  /** None while it is active. */
  dateArchived: Date | null;
  requestsSent: number;
  reviewsGained: number;
  /** In per cent. */
  clickThruRate: number;
}

/** As pickers show a campaign. */
export const idNameOf = ({ id, name }: Pick<ReviewsCampaign, 'id' | 'name'>) => `#${id} ${name}`;

/** The totals of a dashboard's campaigns. */
export interface ReviewsCampaignStats {
  campaignsCreated: number;
  totalRequestsSent: number;
  totalReviewsGained: number;
  /** In per cent. */
  clickThruRate: number;
}

export interface ReviewsCampaignData extends ReviewsCampaignStats {
  data: ReviewsCampaign[];
  pageNum: number;
  pageSize: number;
  totalCount: number;
}

export interface ReviewsCampaignDetails extends ReviewsCampaign {
  /** The link for everybody, whose use is not counted. */
  baseLink: string;
  /** In the order in which contacts see them. */
  platforms: ReviewsConnectedPlatform[];
  reminder: ReviewsCampaignReminder;
  thanksMessage: ReviewsCampaignThanksMessage;
}

/** What would no longer work without a campaign. */
export interface ReviewsCampaignUsage {
  keywords: { name: string }[];
  templates: { name: string }[];
  autoresponders: { name: string }[];
}

/** One platform of a campaign. */
export interface ReviewsConnectedPlatform {
  /** Of its place in the campaign. */
  id: number;
  sortId: number;
  connectedPlatformId: number;
  platformId: number;
  name: string;
  linksSent: number;
  connectedOn: Date | null;
  isConnected: boolean;
  reviewsGained: number;
  avgNewRating: number | null;
  /** Offered to contacts. */
  isActive: boolean;
}

/** A dashboard's connection to a platform. */
export interface ReviewPlatformSetting {
  platformId: number;
  connectedOn: Date | null;
  isConnected: boolean;
  reviewURL: string;
  /** It is known which of the account's businesses the dashboard stands for. */
  isLocationSelected: boolean;
  /** Set when the platform no longer lets the service in. */
  unauthorizedDateTime: Date | null;
  profileName: string;
  storeCode: string;
  address: string;
  city: string;
  state: string;
  zipCode: string;
  desc: string;
}

/** A business of the connected Google account. */
export interface GoogleLocation {
  locationExtensionAndId: string;
  accountExtensionAndId: string;
  name: string;
  address: string;
  zipCode: string;
  state: string;
  locality: string;
  storeCode: string;
  desc: string;
}

/** A page of the connected Facebook account. */
export interface FacebookLocation {
  access_token: string;
  username: string;
  name: string;
  address: string;
  zipCode: string;
  state: string;
  locality: string;
  pageId: string;
  desc: string;
}

/** A review that came of a request. */
export interface ReviewPlatformLeftReview {
  platformId: number;
  platform: string;
  isPositive: boolean;
  reviewDateUTC: Date | null;
  score: number;
}

export interface ReviewRequestSent {
  id: number;
  locationId: LocationId;
  campaignId: number;
  campaignName: string;
  reviewRequestSentDateUTC: Date | null;
  firstName: string;
  lastName: string;
  displayName: string;
  phoneNumber: string;
  contactId: ContactId;
  sentByUserId: number | null;
  sentByUserName: string;
  /** None when there was no reminder. */
  reminderSentUTC: Date | null;
  /** None while the link has not been opened. */
  dateClickedUTC: Date | null;
  /** The contact's first answer; none before it. */
  initialSentimentPositive: boolean | null;
  platformsLeftReview: ReviewPlatformLeftReview[];
}

export const nameOf = ({ displayName, firstName, lastName }: ReviewRequestSent) =>
  displayName || `${firstName} ${lastName}`.trim();

export interface ReviewRequestSentData {
  data: ReviewRequestSent[];
  totalCount: number;
  /** Without any filter; none when it was not asked for. */
  totalReviewsRequestsSent: number | null;
}

export interface ReviewsRequestsFilter extends ReviewTimeChoice {
  /** None for all campaigns. */
  readonly campaign?: ReviewsCampaign;
  /** Only requests whose contact has left no review. */
  readonly noReviewLeft: boolean;
}

/** The look of the page behind a campaign's link. */
export interface ReviewsBranding {
  reviewCompanyName: string;
  reviewBrandColor: string;
  /** The logo's address; empty without one. */
  reviewCompanyLogoImg: string;
}

/** What a dashboard's new campaigns begin with. */
export interface ReviewsLocationSettings {
  reminder: ReviewsReminder & { isEnabled: boolean };
  thanksMessage: { isEnabled: boolean; message: string };
  branding: ReviewsBranding;
}
