import type { MessageRecurrence } from '../../../core/lookups/message-recurrence';

/** A reply that has not been sent. */
export interface MessageDraft {
  /** With its tokens; null once the user has emptied it. */
  message: string | null;
  timestamp?: Date;
  isRecurring?: boolean;
  recurrence?: MessageRecurrence;
  /** It was on its way when the user left it; the text is only needed again if that fails. */
  isBeingSent?: boolean;
}
