import { inject, Service } from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { MessageSendResult } from '../../business/messages/message-send-result';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import type { SendOptions } from '../../business/messages/messaging-map-service';
import { ApiResponse, isRefusal } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { inTime } from '../../core/api/in-time';
import { AppConfig } from '../../core/config/app-config';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import type { ComposeSendRequest } from '../bus/compose-records';
import { DraftStore } from '../drafts/draft-store';
import type { MessagePart, SentPart } from './sent-part';

/** The search for what became of a message ends after this time. */
const longestSearch = 10_000;

export const sendingProblem =
  'We had a problem sending your last message. Please try again. ' +
  `If this continues, you can text us about this problem at ${AppConfig.velmoraPhone}.`;
const sessionEnd = 'Your session has ended, and your message has not been sent.';
const draftWaits = 'Your session has ended. Your message waits where you wrote it until you have signed in again.';
const doubt =
  'We could not find out whether your last message was sent. Please try again once you are connected: ' +
  'it will not be sent twice.';

type Deliver = (text: string, ...options: SendOptions) => Promise<MessageSendResult>;

/**
 * Sends the messages of all composers, and outlives the screens on which they were written. A message counts as sent
 * once it is known that the server has it, however that is learnt, and only then its draft goes.
 */
@Service()
export class MessageSender {
  private readonly draftStore = inject(DraftStore);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly messagingApiService = inject(MessagingApiService);
  private readonly messagingEventsService = inject(MessagingEventsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /** All of these go by the messages' unique identifiers. */
  private readonly underWay = new Map<string, Promise<boolean>>();
  private readonly unanswered = new Map<string, SentPart>();

  constructor() {
    inject(ServerEventsService).newMessageArrived$.subscribe(({ messageUniqueIdentifier = '' }) => {
      void this.takeWord(messageUniqueIdentifier);
    });
    inject(SignalRService).listening$.subscribe(() => {
      for (const part of this.unanswered.values()) if (!this.outcomeOf(part)) void this.find(part);
    });
  }

  /** Answers whether the message was sent; the user has been told by then. */
  send(request: ComposeSendRequest, deliver: Deliver, scheduledText?: string): Promise<boolean> {
    const { uniqueIdentifier } = request.part;
    const running =
      this.underWay.get(uniqueIdentifier) ??
      this.deliver(request, deliver, scheduledText).finally(() => this.underWay.delete(uniqueIdentifier));
    this.underWay.set(uniqueIdentifier, running);
    return running;
  }

  /** The outcome of a send that has not ended yet. */
  outcomeOf({ uniqueIdentifier }: MessagePart): Promise<boolean> | undefined {
    return this.underWay.get(uniqueIdentifier);
  }

  /** Whether the server may have a message whose send has failed. */
  isInDoubt({ uniqueIdentifier }: MessagePart): boolean {
    return this.unanswered.has(uniqueIdentifier);
  }

  /** Looks whether a message that was sent before has come to the server. */
  async find(part: SentPart): Promise<void> {
    this.unanswered.set(part.uniqueIdentifier, part);
    try {
      await this.search(part);
    } catch (error) {
      console.warn('It is not known yet whether a message was sent.', error);
    }
  }

  /** Of a message on the server: for most it comes shortly before the answer. */
  private async takeWord(uniqueIdentifier: string): Promise<void> {
    await this.underWay.get(uniqueIdentifier);
    const part = this.unanswered.get(uniqueIdentifier);
    if (part) await this.find(part);
  }

  private async deliver(request: ComposeSendRequest, deliver: Deliver, scheduledText?: string): Promise<boolean> {
    const { part, schedule, scheduledTime } = request;
    const { uniqueIdentifier } = part;
    // Told already, and what comes behind it waits in the text.
    if (part.previous && (await this.underWay.get(part.previous)) === false) return false;
    const isSecondTry = this.unanswered.has(uniqueIdentifier);
    this.unanswered.set(uniqueIdentifier, part);
    try {
      // Whatever prevents the search is no reason not to send: the server takes both tries for one message.
      if (isSecondTry && (await this.search(part).catch(() => false))) return true;
      const answer = deliver(
        request.MessageToSend,
        request.autosignatureId,
        request.mmsMedias,
        scheduledTime,
        request.isGeolocationRequested,
        [],
        scheduledTime && schedule?.isRecurring ? schedule.recurrence : null,
        uniqueIdentifier,
      );
      // Also when it comes too late for who waits here.
      await inTime(answer.then((result) => this.announce(part, result, scheduledText)));
      return true;
    } catch (error) {
      return this.recover(part, error);
    }
  }

  private async recover(part: SentPart, error: unknown): Promise<boolean> {
    // Only the server's words are for the user.
    let reason: unknown = error instanceof ApiResponse ? error : undefined;
    if (!isRefusal(error)) {
      try {
        if (await this.search(part)) return true;
      } catch {
        reason = doubt;
      }
    } else {
      this.unanswered.delete(part.uniqueIdentifier);
      const isDraft = this.draftStore.refuse(part);
      const isSessionOver = (error as Partial<ApiResponse>).status === HttpStatusCode.unauthorized;
      if (isSessionOver) reason = isDraft ? draftWaits : sessionEnd;
    }
    this.vlmNotificationService.showError2('Error Sending Message', reason, sendingProblem);
    return false;
  }

  /** Looks for the message in its conversation. */
  private async search(part: SentPart): Promise<boolean> {
    const { locationId, phoneNumber, contactId } = part.addressee;
    const find = async () => {
      const contacts = contactId
        ? [{ contactId }]
        : await this.lookupApiService.getContactsLookup(locationId, phoneNumber);
      for (const contact of contacts) {
        const found = await this.messagingApiService.findMessage(contact.contactId, part.uniqueIdentifier);
        if (found) return found;
      }
      return undefined;
    };
    const result = await inTime(find(), longestSearch);
    if (result) this.announce(part, result);
    return !!result;
  }

  private announce(part: SentPart, result: MessageSendResult, scheduledText = 'Your message has been scheduled'): void {
    // The answer and the search can both find it.
    if (!this.unanswered.delete(part.uniqueIdentifier)) return;
    result.phoneNumber ||= part.addressee.phoneNumber;
    this.draftStore.settle(part);
    this.messagingEventsService.messageSent(result.mapToIMessageSentEvent());
    this.vlmNotificationService.showSuccess(
      result.scheduledTimeUtc ? scheduledText : 'Your message was successfully sent',
    );
  }
}
