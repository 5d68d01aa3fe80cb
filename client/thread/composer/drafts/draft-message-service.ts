import { Service } from '@angular/core';
import type { MessageRecurrence } from '../../../core/lookups/message-recurrence';

/** A reply that has not been sent. */
export interface MessageDraft {
  /** With its tokens; null once the user has emptied it. */
  message: string | null;
  timestamp?: Date;
  isRecurring?: boolean;
  recurrence?: MessageRecurrence;
}

/** Keeps what one composer holds for the contact that its host names. */
@Service({ autoProvided: false })
export class DraftMessageService {
  setCustomerId(_customerId: number): void {}

  reloadDraftMessage(): void {}

  setDraftMessage(_draft: MessageDraft): void {}

  clearDraftMessage(): void {}
}
