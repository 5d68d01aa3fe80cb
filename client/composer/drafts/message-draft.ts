import type { MessageRecurrence } from '../../business/messages/message-recurrence';
import type { SentPart } from '../sending/sent-part';

/** A message that its user has not sent, or of which it is not known whether it has gone out. */
export interface MessageDraft {
  /** With its tokens; null once the user has emptied it. */
  message: string | null;
  timestamp?: Date;
  isRecurring?: boolean;
  recurrence?: MessageRecurrence;
  /** What the server was given of it. */
  sent?: SentPart;
  /** Of a new message; a reply belongs to its conversation. */
  recipient?: DraftRecipient;
}

export interface DraftRecipient {
  phoneNumber: string;
  customerId?: number;
  contactId?: number;
}
