import type { ContactTag } from '../../business/contacts/contact-tag';
import type { MessageTag } from '../../business/messages/message-tag';
import type { MessageRecurrence } from '../../business/messages/message-recurrence';
import type { MediaItem } from '../../business/media/media-item';
import type { MessageDeliveryStatus } from '../../business/messages/message-delivery-status';

/** What every event of a message tells. */
export interface MessageEvent {
  id: number;
  /** "R" received from the contact, "S" sent by the business. */
  messageDirection: 'R' | 'S';
  locationId: LocationId;
  /** The user who answered. */
  responseByUserName: string | null | undefined;
  responseByUserId: number | null | undefined;
  messageTimestamp: Date | null;
  customerDisplayName: string | null | undefined;
  customerId: CustomerId;
  isResolved: boolean;
  body: string;
  status: MessageDeliveryStatus;
  deliveryErrorCode: string | null | undefined;
  isScheduled: boolean | undefined;
  isSuppressed: boolean;
  optedOutUTC: Date | null;
  /** Given by the sender; finds the row that was shown before the server knew the message. */
  messageUniqueIdentifier: string | undefined;
  phoneNumber: string | null | undefined;
  tags: MessageTag[];
}

/** A message that arrived or went out. */
export interface BroadcastMessageEvent extends MessageEvent {
  senderFirstName: string | null | undefined;
  senderLastName: string | null | undefined;
  senderProfilePicUrl: string | null | undefined;
  contactId: ContactId;
  contactTags: ContactTag[];
  media: MediaItem[];
  /** Set by a contact who answers with a location. */
  latitude: number | undefined;
  longitude: number | undefined;
  isGeolocationRequest: boolean;
  lastResolvedUtc: Date | null;
  lastResolvedByUserName: string;
  lastResolvedByUserId: number | null | undefined;
  /** The message that an automatic reply answered. */
  autorespondedToMessageId: number | null | undefined;
}

/** A message with the tags that a user has given it, as the queue's rows hold it. */
export interface TaggedMessage {
  messageId: number;
  messageDirection: 'R' | 'S';
  message: string;
  messageTimestampUTC: Date | null;
  customerId: CustomerId;
  deliveryStatus: MessageDeliveryStatus;
  deliveryError?: string | null;
  tags: MessageTag[];
}

export interface ContactResolvedEvent {
  contactId: ContactId;
  customerId: CustomerId;
  isResolved: boolean;
  resolveTimeUTC: Date | null;
  resolveUserId: number;
  resolveUserName: string;
}

/** Another user starts or stops writing to a contact. */
export interface ConversationLockEvent {
  customerId: CustomerId;
  firstName: string;
  lastName: string;
}

export interface GroupMessageBase {
  id: number;
  locationId: LocationId;
  firstMessageSentDate: Date | null;
  messageText: string;
  scheduledDate: Date | null;
  senderFirstName: string;
  senderLastName: string;
  /** Recipients so far. */
  sent: number;
  sentFromUI: Date | null;
  successfullySentMessagesCount: number;
  totalNumberOfRecipients: number;
  progressPersentage: number;
  /** The text in short, for lists. */
  restrictedText: string;
  /** The text is longer than its short form. */
  isExpandable: boolean;
}

/** One group message that went out. */
export interface GroupMessage extends GroupMessageBase {
  calcellationDate: Date | null;
  isCancelled: boolean;
  status: 'queueing' | 'sending' | 'completed' | 'cancelled';
}

export interface ScheduledGroupMessage extends GroupMessageBase {
  mmsAttachments: MediaItem[];
  /** Those that lists show, and how many there are besides. */
  firstAttachments: MediaItem[];
  remainedAttachmentsNum: number;
  nextOccurenceDate: Date | null;
  recurrence: MessageRecurrence | null;
  segmentsPerMessage: number;
  /** Texts for all recipients together. */
  textsCount: number;
}

export interface NewReviewEvent {
  reviewId: number;
  externalId: string;
  platformId: number;
  reviewMessage: string;
  reviewerName: string;
  starRating: number;
  isPositiveRecommendation: boolean;
  platformURL: string;
  replyProfileName: string;
  locationId: LocationId;
  /** As the server writes it. */
  reviewDateUTC: string;
}

export interface PlatformReview {
  isPositive: boolean;
  platform: string;
  platformId: number;
  reviewDateUTC: Date | null;
  score: number;
}

export interface ReviewRequestUpdated {
  reviewRequestId: number;
  locationId: LocationId;
  /** The contact's first answer was positive; none before it. */
  isPositiveRecommendation: boolean | null;
  platformsLeftReview: PlatformReview[];
  clickedLinkDateUTC: Date | null;
  reviewRequestSentDateUTC: Date | null;
  reviewReminderSentDateUTC: Date | null;
}

export interface ContactsBatchUploadCompleted {
  status: 'success' | 'failed' | 'error';
  /** The import's id in its history. */
  importId: number;
}

export interface ContactsExportStateChanged {
  status: 'success' | 'failed';
}

export interface OnboardingStatusChanged {
  /** How far the hosting of the number is. */
  status: string;
  /** The dashboard. */
  identifier: number;
}

export interface ZipWhipFileImported {
  locationId: LocationId;
  blobId: string;
  totalRecords: number;
  currentRecords: number;
  migrationStartedDateTime: string;
  status: 'ready' | 'running' | 'completed' | 'failed' | 'cancelled';
}

/** Either a review of an outside platform was read, or feedback left through the service's own page. */
export interface ReviewRead {
  readReviewId?: number;
  readFeedbackId?: number;
  locationId?: LocationId;
  /** What the dashboard still has. */
  unreadReviewsCount: number;
}

export interface TendlcCompanyStatusChanged {
  companyId: number;
  companyVerificationStatusId: number;
}

export interface FavoriteDashboards {
  dashboardIds: (LocationId | string)[];
}
