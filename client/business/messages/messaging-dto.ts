import type { AttachmentDto } from '../media/media-dto';
import type { MessageDeliveryStatus } from './message-delivery-status';
import type { MessageRepeatMode, MonthDayMode, RepeatStopMode } from './repeat-modes';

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
  locationId: LocationId;
  toPhoneNumber: string;
}

/** A text in a conversation. */
export interface ReplyMessageRequest extends MessageRequest {
  message: string;
  locationId: LocationId;
  customerDetailsId: CustomerId;
}

export interface MessageSendResultDto {
  messageId: number;
  messageUid: string;
  locationId: LocationId;
  phoneNumber: string;
  message: string;
  contactId: ContactId;
  customerId: CustomerId;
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

export interface MessageTagDto {
  id: number;
  locationId: LocationId;
  name: string;
  sortKey: number;
}

/** A recurrence in answers whose names begin with a small letter; the fields are those of `MessageRecurrence`. */
export interface MessageRecurrenceDtoVm {
  repeatMode: MessageRepeatMode;
  repeatInDays: number;
  repeatInWeeks: number;
  repeatInWeekdaysMask: number;
  repeatInMonths: number;
  repeatInMonthsMode: MonthDayMode;
  repeatInMonthsKind: number;
  repeatInYears: number;
  repeatStopMode: RepeatStopMode;
  /** Local time. */
  repeatStopDate: string | null;
  repeatStopAfter: number;
}

export type MessageRecurrenceDto = {
  [Field in keyof MessageRecurrenceDtoVm as Capitalize<Field>]: MessageRecurrenceDtoVm[Field];
};
