import type { MessageRecurrence } from '../../business/lookups/message-recurrence';

/** A reply that has not been sent. */
export interface MessageDraft {
  /** With its tokens; null once the user has emptied it. */
  message: string | null;
  timestamp?: Date;
  isRecurring?: boolean;
  recurrence?: MessageRecurrence;
  /** It was on its way when the user left it: once it has been sent, only what was typed since is left of it. */
  typedSince?: string;
}
