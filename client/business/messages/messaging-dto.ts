import type { MessageRecurrenceDto } from '../lookups/lookups-dto';
import type { AttachmentDto } from '../media/media-dto';
import type { MessageDeliveryStatus } from './message-delivery-status';

/** What may go with a text. The mixed initials are the server's. */
export interface MessageRequest {
  MMSMedias: AttachmentDto[];
  /** 0 for no signature. */
  AutoSignatureId: number | null;
  /** Absent to send at once. */
  ScheduleDateTime?: Date | string | null;
  IsGeolocationRequested?: boolean;
  VCardIds?: number[] | null;
  IsRecurring: boolean;
  RecurringMessageSettings: MessageRecurrenceDto | null;
  /** The message's unique identifier. Whatever comes under one a second time is the same message. */
  MessageUid?: string;
}

/** A text to a number. */
export interface SingleMessageRequest extends MessageRequest {
  message: string;
  locationId: number;
  toPhoneNumber: string;
}

/** A text in a conversation. */
export interface ReplyMessageRequest extends MessageRequest {
  message: string;
  locationId: number;
  customerDetailsId: number;
}

export interface MessageSendResultDto {
  messageId: number;
  messageUid: string;
  locationId: number;
  phoneNumber: string;
  message: string;
  contactId: number;
  customerId: number;
  customerDisplayName: string;
  /** Local time, unlike the next one. */
  messageTimestamp: string;
  /** Empty for a message that went out at once. */
  scheduledTimeUtc: string | null;
  senderFirstName: string;
  senderLastName: string;
  senderImageUrl: string;
  status: MessageDeliveryStatus;
  isGeolocationRequest: boolean;
  isRecurring: boolean;
  mediaUrls?: string[];
}

export interface MessageSenderDto {
  firstName: string;
  lastName: string;
  profilePicUrl: string;
}

export interface MessageClickThroughDto {
  messageId: number;
  urls?: MessageClickThroughUrlDto[];
}

export interface MessageClickThroughUrlDto {
  url: string;
  uniqueClicks: number;
  /** A fraction. */
  clickRate: number;
  clicks?: MessageClickThroughUrlClickDto[];
}

export interface MessageClickThroughUrlClickDto {
  ipAddress: string;
  timestampUtc: string;
}
