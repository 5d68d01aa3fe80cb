import { DestroyRef, inject, Service, signal } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';

/** Another user counts as writing no longer than this: word of the end may have been lost. */
const longestLock = 600_000;

/** None when it is known that nobody else writes. */
type Writer = { firstName: string; lastName: string } | null;

/**
 * Tells other users whom one composer's user is writing to, until the text or the composer has gone, and tells this
 * user of them.
 */
@Service({ autoProvided: false })
export class ConversationLock {
  private readonly serverEventsService = inject(ServerEventsService);
  private readonly subscriptions = unsubscribeAll();
  private isWriting = false;
  private customerId?: CustomerId;
  private lockedId?: CustomerId;
  private timer?: ReturnType<typeof setTimeout>;

  /** Another user who is writing; empty when it is known that nobody is, and nothing when it is not known. */
  readonly typingUser = signal<string | undefined>(undefined);

  constructor() {
    const { conversationLocked$, conversationUnlocked$ } = this.serverEventsService;
    this.subscriptions['locked'] = conversationLocked$.subscribe((event) => {
      if (event.customerId === this.customerId) this.showWriter(event);
    });
    this.subscriptions['unlocked'] = conversationUnlocked$.subscribe(({ customerId }) => {
      if (customerId === this.customerId) this.showWriter(null);
    });
    // Without the hub nobody can tell when the other one has finished.
    this.subscriptions['hub'] = inject(SignalRService).connectionStatedChanged.subscribe((isConnected) => {
      if (!isConnected) this.showWriter(undefined);
    });
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.timer);
      this.write(false);
    });
  }

  write(isWriting: boolean): void {
    this.isWriting = isWriting;
    this.update();
  }

  /** The text now goes to this conversation; a number without a contact has none. */
  setCustomerId(customerId: CustomerId | undefined): void {
    if (customerId !== this.customerId) this.showWriter(undefined);
    this.customerId = customerId;
    this.update();
  }

  showWriter(writer: Writer | undefined): void {
    clearTimeout(this.timer);
    this.typingUser.set(writer ? `${writer.firstName} ${writer.lastName}` : writer === null ? '' : undefined);
    if (writer) this.timer = setTimeout(() => this.showWriter(null), longestLock);
  }

  private update(): void {
    const wanted = this.isWriting ? this.customerId : undefined;
    if (wanted === this.lockedId) return;
    if (this.lockedId) this.serverEventsService.unlockConversation(this.lockedId);
    if (wanted) this.serverEventsService.lockConversation(wanted);
    this.lockedId = wanted;
  }
}
