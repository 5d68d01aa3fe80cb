import type { ContactTagDto } from '../../business/contacts/contact-dto';
import type { MessageRecurrenceDtoVm, MessageSenderDto, MessageTagDto } from '../../business/messages/messaging-dto';
import type { PageDto } from '../../business/lookups/lookups-dto';
import type { AttachmentDto } from '../../business/media/media-dto';
import type { MessageDeliveryStatus } from '../../business/messages/message-delivery-status';

/** One page of the queue, with the size that the server has applied. */
export interface QueuePageDto extends PageDto<QueueMessageDto> {
  pageSize: number;
}

/** A conversation with its latest message. */
export interface QueueMessageDto {
  messageId: number;
  /** "R" received from the contact, "S" sent by the business. */
  messageDirection: 'R' | 'S';
  message: string;
  messageTimestampUTC: string;
  deliveryStatus: MessageDeliveryStatus;
  deliveryError: string | null;
  customerId: CustomerId;
  contactId: ContactId;
  displayName: string;
  phoneNumber: string;
  contactTags: ContactTagDto[];
  /** Addresses. */
  mmsAttachments: string[];
  messageTags: MessageTagDto[];
  isResolved: boolean;
  lastResolvedByUserId: number | null;
  lastResolvedByUserName: string | null;
  lastResolvedUtc: string | null;
  isSuppressed: boolean;
  optedOutUTC: string | null;
  latitude: number | null;
  longitude: number | null;
  isGeolocationRequest?: boolean;
  sender: MessageSenderDto | null;
  /** Another user who is writing to the contact; not every server tells it. */
  lockedBy?: { firstName: string; lastName: string } | null;
}

export interface AdvancedSearchRequestDto {
  locationId: LocationId;
  /** Counted from 0. */
  pageNumber: number;
  pageSize: number;
  userName: string | null;
  contactName: string | null;
  phoneNumber: string | null;
  keywords: string | null;
  /** Whole days, both included, as the searching user reads them. */
  startDate: string;
  endDate: string;
  includeArchived: boolean;
}

export interface AdvancedSearchPageDto extends PageDto<AdvancedSearchHitDto> {
  pageNum: number;
  pageSize: number;
}

export interface AdvancedSearchHitDto {
  customerId: CustomerId;
  displayName: string;
  phoneNumber: string;
  messageTimestampUTC: string;
  message: string;
}

export interface ScheduledMessageDto {
  messageUniqueIdentifier: string;
  customerId: CustomerId;
  contactId: ContactId;
  displayName: string;
  phoneNumber: string;
  /** When it goes out, or goes out next. */
  messageTimestampUTC: string;
  /** With its tokens. */
  message: string;
  mmsAttachments: AttachmentDto[];
  signatureId: number;
  recurrence: MessageRecurrenceDtoVm | null;
  responseByUserName: string;
}
