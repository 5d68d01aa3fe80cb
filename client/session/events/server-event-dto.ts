/*
 * Types alone, with no code at run time: they describe the raw shape of hub records before
 * ServerEventsMapService renames their fields and parses their date strings. A broadcast message
 * extends the plain message record, and both kinds of group message share one base, so the mapper
 * can fill the common part once. MessageServerEvent also serves the other way, when the mapper
 * builds one to tell other users of changed tags.
 */
import type { MessageRecurrenceDto } from '../../business/messages/messaging-dto';
import type { AttachmentDto } from '../../business/media/media-dto';
import type { MessageDeliveryStatus } from '../../business/messages/message-delivery-status';

// The records that the hub pushes, with the server's names. Date-times of names in "UTC" are UTC, the others local.

type Maybe<T> = T | null | undefined;

export interface MessageTagEvent {
  Id: number;
  LocationId: LocationId;
  Name: string;
  SortKey: number;
}

export interface ContactTagEvent {
  Id: number;
  Tag: string;
  TagColor: string;
}

export interface MessageServerEvent {
  Id: number;
  /** "R" received from the contact, "S" sent by the business. */
  MessageDirection: 'R' | 'S';
  LocationId: LocationId;
  ResponseByUserName?: Maybe<string>;
  ResponseByUserId?: Maybe<number>;
  /**
   * Can be read only together with LocationId, whose clock it follows, and IsScheduled, which
   * decides between the mapper's parse and parseRecent.
   */
  MessageTimestamp: Maybe<string>;
  CustomerDisplayName?: Maybe<string>;
  CustomerId: CustomerId;
  IsResolved: boolean;
  Body: string;
  Status: MessageDeliveryStatus;
  DeliveryErrorCode?: Maybe<string>;
  IsScheduled?: boolean;
  IsSuppressed: boolean;
  OptedOutUTC?: Maybe<string>;
  MessageUniqueIdentifier?: string;
  /**
   * An empty string counts as no number here, just like null: the mapper then takes
   * EnteredPhoneNumber.
   */
  CustomerPhoneNumber?: Maybe<string>;
  EnteredPhoneNumber?: Maybe<string>;
  Tags?: Maybe<MessageTagEvent[]>;
}

export interface BroadcastMessageServerEvent extends MessageServerEvent {
  SenderFirstName?: Maybe<string>;
  SenderLastName?: Maybe<string>;
  SenderProfilePicUrl?: Maybe<string>;
  ContactId: ContactId;
  ContactTags?: Maybe<ContactTagEvent[]>;
  MediaUrls?: Maybe<string[]>;
  /**
   * The mapper flattens this into latitude and longitude, both undefined when it is absent.
   */
  Geocoordinates?: Maybe<{ Latitude: number; Longitude: number }>;
  /** The contact is asked for a location; not every server tells it. */
  IsGeolocationRequest?: boolean;
  LastResolvedUTC?: Maybe<string>;
  LastResolvedByUserName?: Maybe<string>;
  LastResolvedByUserId?: Maybe<number>;
  AutorespondedToMessageId?: Maybe<number>;
}

export interface ContactResolvedServerEvent {
  ContactId: ContactId;
  /**
   * Becomes customerId in the client's record, the same key that messages and locks carry as
   * CustomerId.
   */
  CustomerDetailsId: CustomerId;
  IsResolved: boolean;
  ResolveTimeUTC: Maybe<string>;
  ResolveUserId: number;
  ResolveUserName: string;
}

export interface ConversationLockServerEvent {
  CustomerId: CustomerId;
  FirstName: string;
  LastName: string;
}

/** What group messages that went out and scheduled ones have in common. */
export interface GroupMessageBaseDto {
  FirstMessageSentDate: Maybe<string>;
  Id: number;
  LocationId: LocationId;
  MessageText: string;
  /** UTC. */
  ScheduledDate: Maybe<string>;
  SenderFirstName: string;
  SenderLastName: string;
  Sent: number;
  /**
   * A date-time in spite of its name, read by the clock of the dashboard in LocationId.
   */
  SentFromUI: Maybe<string>;
  SuccessfullySentMessagesCount: number;
  TotalNumberOfRecipients: number;
}

export interface GroupMessageDto extends GroupMessageBaseDto {
  /**
   * Read as UTC although the name does not say so, unlike SentFromUI and FirstMessageSentDate.
   */
  CalcellationDate: Maybe<string>;
  IsCancelled: boolean;
}

export interface ScheduledGroupMessageDto extends GroupMessageBaseDto {
  Attachments?: Maybe<AttachmentDto[]>;
  /** UTC. */
  NextOccurenceDate?: Maybe<string>;
  RecurringMessageSettings?: Maybe<MessageRecurrenceDto>;
}

export interface ZipwhipMigratedServerEvent {
  /**
   * Starts with a small letter, unlike the other fields of this record; the mapper reads exactly
   * this spelling.
   */
  locationId: LocationId;
  Contacts: number;
  /**
   * When a total is absent, the list of migrated kinds shows 0 for it.
   */
  TotalContacts?: number;
  Groups: number;
  TotalGroups?: number;
  Conversations: number;
  TotalConversations?: number;
  OptOutAndBlockedContacts: number;
  TotalOptOutAndBlockedContacts?: number;
  Users: number;
  TotalUsers?: number;
  Templates: number;
  TotalTemplates?: number;
}

export interface NewReviewServerEvent {
  ReviewId: number;
  ExternalId: string;
  PlatformId: number;
  ReviewMessage: string;
  ReviewerName: string;
  StarRating: number;
  IsPositiveRecommendation: boolean;
  PlatformURL: string;
  ReplyProfileName: string;
  LocationId: LocationId;
  /**
   * Handed on as a string, whereas the date of a PlatformReviewDto is parsed into a Date.
   */
  ReviewDateUTC: string;
}

export interface PlatformReviewDto {
  IsPositive: boolean;
  Platform: string;
  PlatformId: number;
  ReviewDateUTC: Maybe<string>;
  Score: number;
}

export interface ReviewRequestUpdatedServerEvent {
  ReviewRequestId: number;
  LocationId: LocationId;
  /** None before the contact has answered. */
  IsPositiveRecommendation: Maybe<boolean>;
  ReviewsPlatformReviewDTO?: Maybe<PlatformReviewDto[]>;
  ClickedLinkDateUTC?: Maybe<string>;
  ReviewRequestSentDateUTC?: Maybe<string>;
  ReviewReminderSentDateUTC?: Maybe<string>;
}
