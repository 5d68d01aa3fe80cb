import type { MessageRecurrence } from '../../business/messages/message-recurrence';
import type { MediaItem } from '../../business/media/media-item';
import type { QueueMessage } from '../queue-message';

export interface QueuePage {
  data: QueueMessage[];
  /** The conversations that match the filter. */
  totalCount: number;
  pageSize: number;
}

export interface AdvancedSearchRequest {
  userName: string | null;
  contactName: string | null;
  phoneNumber: string | null;
  keywords: string | null;
  /** Both days are included. */
  startDate: Date;
  endDate: Date;
  includeArchived: boolean;
}

export interface AdvancedSearchHit {
  customerId: CustomerId;
  displayName: string;
  phoneNumber: string;
  messageTimestampUTC: Date | null;
  message: string;
}

export interface AdvancedSearchResult {
  data: AdvancedSearchHit[];
  totalCount: number;
  pageSize: number;
  /** Counted from 0. */
  pageNum: number;
}

/** A message that waits for its time, as a row of its list. */
export interface ScheduledMessage {
  messageUniqueIdentifier: string;
  customerId: CustomerId;
  displayName: string;
  phoneNumber: string;
  /** When it goes out. */
  messageTimestamp: Date | null;
  /** With its tokens. */
  message: string;
  mmsAttachments: MediaItem[];
  signatureId: number;
  recurrence: MessageRecurrence | null;
  responseByUserName: string;
  /** The counter of its texts. */
  hint: string;
  isSent: boolean;
}
