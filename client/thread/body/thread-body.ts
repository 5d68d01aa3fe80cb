import { Component, computed, DOCUMENT, inject, input, linkedSignal, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { fromEvent, map, startWith } from 'rxjs';
import type { ThreadContact } from '../../core/contacts/thread-contact';
import { UserPreferencesService } from '../../session/preferences/user-preferences-service';
import { ThreadConversationComponent } from './thread-conversation';

/** One contact's conversation, with the composer for the answer. */
@Component({
  selector: 'vlm-thread-body',
  imports: [ThreadConversationComponent],
  template: `
    @for (id of openIds(); track id) {
      <vlm-thread-conversation
        [contactId]="id"
        [combinedMode]="combinedMode()"
        [externalTypingUser]="externalTypingUser()"
        [useContactPanel]="useContactPanel()"
        [(showContactPanel)]="showContactPanel"
        (customerDetailsLoaded)="customerDetailsLoaded.emit($event)"
        (onQueue)="onQueue.emit()"
      />
    } @empty {
      <p>Choose a conversation to read it here.</p>
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
      background: var(--surface);
    }

    p {
      display: grid;
      place-content: center;
      height: 100%;
      color: var(--text-muted);
    }
  `,
})
export class ThreadBodyComponent {
  readonly contactId = input<string | number>();
  /** It stands beside the queue. */
  readonly combinedMode = input(false);
  /** Who else is writing, as the queue knows it. */
  readonly externalTypingUser = input<string>();
  readonly customerDetailsLoaded = output<ThreadContact>();
  readonly onQueue = output();

  private readonly userPreferencesService = inject(UserPreferencesService);
  /** One at most. A list has the next contact's conversation made anew. */
  protected readonly openIds = computed(() => {
    const id = this.contactId();
    return id ? [String(id)] : [];
  });
  private readonly wideWindow = inject(DOCUMENT).defaultView?.matchMedia('(width >= 1360px)');
  protected readonly useContactPanel = toSignal(
    fromEvent(this.wideWindow!, 'change').pipe(
      startWith(undefined),
      map(() => this.wideWindow!.matches),
    ),
    { requireSync: true },
  );
  protected readonly showContactPanel = linkedSignal(
    () => this.userPreferencesService.userPreferences?.isContactSidebarPersisted ?? false,
  );
}
