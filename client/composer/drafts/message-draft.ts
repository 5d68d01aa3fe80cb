import type { UploadedMedia } from '../../business/media/media-item';
import type { MessageRecurrence } from '../../business/messages/message-recurrence';
import type { SentPart } from '../sending/sent-part';

/** A message that its user has not sent, or of which it is not known whether it has gone out. */
export interface MessageDraft {
  /** With its tokens; null once the user has emptied it. */
  message: string | null;
  /** Without an address as long as they are on their way. */
  attachments?: UploadedMedia[];
  timestamp?: Date;
  isRecurring?: boolean;
  recurrence?: MessageRecurrence;
  /** What the server was given of it. */
  parts?: SentPart[];
  /** Of a new message; a reply belongs to its conversation. */
  recipient?: DraftRecipient;
}

export interface DraftRecipient {
  /** The dashboard from which they were to be texted. */
  locationId?: LocationId;
  phoneNumber: string;
  customerId?: CustomerId;
  contactId?: ContactId;
}
