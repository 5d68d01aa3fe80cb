import type { MediaItem } from '../media/media-item';
import type { MessageRecurrence } from '../messages/message-recurrence';
import type { MessageClickThrough } from '../messages/messaging-records';
import type { ContactGroup } from '../contacts/contact-group';
import type { ContactLookup } from '../contacts/contact-lookup';

/** Why somebody was left out of a group message. */
export const GroupMessageExcludedReason = { MissingMergeField: 1, OptedOut: 2, Suppressed: 3, Archived: 4 } as const;
export type GroupMessageExcludedReason = (typeof GroupMessageExcludedReason)[keyof typeof GroupMessageExcludedReason];

/** Recipients by what they did with a group message. */
export const GroupMessageRecipientFilter = { Respond: 1, NotRespond: 2, NotClick: 3 } as const;
export type GroupMessageRecipientFilter =
  (typeof GroupMessageRecipientFilter)[keyof typeof GroupMessageRecipientFilter];

export const MergeDataErrorType = { Failure: 0, InvalidPhoneNumber: 1, MissingMergeFieldValue: 2 } as const;
export type MergeDataErrorType = (typeof MergeDataErrorType)[keyof typeof MergeDataErrorType];

/** A column of an uploaded sheet, whose name in brackets stands for its values in a text. */
export interface MergeDataField {
  fieldName: string;
  /** What its chips say instead. */
  caption?: string;
  /** The average length of the column's values. */
  averageLength: number;
}

export interface MergeError {
  message: string;
  errorType: MergeDataErrorType;
}

/** What the server found in an uploaded sheet. */
export interface UploadedMergeData {
  id: string;
  isSuccessfull: boolean;
  mergeFields: MergeDataField[];
  /** Telephone numbers. */
  recipients: string[];
  errors: MergeError[];
  failureErrors: MergeError[];
  phoneErrors: MergeError[];
  fieldErrors: MergeError[];
}

/** A scheduled group message as it is opened for editing. */
export interface ScheduledGroupMessageDetail {
  id: number;
  message: string;
  /** Of a custom merge message, all in its sheet. */
  individualRecipients: ContactLookup[];
  /** With the number of their members. */
  groups: ContactGroup[];
  signatureId: number | null;
  mmsAttachments: MediaItem[];
  scheduleDateTime: Date | null;
  toEligibleContacts: boolean;
  eligibleContactsCount: number;
  isMergeMessage: boolean;
  /** The stored sheet of a custom merge message. */
  recipientsListId: string | null;
  excludedPhoneNumbers: string[];
  mergeFields: MergeDataField[];
  isRecurring: boolean;
  recurrence: MessageRecurrence | null;
}

/** One sent group message with its figures. */
export interface GroupMessageDetails {
  id: number;
  locationId: LocationId;
  messageText: string;
  isCancelled: boolean;
  calcellationDate: Date | null;
  completedDate: Date | null;
  scheduledDate: Date | null;
  sentFromUI: Date | null;
  senderFirstName: string;
  senderLastName: string;
  messagesDelivered: number;
  messagesSent: number;
  messagesErrored: number;
  totalOptsOut: number;
  totalRecipients: number;
  totalResponsesReceived: number;
  totalLinkClicks: number;
  totalExcludedByStatus: number;
  totalExcludedByMissingMergeFields: number;
  contactsExcluded: number;
  totalContactsToProcess: number;
  totalProcessed: number;
  messageClickThrough: MessageClickThrough | null;
  // In percent, not rounded.
  sentPercentage: number;
  deliveredPercentage: number;
  processedPercentage: number;
  conversionPercentage: number;
}

/** One recipient of a sent group message. */
export interface GroupMessageItem {
  id: number;
  groupMessageId: number;
  customerDetailsId: CustomerId;
  customerEmail: string | null;
  customerEnteredPhoneNumber: string | null;
  phoneNumber: string;
  recipientFriendlyName: string;
  isCustomerDetailsArchived: boolean;
  isSent: boolean;
  sentDate: Date | null;
  sentMessageId: number | null;
  deliveryStatus: 'sent' | 'delivered' | 'undelivered' | 'error' | null;
  deliveryErrorCode: string | null;
  /** The text that this recipient got in place of the common one. */
  overridingMessage: string | null;
  baseVCardsRetrieveUrl: string | null;
  totalClicks: number;
}

/** Somebody whom a group message left out. */
export interface GroupMessageExcludedRecipient {
  id: number;
  groupMessageId: number;
  contactId: ContactId;
  customerDetailsId: CustomerId;
  phoneNumber: string;
  displayName: string;
  reason: GroupMessageExcludedReason;
  /** None for a reason that is not known here. */
  reasonDesc: string | undefined;
}
