import { DestroyRef, inject, Service, signal } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import type { MessageSendResult } from '../../business/messages/message-send-result';
import type { SendOptions } from '../../business/messages/messaging-map-service';
import { Modal } from '../../kit/dialogs/modal';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ThreadComposeComponent } from '../box/thread-compose';

const apology =
  'We had a problem sending your last message. Please try again. ' +
  `If this continues, you can text us about this problem at ${AppConfig.velmoraPhone}.`;

type Deliver = (text: string, ...options: SendOptions) => Promise<MessageSendResult>;

/** Sends what a dialog's composer holds. Needs the composer's bus beside it. */
@Service({ autoProvided: false })
export class MessageSending {
  /** A send was tried, so that faults show. */
  readonly isSubmitted = signal(false);
  readonly sendingMessage = signal(false);
  /** What the send button says while a check keeps the message back. */
  readonly refusal = signal<string | undefined>(undefined);

  private readonly composeMessageService = inject(ComposeMessageService);
  private readonly messagingEventsService = inject(MessagingEventsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modal = inject(Modal, { optional: true });
  private readonly subscriptions = unsubscribeAll();

  constructor() {
    this.subscriptions['checks'] = this.composeMessageService.subscribeMessageCheckValidation(({ isValid, text }) =>
      this.refusal.set(isValid ? undefined : text),
    );
  }

  /** True once the message is on its way. Otherwise the composer still holds it. */
  async send(composer: ThreadComposeComponent, deliver: Deliver): Promise<boolean> {
    this.isSubmitted.set(true);
    if (this.sendingMessage() || !composer.validate() || composer.isMessageAndAttachmentEmpty) return false;
    // Before the first wait, or a double click would send twice.
    this.sendingMessage.set(true);
    try {
      const check = await this.composeMessageService.messageCheckValidation({ source: 'submit' });
      // Whoever cancelled the message while it was checked does not want it sent.
      if (!check.isValid || this.modal?.isOpen() === false) return false;
      const result = await this.request(composer, deliver);
      if (!this.destroyRef.destroyed) composer.onSentCallback(!!result);
      if (!result) return false;
      this.messagingEventsService.messageSent(result.mapToIMessageSentEvent());
      this.vlmNotificationService.showSuccess(
        result.scheduledTimeUtc ? 'Your message has been scheduled' : 'Your message was successfully sent',
      );
      return true;
    } finally {
      this.sendingMessage.set(false);
    }
  }

  private async request(composer: ThreadComposeComponent, deliver: Deliver): Promise<MessageSendResult | undefined> {
    const { MessageToSend, selectedAutoSignature, mmsMedias, schedule, isRequestLocation } = composer;
    const sendAt = schedule?.scheduledDateTime;
    const recurrence = sendAt && schedule.isRecurring ? schedule.recurrence : undefined;
    const signatureId = selectedAutoSignature?.id ?? 0;
    try {
      return await deliver(MessageToSend ?? '', signatureId, mmsMedias, sendAt, isRequestLocation, [], recurrence);
    } catch (error) {
      this.vlmNotificationService.showError2('Error Sending Message', error, apology);
      return undefined;
    }
  }
}
