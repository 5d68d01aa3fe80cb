import { DestroyRef, inject, Service, signal } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { ServerEventsService } from '../../session/events/server-events-service';
import { ConversationService } from './conversation-service';

/** Another user counts as writing no longer than this: word of the end may have been lost. */
const longestLock = 600_000;

/** Tells other users when this one writes in the open conversation, and the other way round. */
@Service({ autoProvided: false })
export class ConversationLock {
  private readonly conversationService = inject(ConversationService);
  private readonly serverEventsService = inject(ServerEventsService);
  private readonly subscriptions = unsubscribeAll();

  /** Another user who is writing; empty when it is known that nobody is. */
  readonly typingUser = signal<string | undefined>(undefined);
  private timer?: ReturnType<typeof setTimeout>;
  /** The conversation that this user holds. */
  private lockedCustomerId?: number;

  constructor() {
    const { conversationLocked$, conversationUnlocked$ } = this.serverEventsService;
    this.subscriptions['locked'] = conversationLocked$.subscribe(({ customerId, firstName, lastName }) => {
      if (customerId !== this.conversationService.customerId) return;
      this.setTypingUser(`${firstName} ${lastName}`);
      this.timer = setTimeout(() => this.setTypingUser(''), longestLock);
    });
    this.subscriptions['unlocked'] = conversationUnlocked$.subscribe(({ customerId }) => {
      if (customerId === this.conversationService.customerId) this.setTypingUser('');
    });
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.timer);
      this.unlock();
    });
  }

  lock(): void {
    const { customerId } = this.conversationService;
    if (customerId === undefined || this.lockedCustomerId === customerId) return;
    this.lockedCustomerId = customerId;
    this.serverEventsService.lockConversation(customerId);
  }

  unlock(): void {
    if (this.lockedCustomerId !== undefined) this.serverEventsService.unlockConversation(this.lockedCustomerId);
    this.lockedCustomerId = undefined;
  }

  private setTypingUser(name: string): void {
    clearTimeout(this.timer);
    this.typingUser.set(name);
  }
}
