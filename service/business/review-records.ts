import type { ReminderReceiver, SendingOption } from '../../client/reviews/review-records.ts';

// The records of reviews as the service keeps them.

/** 0 is the business's own page, 1 Facebook, 2 Google. */
export type ReviewPlatformId = 0 | 1 | 2;

/** A text that follows a request after some days. */
export interface ReviewReminder {
  message: string;
  days: number;
  receiver: ReminderReceiver;
}

/** What a dashboard's campaigns begin with, and how the page behind their links looks. */
export interface ReviewSettings {
  reminder: ReviewReminder & { isEnabled: boolean };
  thanks: { isEnabled: boolean; message: string };
  companyName: string;
  brandColor: string;
  /** A stored file. */
  logo?: string;
}

/** A named set of settings for asking for reviews. */
export interface ReviewCampaign {
  id: number;
  locationId: number;
  name: string;
  /** In its link for everybody. */
  key: string;
  dateCreatedUTC: string;
  dateArchivedUTC?: string;
  /** In the order in which contacts see them. */
  platforms: { id: number; platformId: ReviewPlatformId; isActive: boolean }[];
  reminder: ReviewReminder & { option: SendingOption };
  thanks: { option: SendingOption; message: string };
}

/** A link in a text to one contact, and how far the contact has come with it. */
export interface ReviewRequest {
  id: number;
  /** In the link. */
  key: string;
  locationId: number;
  campaignId: number;
  contactId: number;
  /** Who sent it, unless the system did. */
  userId?: number;
  sentUTC: string;
  remindedUTC?: string;
  clickedUTC?: string;
  /** The contact's first answer. */
  isPositive?: boolean;
}

/** Left on a platform, or as feedback on the business's own page; the two are numbered apart. */
export interface Review {
  id: number;
  platformId: ReviewPlatformId;
  locationId: number;
  timeUTC: string;
  text: string;
  reviewerName: string;
  /** From 1 to 5, where there are stars. */
  stars?: number;
  /** Where there are none. */
  isRecommended?: boolean;
  /** None when it came unasked. */
  requestId?: number;
  isRead: boolean;
  isFlagged: boolean;
  isSpam: boolean;
  reply?: { text: string; timeUTC: string; by: string };
}

/** A business as a platform knows it. */
export interface ReviewPlace {
  name: string;
  address: string;
  city: string;
  state: string;
  zipCode: string;
  storeCode: string;
}

/** A platform on which a dashboard may read and answer reviews. */
export interface ReviewConnection {
  id: number;
  locationId: number;
  platformId: ReviewPlatformId;
  connectedUTC: string;
  /** The platform lets the service in no longer. */
  unauthorizedUTC?: string;
  /** Which of the account's businesses the dashboard stands for. */
  place?: ReviewPlace;
}
