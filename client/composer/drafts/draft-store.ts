import { DOCUMENT, inject, Service } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, merge } from 'rxjs';
import { AppBusService } from '../../session/bus/app-bus-service';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import type { MessageDraft } from './message-draft';

const KEY = 'vlmMessageDrafts';

interface KeptDrafts {
  userId?: number;
  drafts: [customerId: number, draft: MessageDraft][];
}

/**
 * The unsent replies of the signed-in user, by customer id. They live in memory. Over a reload they lie in the window's
 * own storage, which is emptied as soon as the page is back: the next user must not find them.
 */
@Service()
export class DraftStore {
  private readonly window = inject(DOCUMENT).defaultView as Window;
  private userId?: number;
  private readonly drafts = new Map<number, MessageDraft>();

  constructor() {
    this.takeBack();
    const { onPermissions$, onLogout$, onNotLogged$ } = inject(AppBusService);
    onPermissions$.subscribe(({ userId }) => {
      if (this.userId !== userId) this.drafts.clear();
      this.userId = userId;
    });
    merge(onLogout$, onNotLogged$).subscribe(() => this.drafts.clear());
    inject(MessagingEventsService).subscribeMessageSent(({ customerId }) => {
      const message = this.drafts.get(customerId)?.typedSince;
      if (message) this.drafts.set(customerId, { message });
      else if (message !== undefined) this.drafts.delete(customerId);
    });
    fromEvent(this.window, 'pagehide')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.handOver());
    // The browser may bring the page back as it was.
    fromEvent(this.window, 'pageshow')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.useStorage((storage) => storage.removeItem(KEY)));
  }

  get(customerId: number): MessageDraft | undefined {
    return this.drafts.get(customerId);
  }

  set(customerId: number, draft: MessageDraft): void {
    this.drafts.set(customerId, draft);
  }

  delete(customerId: number): void {
    this.drafts.delete(customerId);
  }

  private handOver(): void {
    if (!this.drafts.size) return;
    const kept: KeptDrafts = { userId: this.userId, drafts: [...this.drafts] };
    this.useStorage((storage) => storage.setItem(KEY, JSON.stringify(kept)));
  }

  private takeBack(): void {
    const text = this.useStorage((storage) => storage.getItem(KEY));
    if (!text) return;
    this.useStorage((storage) => storage.removeItem(KEY));
    const { userId, drafts } = JSON.parse(text, reviveDate) as KeptDrafts;
    this.userId = userId;
    for (const [customerId, draft] of drafts) this.drafts.set(customerId, draft);
  }

  /** Some browsers are told to keep nothing, and any storage can be full. */
  private useStorage<T>(use: (storage: Storage) => T): T | undefined {
    try {
      return use(this.window.sessionStorage);
    } catch (error) {
      console.warn('Unsent replies cannot be kept over a reload.', error);
      return undefined;
    }
  }
}

function reviveDate(name: string, value: unknown): unknown {
  return (name === 'timestamp' || name === 'repeatStopDate') && value ? new Date(value as string) : value;
}
