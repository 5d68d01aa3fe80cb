import { DestroyRef, inject, Service } from '@angular/core';
import { ServerEventsService } from '../../session/events/server-events-service';

/** Tells other users whom a dialog's user is writing to, until the text or the dialog has gone. */
@Service({ autoProvided: false })
export class ConversationLock {
  private readonly serverEventsService = inject(ServerEventsService);
  private isWriting = false;
  private customerId?: number;
  private lockedId?: number;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.write(false));
  }

  write(isWriting: boolean): void {
    this.isWriting = isWriting;
    this.update();
  }

  /** The text now goes to this conversation; a number without a contact has none. */
  setCustomerId(customerId: number | undefined): void {
    this.customerId = customerId;
    this.update();
  }

  private update(): void {
    const wanted = this.isWriting ? this.customerId : undefined;
    if (wanted === this.lockedId) return;
    if (this.lockedId) this.serverEventsService.unlockConversation(this.lockedId);
    if (wanted) this.serverEventsService.lockConversation(wanted);
    this.lockedId = wanted;
  }
}
