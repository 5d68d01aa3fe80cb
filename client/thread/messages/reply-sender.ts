import { inject, Service } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import type { ThreadContact } from '../../business/contacts/thread-contact';
import type { MessageSendResult } from '../../business/messages/message-send-result';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import type { ComposeSendRequest } from '../../composer/bus/compose-records';
import { DraftStore } from '../../composer/drafts/draft-store';

/** Sends replies, and outlives the screens on which they were written. */
@Service()
export class ReplySender {
  private readonly draftStore = inject(DraftStore);
  private readonly messagingApiService = inject(MessagingApiService);
  private readonly messagingEventsService = inject(MessagingEventsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /** Those under way, by customer id. */
  private readonly replies = new Map<number, Promise<boolean>>();

  /** Answers whether the reply was sent; the user has been told by then. */
  send(locationId: number, contact: ThreadContact, request: ComposeSendRequest): Promise<boolean> {
    const { customerDetailsId } = contact;
    const reply = this.deliver(locationId, contact, request).finally(() => this.replies.delete(customerDetailsId));
    this.replies.set(customerDetailsId, reply);
    return reply;
  }

  /**
   * A reply whose outcome its user did not wait for. Until then nobody knows whether the text is still to be sent, and
   * whoever saw it in the composer again might send it twice.
   */
  underWay(customerId: number): Promise<boolean> | undefined {
    return this.replies.get(customerId);
  }

  private async deliver(locationId: number, contact: ThreadContact, request: ComposeSendRequest): Promise<boolean> {
    const { schedule, scheduledTime } = request;
    let result: MessageSendResult;
    try {
      result = await this.messagingApiService.sendReplyMessage(
        locationId,
        request.MessageToSend,
        contact.customerDetailsId,
        request.autosignatureId,
        request.mmsMedias,
        scheduledTime,
        request.isGeolocationRequested,
        [],
        schedule?.isRecurring ? schedule.recurrence : null,
      );
    } catch (error) {
      this.keepDraft(contact.customerDetailsId);
      this.vlmNotificationService.showError2(
        'Error Sending Message',
        error,
        'We had a problem sending your last message. Please try again. ' +
          `If this continues, you can text us about this problem at ${AppConfig.velmoraPhone}.`,
      );
      return false;
    }
    result.phoneNumber ||= contact.phoneNumber;
    this.messagingEventsService.messageSent(result.mapToIMessageSentEvent());
    this.vlmNotificationService.showSuccess(
      scheduledTime ? 'This message has been scheduled' : 'Your message was successfully sent',
    );
    return true;
  }

  /** The text that its user left behind is still to be sent: the next message to the contact must not take it away. */
  private keepDraft(customerId: number): void {
    const draft = this.draftStore.get(customerId);
    if (draft) this.draftStore.set(customerId, { ...draft, typedSince: undefined });
  }
}
