/*
 * Shows a contact's message together with a composer, and sends what is written there as a reply.
 * The constructor prepares the lock and the drafts for the customer and then announces the contact
 * on the composer's bus. A send request comes back through deliver, which adds the dashboard and
 * the customer and reports the outcome to the composer. Closing may happen at any moment, so the
 * steps around the request ask whether the dialog is closing. A contact who is suppressed or has
 * opted out gets no composer, and the dialog can answer with a wish to lift the suppression
 * instead.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { HideReviewRequestPipe } from '../../core/text/pipes/hide-review-request-pipe';
import { SanitizePipe } from '../../core/text/pipes/sanitize-pipe';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmTagifyService } from '../../kit/inputs/tagify/vlm-tagify-service';
import { VlmAttachment } from '../../kit/media/vlm-attachment';
import { VlmShowMedia } from '../../kit/media/vlm-show-media';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import type { ComposeSendRequest } from '../../composer/bus/compose-records';
import type { ComposeConfig } from '../../composer/compose-config';
import { contactMessageConfig } from '../../composer/compose-config';
import { ThreadComposeComponent } from '../../composer/box/thread-compose';
import { composerProviders } from '../../composer/composer-providers';
import { DraftMessageService } from '../../composer/drafts/draft-message-service';
import { ConversationLock } from '../../composer/sending/conversation-lock';
import { focusOnceOpen } from '../focus-once-open';
import { MessageSender } from '../../composer/sending/message-sender';
import type { ReplyMessageData, UnsuppressAnswer } from '../message-requests';
import { InactiveContact } from '../../composer/recipient/inactive-contact';

/**
 * The spread is shallow: the schedule given here replaces the whole schedule of
 * contactMessageConfig, so settings wanted from there must be repeated.
 */
const config: ComposeConfig = {
  ...contactMessageConfig,
  schedule: {
    scheduleDesktopPopupPlacement: 'top-end',
    scheduleDesktopPopupOptions: [
      { name: 'preventOverflow', options: { mainAxis: true, rootBoundary: 'document' } },
      { name: 'offset', options: { offset: [-40, -40] } },
    ],
  },
};

/** Answers a contact's last message without opening the conversation. */
@Component({
  selector: 'vlm-reply-message-dialog',
  imports: [
    HideReviewRequestPipe,
    InactiveContact,
    SanitizePipe,
    TelPipe,
    ThreadComposeComponent,
    VlmAttachment,
    VlmShowMedia,
    dialogParts,
  ],
  templateUrl: './reply-message-dialog.html',
  styleUrl: './reply-message-dialog.scss',
  providers: [composerProviders, ConversationLock],
})
export class ReplyMessageDialogComponent extends DialogBase<ReplyMessageData, UnsuppressAnswer> {
  protected readonly config = config;
  /**
   * Any opt-out date counts, whatever day it names. The data can be read in a field because the
   * base class is constructed before these fields are set.
   */
  protected readonly isInactive = this.data.isSuppressed || !!this.data.optedOutUTC;
  protected readonly isOriginalMessageExpanded = signal(false);
  /**
   * Provided by this component, so each open dialog has a lock of its own.
   */
  protected readonly lock = inject(ConversationLock);
  /** None for a contact who cannot be written to. */
  protected readonly composer = viewChild(ThreadComposeComponent);
  /** As the media viewer counts them. */
  protected readonly images = inject(VlmMediaService).sortAttachements(this.data.attachments);
  /** The conversation's dashboard: it stays, whatever becomes current while the dialog is open. */
  protected readonly locationId = inject(PermissionsService).currentLocationId ?? 0;

  private readonly draftMessageService = inject(DraftMessageService);
  private readonly messageSender = inject(MessageSender);
  private readonly messagingApiService = inject(MessagingApiService);
  private readonly subscriptions = unsubscribeAll();

  constructor() {
    super();
    // The contact's displayName goes out on the bus as friendlyName.
    const { customerId, displayName: friendlyName, contactId, phoneNumber, isSuppressed, optedOutUTC } = this.data;
    // The lock and, further down, the drafts learn of the customer before the contact is announced
    // on the bus.
    this.lock.setCustomerId(customerId);
    const bus = inject(ComposeMessageService);
    // Follows the last state reported: true keeps the dialog from closing, and false lets it close
    // again.
    this.subscriptions['panels'] = bus.subscribePreventDialogFromClose((isOpen) => (this.preventClose = isOpen));
    this.draftMessageService.setCustomerId(customerId);
    // Without a composer, as for an inactive contact, isOnItsWay is undefined and the draft is
    // discarded too.
    this.subscriptions['cancel'] = this.dialogLocalService?.subscribeClose(() => {
      // A message that fails only now is still to be sent.
      if (!this.composer()?.isOnItsWay) this.draftMessageService.discardChanges();
    });
    bus.selectedContactChanged({ contactId, customerId, friendlyName, phoneNumber, isSuppressed, optedOutUTC });
    this.subscribeCloseOutside();
    const vlmTagifyService = inject(VlmTagifyService);
    // Passed as a function because the focus is to be set later, when the dialog is open, and not
    // during construction.
    focusOnceOpen(() => vlmTagifyService.focus(true));
  }

  /**
   * Without a composer there is nothing to send. Before the first submission only
   * invalidWithouSubmitCheck blocks the button; after it, a message that fails
   * isValidWithouComposeCheck blocks it as well, until it is put right.
   */
  protected get isSendDisabled(): boolean {
    const composer = this.composer();
    if (!composer || composer.invalidWithouSubmitCheck) return true;
    return composer.isSubmitted && !composer.isValidWithouComposeCheck;
  }

  protected async deliver(request: ComposeSendRequest): Promise<void> {
    const { customerId } = this.data;
    // Whoever cancelled the message while it was checked does not want it sent.
    if (this.isClosing) return;
    // The sender supplies the text and the options, and this callback puts the dashboard and the
    // customer around the text. For dashboard 1, customer 21 and the text "Hello" the call is
    // sendReplyMessage(1, 'Hello', 21, ...options).
    const isSent = await this.messageSender.send(request, (text, ...options) =>
      this.messagingApiService.sendReplyMessage(this.locationId, text, customerId, ...options),
    );
    // The dialog may have begun to close while the request was running, and its composer is then
    // left alone.
    if (!this.isClosing) this.composer()?.onSentCallback(isSent);
  }

  /**
   * Needs both a changed draft and some content. The comparison with false matters: without a
   * composer the value is undefined, which a plain negation would turn into work to be held.
   */
  protected override holdsWork(): boolean {
    return this.draftMessageService.isChanged && this.composer()?.isMessageAndAttachmentEmpty === false;
  }

  /**
   * Sends no request itself. The answer names the dashboard kept since the opening, so whoever
   * asked does not depend on the one that is current by then.
   */
  protected unsuppress(): void {
    this.answer({ contactId: this.data.contactId, locationId: this.locationId });
  }
}
