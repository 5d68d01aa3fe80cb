import type { OnInit } from '@angular/core';
import { Component, computed, DestroyRef, inject, input, output, signal, viewChild } from '@angular/core';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import type { ComposeSendRequest } from '../../composer/bus/compose-records';
import type { ComposeConfig } from '../../composer/compose-config';
import { contactMessageConfig } from '../../composer/compose-config';
import { ThreadComposeComponent } from '../../composer/box/thread-compose';
import { DraftMessageService } from '../../composer/drafts/draft-message-service';
import { ReplySender } from '../messages/reply-sender';
import { ConversationLock } from './conversation-lock';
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
  private readonly replySender = inject(ReplySender);
  private readonly destroyRef = inject(DestroyRef);
  private readonly composer = viewChild(ThreadComposeComponent);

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
  protected readonly isSendingMessage = signal(false);
  private readonly location = computed(() =>
    this.permissionsService.getLocationById(this.conversationService.locationId),
  );
  /** Why nobody can be written to from this dashboard yet. */
  protected readonly composeLockMessage = computed(() => {
    const location = this.location();
    return location?.isHostingCompleted === false ? this.permissionsService.getComposeLockMessage(location) : undefined;
  });
  protected readonly canReply = computed(() => {
    const { isSuppressed, optedOutUTC } = this.contact() ?? {};
    return !isSuppressed && !optedOutUTC && this.location()?.isHostingCompleted !== false;
  });
  /** The last reply is on its way no longer. */
  protected readonly isReady = signal(false);

  async ngOnInit(): Promise<void> {
    const contact = this.contact();
    if (!contact) return;
    const reply = this.replySender.underWay(contact.customerDetailsId);
    if (reply) await reply;
    if (this.destroyRef.destroyed) return;
    this.draftMessageService.setCustomerId(contact.customerDetailsId);
    this.draftMessageService.reloadDraftMessage();
    this.composeMessageService.selectedContactChanged(contact.mapToContactLookup());
    this.isReady.set(true);
  }

  protected async sendTextMessage(request: ComposeSendRequest): Promise<void> {
    const contact = this.contact();
    const { locationId } = this.conversationService;
    if (!contact || locationId === undefined || this.isSendingMessage()) return;
    this.isSendingMessage.set(true);
    const isSent = await this.replySender.send(locationId, contact, request);
    if (this.destroyRef.destroyed) return;
    this.conversationLock.unlock();
    this.composer()?.onSentCallback(isSent);
    if (isSent) this.composeMessageService.reset();
    // The server may have sent it all the same, and only its answer was lost.
    else void this.conversationService.catchUp();
    this.isSendingMessage.set(false);
  }
}
