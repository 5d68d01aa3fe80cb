/*
 * Connects the composer to the open conversation. At the start it tells the lock, the drafts and
 * the composer's service which contact is being answered, and later it passes on who else is
 * writing. Whether a reply is possible is computed from the contact and the location. A message
 * goes from the composer through the sender to the messaging API, and the outcome comes back to
 * the composer.
 */
import type { OnInit } from '@angular/core';
import { Component, computed, DestroyRef, effect, inject, input, output, viewChild } from '@angular/core';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import type { ComposeSendRequest } from '../../composer/bus/compose-records';
import type { ComposeConfig } from '../../composer/compose-config';
import { contactMessageConfig } from '../../composer/compose-config';
import { ThreadComposeComponent } from '../../composer/box/thread-compose';
import { DraftMessageService } from '../../composer/drafts/draft-message-service';
import { ConversationLock } from '../../composer/sending/conversation-lock';
import { MessageSender } from '../../composer/sending/message-sender';
import { ConversationService } from './conversation-service';

/** Where the contact is answered, or why the contact cannot be. It exists for one loaded conversation only. */
@Component({
  selector: 'vlm-thread-reply',
  imports: [ThreadComposeComponent],
  templateUrl: './thread-reply.html',
  styleUrl: './thread-reply.scss',
})
export class ThreadReplyComponent implements OnInit {
  readonly externalTypingUser = input<string>();
  /** The user wants to change the contact. */
  readonly onEdit = output();

  protected readonly conversationLock = inject(ConversationLock);
  private readonly composeMessageService = inject(ComposeMessageService);
  private readonly conversationService = inject(ConversationService);
  private readonly draftMessageService = inject(DraftMessageService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly messageSender = inject(MessageSender);
  private readonly messagingApiService = inject(MessagingApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly composer = viewChild(ThreadComposeComponent);

  /**
   * The shared settings are spread first, so the entries below win. The spread is shallow:
   * schedule replaces a shared one as a whole, and the shared object itself is not changed.
   */
  protected readonly composeConfig: ComposeConfig = {
    ...contactMessageConfig,
    useExpandableOptionsPanel: true,
    schedule: {
      scheduleDesktopPopupPlacement: 'top-end',
      scheduleDesktopPopupPosition: 'fixed',
      scheduleDesktopPopupOptions: [
        { name: 'preventOverflow', options: { mainAxis: true, rootBoundary: 'document' } },
        { name: 'flip', enabled: true },
        { name: 'offset', options: { offset: [-40, -40] } },
      ],
    },
  };

  protected readonly contact = this.conversationService.customerDetails;
  /**
   * Goes through the location's id, so it is looked up again when the conversation's location
   * changes.
   */
  private readonly location = computed(() =>
    this.permissionsService.getLocationById(this.conversationService.locationId()),
  );
  /** Why nobody can be written to from this dashboard yet. */
  protected readonly composeLockMessage = computed(() => {
    // Only an explicit false locks the composer. While the location or its flag is unknown, there
    // is no message.
    const location = this.location();
    return location?.isHostingCompleted === false ? this.permissionsService.getComposeLockMessage(location) : undefined;
  });
  /**
   * Follows the same rule for the location, so a reply stays possible while it is unknown. A
   * missing contact counts as one without flags: neither suppressed nor opted out.
   */
  protected readonly canReply = computed(() => {
    const { isSuppressed, optedOutUTC } = this.contact() ?? {};
    return !isSuppressed && !optedOutUTC && this.location()?.isHostingCompleted !== false;
  });

  constructor() {
    effect(() => {
      // Undefined is skipped and leaves the lock as it is; other values, null among them, are
      // passed on.
      const writer = this.conversationService.writer();
      if (writer !== undefined) this.conversationLock.showWriter(writer);
    });
  }

  /**
   * Runs once, so the contact must be loaded before this component is made; another contact needs
   * a new component.
   */
  ngOnInit(): void {
    const contact = this.contact();
    if (!contact) return;
    this.conversationLock.setCustomerId(contact.customerDetailsId);
    this.draftMessageService.setCustomerId(contact.customerDetailsId);
    // Takes no contact, so the id has to be set before this call.
    this.draftMessageService.reloadDraftMessage();
    this.composeMessageService.selectedContactChanged(contact.mapToContactLookup());
  }

  protected async sendTextMessage(request: ComposeSendRequest): Promise<void> {
    const { customerId } = this.conversationService;
    // Both ids are fixed before the wait, so the reply goes to the contact that was open when it
    // was sent. They are compared with undefined, which lets an id of 0 pass.
    const locationId = this.conversationService.locationId();
    if (customerId === undefined || locationId === undefined) return;
    // The sender gets a function that already holds the location and the contact, so it only has
    // to supply the text and the options.
    const isSent = await this.messageSender.send(
      request,
      (text, ...options) => this.messagingApiService.sendReplyMessage(locationId, text, customerId, ...options),
      'This message has been scheduled',
    );
    // The user may have left the conversation during the wait. Then there is no composer left to
    // inform, and the lock is not touched on behalf of a view that is gone.
    if (this.destroyRef.destroyed) return;
    // Done whether or not the message was sent; the composer learns the difference in the next
    // step.
    this.conversationLock.write(false);
    this.composer()?.onSentCallback(isSent);
  }
}
