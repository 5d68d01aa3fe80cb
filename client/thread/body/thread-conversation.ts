import type { OnInit } from '@angular/core';
import {
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { outputFromObservable, toObservable } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import type { ThreadContact } from '../../business/contacts/thread-contact';
import { fromNowOn } from '../../core/lifecycle/from-now-on';
import { nextPaint } from '../../core/lifecycle/next-paint';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import { composerProviders } from '../../composer/composer-providers';
import { ConversationLock } from '../../composer/sending/conversation-lock';
import type { ContactEditRequest } from '../../contacts';
import { ContactService, VlmContactPanel } from '../../contacts';
import { ConversationService } from './conversation-service';
import { ThreadHeaderComponent } from './thread-header';
import { ThreadListComponent } from './thread-list';
import { ThreadReplyComponent } from './thread-reply';

/**
 * The conversation with one contact. The next contact gets another one, with a composer of its own, so that nothing
 * written to one person can reach another.
 */
@Component({
  selector: 'vlm-thread-conversation',
  imports: [
    ThreadHeaderComponent,
    ThreadListComponent,
    ThreadReplyComponent,
    VlmLoadFailed,
    VlmContactPanel,
    VlmContentSpinner,
  ],
  templateUrl: './thread-conversation.html',
  styleUrl: './thread-conversation.scss',
  providers: [composerProviders, ConversationService, ConversationLock],
})
export class ThreadConversationComponent implements OnInit {
  readonly contactId = input.required<string>();
  readonly contactName = input<string>();
  readonly combinedMode = input(false);
  readonly externalTypingUser = input<string>();
  /** There is room for the contact's form beside the messages. */
  readonly useContactPanel = input(false);
  readonly showContactPanel = model(false);
  readonly onQueue = output();

  /** The messages come first, since drawing the composer takes as long as all of them. */
  protected readonly isReplyShown = signal(false);

  protected readonly conversationService = inject(ConversationService);
  private readonly composeMessageService = inject(ComposeMessageService);
  private readonly contactService = inject(ContactService);

  private readonly contact = this.conversationService.customerDetails;
  readonly customerDetailsLoaded = outputFromObservable(
    toObservable(this.contact).pipe(filter((contact): contact is ThreadContact => contact !== undefined)),
  );
  protected readonly contactPanel = viewChild(VlmContactPanel);
  private readonly editedId = computed(() => this.contact()?.id);
  /** Stays the same while only the contact's details change, or the form would load again and lose what is typed. */
  protected readonly contactReq = computed<ContactEditRequest | undefined>(() => {
    const contactId = this.editedId();
    if (!contactId || !this.useContactPanel() || !this.showContactPanel()) return undefined;
    return { locationId: this.conversationService.locationId(), contactId, slideMode: true };
  });

  constructor() {
    const subscription = this.conversationService.dashboardLeft$.subscribe(() => {
      // Beside the queue, the queue itself turns to the other dashboard.
      if (!this.combinedMode()) this.onQueue.emit();
    });
    // Wherever that happens, beside the queue for instance.
    subscription.add(fromNowOn(this.contactService.subscribeContactChanged, (contact) => this.contactSaved(contact)));
    subscription.add(
      fromNowOn(this.contactService.subscribeContactDeleted, (id) => {
        if (id === this.contact()?.id) this.onQueue.emit();
      }),
    );
    inject(DestroyRef).onDestroy(() => subscription.unsubscribe());
    effect(() => {
      if (this.conversationService.state() === 'open') void nextPaint().then(() => this.isReplyShown.set(true));
    });
  }

  ngOnInit(): void {
    this.conversationService.open(this.contactId());
  }

  protected async editRecepient(): Promise<void> {
    if (this.useContactPanel()) {
      this.showContactPanel.set(true);
      return;
    }
    await this.contactService.editContact({
      locationId: this.conversationService.locationId(),
      contactId: this.contact()?.id,
    });
  }

  protected onContactCancel(): void {
    this.showContactPanel.set(false);
  }

  private contactSaved(saved: ContactDetail): void {
    if (saved.id !== this.contact()?.id) return;
    const { displayName, phoneNumber, isSuppressed, optedOutUTC, tags } = saved;
    const { displayPhoneNumber } = saved.mapToContactLookup();
    this.conversationService.changeContact({
      displayName,
      phoneNumber,
      displayPhoneNumber,
      isSuppressed,
      optedOutUTC,
      tags,
    });
    const contact = this.contact();
    // The merge fields read other values now.
    if (contact) this.composeMessageService.selectedContactChanged(contact.mapToContactLookup());
  }
}
