/*
 * These types describe what the client and the server exchange about group messages: pages of sent
 * and scheduled ones, the details of one, its recipients and excluded recipients, an uploaded
 * merge sheet, and the two requests that send. Nothing here runs. The map service beside them
 * renames the fields into client records, turns date strings into dates and fills in lists that
 * are absent, so a field changed here has to be changed there as well.
 */
import type { ContactLookupDto, LocationGroupDto } from '../../business/contacts/contact-dto';
import type {
  GroupMessageExcludedReason,
  GroupMessageItem,
  MergeDataErrorType,
} from '../../business/group-messages/group-message-records';
import type { AttachmentDto } from '../../business/media/media-dto';
import type {
  MessageClickThroughDto,
  MessageRecurrenceDto,
  MessageRecurrenceDtoVm,
} from '../../business/messages/messaging-dto';
import type { MergeFieldMissingBehavior } from '../../composer/fields/merge-field-item';
import type { GroupMessageDto, ScheduledGroupMessageDto } from '../../session/events/server-event-dto';

// Their initials are mixed as the server's are.

export interface GroupMessagesPageDto<T = GroupMessageDto> {
  /**
   * The mapper reads an absent list as an empty page.
   */
  GroupMessageBriefs: T[];
  /** Counts from 1. */
  CurrentPage: number;
  ItemsPerPage: number;
  TotalCount: number;
}

export type ScheduledGroupMessagesPageDto = GroupMessagesPageDto<ScheduledGroupMessageDto>;

export interface ScheduledGroupMessageDetailDto {
  id: number;
  message: string;
  /** Of a custom merge message, all in its sheet. */
  individualRecipients: ContactLookupDto[];
  groups: LocationGroupDto[];
  signatureId: number | null;
  attachments: AttachmentDto[];
  /** UTC. */
  scheduleDateTime: string | null;
  toEligibleContacts: boolean;
  eligibleContactsCount: number;
  isMergeMessage: boolean;
  recipientsListId: string | null;
  excludedPhoneNumbers: string[];
  mergeFields: { fieldName: string; averageLength: number }[];
  isRecurring: boolean;
  recurringMessageSettings: MessageRecurrenceDtoVm | null;
}

export interface GroupMessageDetailsDto {
  Id: number;
  LocationId: LocationId;
  MessageText: string;
  IsCancelled: boolean;
  /** UTC, as are the others but `CompletedDate`. */
  CalcellationDate: string | null;
  CompletedDate: string | null;
  ScheduledDate: string | null;
  SentFromUI: string | null;
  SenderFirstName: string;
  SenderLastName: string;
  MessagesDelivered: number;
  MessagesSent: number;
  MessagesErrored: number;
  TotalOptsOut: number;
  /**
   * The mapper adds the two excluded counts to this number to get the contacts to process, so it
   * counts on their not being included here.
   */
  TotalRecipients: number;
  TotalResponsesReceived: number;
  TotalLinkClicks: number;
  TotalExcludedByStatus: number;
  TotalExcludedByMissingMergeFields: number;
  TotalProcessed: number;
  MessageClickThrough: MessageClickThroughDto | null;
}

export interface CollectionDto<T> {
  collection: T[];
  count: number;
}

/**
 * Derived from the client's record by capitalizing the first letter of each field, so `sentDate`
 * is read as `SentDate`. A field added to `GroupMessageItem` is thereby expected of the server
 * too. Only the date differs in type, since it arrives as a string.
 */
export type GroupMessageItemDto = {
  [Field in keyof GroupMessageItem as Capitalize<Field>]: Field extends 'sentDate'
    ? string | null
    : GroupMessageItem[Field];
};

export interface GroupMessageExcludedRecipientDto {
  Id: number;
  GroupMessageId: number;
  ContactId: ContactId;
  CustomerDetailsId: CustomerId;
  PhoneNumber: string;
  DisplayName: string;
  Reason: GroupMessageExcludedReason;
}

export interface GroupMessageMergeFieldDto {
  id: number | string;
  /** The field's token, as it stands in the text. */
  wrappedId: string;
  missingBehavior: MergeFieldMissingBehavior;
  replacementText?: string;
}

/** A new group message, or what takes the place of a scheduled one. */
interface SendGroupMessageBase {
  Message: string;
  LocationId: LocationId;
  ExcludedPhoneNumbers: string[];
  AutosignatureId: number | null;
  Attachments: AttachmentDto[] | null;
  /** Null to send at once. */
  ScheduleDateTime: string | null;
  GroupMessageMergeFields: GroupMessageMergeFieldDto[];
  RecurringMessageSettings: MessageRecurrenceDto | null;
  /**
   * The mapper sets this from the same recurrence as `RecurringMessageSettings`, which keeps the
   * two in agreement.
   */
  IsRecurring: boolean;
  /** Whatever comes under one a second time is the same message. */
  MessageUid: string;
}

export interface SendGroupMessageDto extends SendGroupMessageBase {
  /**
   * Holds only IDs above zero, as the mapper drops the others.
   */
  GroupIds: number[];
  /**
   * Recipients picked one by one, reduced to their numbers.
   */
  GroupMessageItems: { PhoneNumber: string }[];
  ToEligibleContacts: boolean;
}

/** Its recipients are those of an uploaded sheet. */
export interface SendGroupMergeMessageDto extends SendGroupMessageBase {
  RecipientsListId: string;
}

export interface UploadedMergeDataDto {
  Id: string;
  IsSuccessfull: boolean;
  MergeFields: { FieldName: string; AverageLength: number }[];
  Recipients: string[];
  Errors: { Message: string; ErrorType: MergeDataErrorType }[];
}
