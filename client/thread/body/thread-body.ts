import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { fromEvent, map, startWith } from 'rxjs';
import type { ThreadContact } from '../../business/contacts/thread-contact';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { UserPreferencesService } from '../../session/preferences/user-preferences-service';
import { ThreadConversationComponent } from './thread-conversation';

/** From this window width on the contact's form has room beside the messages. */
const widthWithPanel = 1360;

/** One contact's conversation, with the composer for the answer. */
@Component({
  selector: 'vlm-thread-body',
  imports: [ThreadConversationComponent],
  template: `
    @for (contact of opened(); track contact.id) {
      <vlm-thread-conversation
        [contactId]="contact.id"
        [contactName]="contactName()"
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
  readonly contactId = input<string | ContactId>();
  /** What the contact is called, or the number, as far as that is known before the conversation has loaded. */
  readonly contactName = input<string>();
  /** It stands beside the queue. */
  readonly combinedMode = input(false);
  /** Who else is writing, as the queue knows it. */
  readonly externalTypingUser = input<string>();
  readonly customerDetailsLoaded = output<ThreadContact>();
  readonly onQueue = output();

  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly userPreferencesService = inject(UserPreferencesService);
  /** One at most: a list makes the conversation anew for the next contact. */
  protected readonly opened = computed(() => {
    const id = this.contactId();
    return id ? [{ id: String(id) }] : [];
  });
  protected readonly useContactPanel = toSignal(
    fromEvent(window, 'resize').pipe(
      startWith(undefined),
      map(() => this.screenUtilService.getWidth() >= widthWithPanel),
    ),
    { requireSync: true },
  );
  protected readonly showContactPanel = linkedSignal(
    () => this.userPreferencesService.userPreferences?.isContactSidebarPersisted ?? false,
  );
}
