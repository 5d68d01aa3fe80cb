import { DestroyRef, inject, Service } from '@angular/core';
import { filter, map, Subject, tap } from 'rxjs';
import type { UploadedMedia } from '../../business/media/media-item';
import { MessageRecurrence } from '../../business/messages/message-recurrence';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ComposeInitialMessage } from '../bus/compose-records';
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
  /** The composer holds this draft. */
  private isTaken = false;
  /** The draft as the composer knows it. */
  private known?: string;
  /** What was there before the composer's user changed it. */
  private before?: { draft?: MessageDraft };

  /** The draft has changed in another tab, or has got a file that was still on its way when it was left. */
  readonly changed$ = new Subject<MessageDraft | undefined>();
  /** Word that the server has a part of the draft, whoever has sent it. */
  readonly sent$ = this.draftStore.sent$.pipe(
    filter(({ key }) => key === String(this.key)),
    tap(() => this.know()),
    map(({ part }) => part),
  );

  constructor() {
    const changes = this.draftStore.changed$.subscribe(() => {
      if (!this.isTaken || this.known === JSON.stringify(this.draft)) return;
      this.know();
      this.changed$.next(this.draft);
    });
    inject(DestroyRef).onDestroy(() => changes.unsubscribe());
  }

  /** For replies in this contact's conversation. */
  setCustomerId(customerId: CustomerId | undefined): void {
    this.setKey(customerId);
  }

  /** For a message outside a conversation, whose place the store has given. Gives the one that was left there. */
  setNewMessage(key: string): MessageDraft | undefined {
    this.setKey(key);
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
    this.know();
    // Also when there is none: otherwise a composer that comes later would take the last contact's text.
    this.bus.setInitialMessage({ ...asMessage(this.draft), isDraft: true });
  }

  setDraftMessage(draft: MessageDraft): void {
    const isEmpty = !draft.message?.trim() && !draft.attachments?.length;
    const kept = isEmpty ? undefined : { ...draft, recipient: this.recipient };
    if (this.known === JSON.stringify(kept)) return;
    this.before ??= { draft: this.draft };
    this.store(kept);
  }

  /** The composer closes, and what it still wants to keep goes, too. */
  clearDraftMessage(): void {
    this.store(undefined);
    this.key = undefined;
  }

  /** The same, but what was there before its user changed it comes back. */
  discardChanges(): void {
    if (this.before) this.store(this.before.draft);
    this.key = undefined;
  }

  /** Keeps a file that has arrived after its composer was left. False when the draft does not wait for it any more. */
  addFile(file: UploadedMedia): boolean {
    const { draft } = this;
    const attachments = draft?.attachments ?? [];
    const at = attachments.findIndex(({ url, filename }) => !url && filename === file.filename);
    if (!draft || at < 0) return false;
    this.draftStore.set(this.key!, { ...draft, attachments: attachments.with(at, file) });
    return true;
  }

  /** The composer is empty, or new: the next reload brings the draft back. */
  release(): void {
    this.isTaken = false;
  }

  /** Whether the composer's user has changed it. */
  get isChanged(): boolean {
    return this.before !== undefined;
  }

  private get draft(): MessageDraft | undefined {
    return this.key === undefined ? undefined : this.draftStore.get(this.key);
  }

  private setKey(key: DraftKey | undefined): void {
    if (key !== this.key) this.isTaken = false;
    this.key = key;
  }

  private store(draft: MessageDraft | undefined): void {
    if (this.key === undefined) return;
    this.known = JSON.stringify(draft);
    this.draftStore.set(this.key, draft);
  }

  /** Whatever was here before has gone by now. */
  private know(): void {
    this.known = JSON.stringify(this.draft);
    this.before = undefined;
  }
}

/** A draft as a composer takes it. */
export function asMessage(draft: MessageDraft | undefined): ComposeInitialMessage {
  const { message = null, attachments, timestamp, isRecurring, recurrence, parts } = draft ?? {};
  return {
    message,
    mmsAttachments: attachments,
    scheduledDateTime: timestamp,
    isRecurring,
    recurrence: recurrence && new MessageRecurrence(recurrence),
    parts,
  };
}
