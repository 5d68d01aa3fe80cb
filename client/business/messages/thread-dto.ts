import type { ContactTagDto } from '../contacts/contact-dto';
import type { MessageDeliveryStatus } from './message-delivery-status';
import type { MessageSenderDto } from './messaging-dto';

/** One page of a conversation, the newest message first. */
export interface ThreadDataDto {
  contact: ThreadContactDto;
  messages: ThreadMessageDto[];
  /** The conversation's dashboard. */
  locationId: LocationId;
  pageCount: number;
  /** Counted from 0. */
  currentPage: number;
  pageSize: number;
  totalCount: number;
}

export interface ThreadContactDto {
  id: ContactId;
  customerDetailsId: CustomerId;
  displayName: string;
  isResolved: boolean;
  isSuppressed: boolean;
  /** In UTC, like every date-time of these records. */
  optedOutUTC: string | null;
  phoneNumber: string;
  tags: ContactTagDto[];
  lastResolvedByUserId?: number;
  lastResolvedByUserName?: string;
  lastResolvedUtc: string | null;
  /** Another user who is writing to the contact; not every server tells it. */
  lockedBy?: { firstName: string; lastName: string } | null;
}

export interface ThreadMessageDto {
  messageId: number;
  messageUniqueIdentifier: string;
  /** "R" received from the contact, "S" sent by the business. */
  messageDirection: 'R' | 'S';
  message: string;
  /** For a scheduled message the time at which it will go out. */
  messageTimestampUTC: string;
  deliveryStatus: MessageDeliveryStatus;
  deliveryError: string | null;
  elapsedTime?: string;
  isScheduled: boolean;
  isRecurring: boolean;
  isGeolocationRequest: boolean;
  latitude: number | null;
  longitude: number | null;
  /** Addresses. */
  mmsAttachments: string[];
  sender?: MessageSenderDto;
  redaction?: MessageRedactionDto;
}

export interface MessageRedactionDto {
  redactedByUserId: number;
  redactedByUserName: string;
  redactedDateUtc: string;
}
