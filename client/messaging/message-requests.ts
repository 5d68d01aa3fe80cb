import type { MessageRecurrence } from '../business/messages/message-recurrence';
import type { MediaItem } from '../business/media/media-item';
import type { StoredMessage } from '../composer/messages/unseen-changes';

/** What the dialog for a new message starts with. */
export interface ComposeMessageRequest {
  phoneNumber?: string;
  /** The key of the recipient's conversation. */
  customerId?: CustomerId;
  contactId?: ContactId;
  message?: string;
  /** The place of its draft, which is found when the dialog opens. */
  draftKey?: string;
  /** The message stands in the place of the scheduled one that `uniqueIdentifier` names. */
  editScheduledMessageMode?: boolean;
  uniqueIdentifier?: string;
  /**
   * Asked before that one is replaced: answers how it is named now, and fails when it is gone, or is not what its user
   * has seen.
   */
  checkScheduled?: (written: StoredMessage) => Promise<string>;
  mmsAttachments?: MediaItem[];
  signatureId?: number;
  scheduledDateTime?: Date;
  isRecurring?: boolean;
  recurrence?: MessageRecurrence;
}

/** The message that a quick reply answers, and who wrote it. */
export interface ReplyMessageData {
  customerId: CustomerId;
  contactId: ContactId;
  phoneNumber: string;
  displayName?: string;
  message: string;
  attachments: MediaItem[];
  isSuppressed: boolean;
  optedOutUTC: Date | null;
}

export interface ForwardMessageData {
  messageId: number;
}

export interface RedactMessageData {
  messageId: number;
  isRedacted?: boolean;
}

/** A dialog's answer when its user wants to write to a suppressed contact: whom to open for that. */
export interface UnsuppressAnswer {
  contactId: ContactId;
  locationId: LocationId;
}
