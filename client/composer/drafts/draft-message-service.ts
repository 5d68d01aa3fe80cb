import { inject, Service } from '@angular/core';
import { MessageRecurrence } from '../../business/lookups/message-recurrence';
import { ComposeMessageService } from '../bus/compose-message-service';
import { DraftStore } from './draft-store';
import type { MessageDraft } from './message-draft';

/** Keeps what one composer holds for the contact that its host names; without a contact it keeps nothing. */
@Service({ autoProvided: false })
export class DraftMessageService {
  private readonly draftStore = inject(DraftStore);
  private readonly bus = inject(ComposeMessageService);
  private customerId?: number;
  /** The composer holds this customer's reply, perhaps newer than the draft. */
  private isTaken = false;

  setCustomerId(customerId: number | undefined): void {
    if (customerId !== this.customerId) this.isTaken = false;
    this.customerId = customerId;
  }

  /** Brings the draft back into the composer, also into one that comes later. */
  reloadDraftMessage(): void {
    if (this.customerId === undefined || this.isTaken) return;
    this.isTaken = true;
    const { message = null, timestamp, isRecurring, recurrence } = this.draftStore.get(this.customerId) ?? {};
    // Also when there is none: otherwise a composer that comes later would take the last contact's text.
    this.bus.setInitialMessage({
      message,
      scheduledDateTime: timestamp,
      isRecurring,
      recurrence: recurrence && Object.assign(new MessageRecurrence(), recurrence),
    });
  }

  setDraftMessage(draft: MessageDraft): void {
    if (this.customerId === undefined) return;
    if (draft.message) this.draftStore.set(this.customerId, draft);
    else this.draftStore.delete(this.customerId);
  }

  clearDraftMessage(): void {
    if (this.customerId !== undefined) this.draftStore.delete(this.customerId);
  }

  /** The composer is empty, or new: the next reload brings the draft back. */
  release(): void {
    this.isTaken = false;
  }
}
