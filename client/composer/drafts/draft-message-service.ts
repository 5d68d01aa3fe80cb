import { inject, Service } from '@angular/core';
import { filter, map } from 'rxjs';
import { MessageRecurrence } from '../../business/messages/message-recurrence';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { DraftKey } from './draft-store';
import { DraftStore } from './draft-store';
import type { DraftRecipient, MessageDraft } from './message-draft';

/** Keeps what one composer holds under the key that its host names; without one it keeps nothing. */
@Service({ autoProvided: false })
export class DraftMessageService {
  private readonly draftStore = inject(DraftStore);
  private readonly bus = inject(ComposeMessageService);
  private key?: DraftKey;
  private recipient?: DraftRecipient;
  /** The composer holds this draft, perhaps in a newer form. */
  private isTaken = false;

  /** Word that the server has a part of the draft, whoever has sent it. */
  readonly sent$ = this.draftStore.sent$.pipe(
    filter(({ key }) => key === String(this.key)),
    map(({ part }) => part),
  );

  /** For replies in this contact's conversation. */
  setCustomerId(customerId: number | undefined): void {
    this.setKey(customerId);
  }

  /** For a message outside a conversation. Gives the one that was left there. */
  setNewMessage(name: string): MessageDraft | undefined {
    this.setKey(`new:${name}`);
    this.recipient = this.draft?.recipient;
    return this.draft;
  }

  setRecipient(recipient: DraftRecipient): void {
    this.recipient = recipient;
    const { draft } = this;
    if (draft) this.setDraftMessage(draft);
  }

  /** Brings the draft back into the composer, also into one that comes later. */
  reloadDraftMessage(): void {
    if (this.key === undefined || this.isTaken) return;
    this.isTaken = true;
    const { message = null, timestamp, isRecurring, recurrence, sent } = this.draft ?? {};
    // Also when there is none: otherwise a composer that comes later would take the last contact's text.
    this.bus.setInitialMessage({
      message,
      scheduledDateTime: timestamp,
      isRecurring,
      recurrence: recurrence && Object.assign(new MessageRecurrence(), recurrence),
      sent,
    });
  }

  setDraftMessage(draft: MessageDraft): void {
    if (this.key === undefined) return;
    if (draft.message) this.draftStore.set(this.key, { ...draft, recipient: this.recipient });
    else this.draftStore.delete(this.key);
  }

  clearDraftMessage(): void {
    if (this.key !== undefined) this.draftStore.delete(this.key);
  }

  /** The composer is empty, or new: the next reload brings the draft back. */
  release(): void {
    this.isTaken = false;
  }

  private get draft(): MessageDraft | undefined {
    return this.key === undefined ? undefined : this.draftStore.get(this.key);
  }

  private setKey(key: DraftKey | undefined): void {
    if (key !== this.key) this.isTaken = false;
    this.key = key;
  }
}
