/*
 * Sends, edits, finds, cancels, forwards, redacts and tags messages through the authorised API
 * client, and marks conversations resolved. For a sending, the mapping service first builds the
 * body, the request goes out, and resultOf turns the answer into a MessageSendResult. Reads are
 * mapped in a similar way, while the other calls hand back the server's answer as it comes. The
 * class holds no state of its own, so a caller that needs the new state of a message has to take
 * it from the result or ask again.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '../../core/api/answered';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { MessageTag } from './message-tag';
import type { MessageClickThroughDto, MessageSendResultDto, MessageTagDto } from './messaging-dto';
import type { MessageSendResult } from './message-send-result';
import type { SendOptions } from './messaging-map-service';
import { MessagingMapService } from './messaging-map-service';
import type { MessageClickThrough } from './messaging-records';
import type { ThreadDataDto } from './thread-dto';

const { reply, compose, scheduled, message } = apiPaths.messaging;

/** Others may have written to the contact since. */
const searchedMessages = 50;

/** Everything that changes or reads one message on the server. */
@Service()
export class MessagingApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly messagingMapService = inject(MessagingMapService);

  sendReplyMessage(
    locationId: LocationId,
    text: string,
    customerId: CustomerId,
    ...options: SendOptions
  ): Promise<MessageSendResult> {
    // The options travel on by position, so their order has to stay that of the SendOptions tuple.
    // This holds for the two methods below as well.
    const body = this.messagingMapService.mapReplyMessageRequest(locationId, text, customerId, ...options);
    return this.resultOf(this.authApiService.post(reply, body));
  }

  sendSingleComposedMessage(
    locationId: LocationId,
    text: string,
    phoneNumber: string,
    ...options: SendOptions
  ): Promise<MessageSendResult> {
    const body = this.messagingMapService.mapSingleMessageRequest(locationId, text, phoneNumber, ...options);
    return this.resultOf(this.authApiService.post(compose, body));
  }

  /** Puts a new message in the place of a scheduled one. */
  editScheduledMessage(
    uniqueIdentifier: string,
    locationId: LocationId,
    text: string,
    phoneNumber: string,
    ...options: SendOptions
  ): Promise<MessageSendResult> {
    // The identifier in the path names the scheduled message to replace. One for the new message
    // is separate and goes in as the last of the options.
    const body = this.messagingMapService.mapSingleMessageRequest(locationId, text, phoneNumber, ...options);
    return this.resultOf(this.authApiService.put([scheduled, uniqueIdentifier], body));
  }

  /** A message that was sent or scheduled lately, by its unique identifier. */
  async findMessage(contactId: ContactId, uniqueIdentifier: string): Promise<MessageSendResult | undefined> {
    // Pages count from 0, so this asks for a single page of 50 messages. A message that is not on
    // it comes back as undefined, even if the conversation has it further on.
    const query = { pageNumber: 0, pageSize: searchedMessages };
    const page = await this.authApiService.get<ThreadDataDto>([apiPaths.thread.getThread, contactId], query);
    const found = page.messages?.find(({ messageUniqueIdentifier }) => messageUniqueIdentifier === uniqueIdentifier);
    // The page goes along because the contact and the dashboard stand on it and not on the single
    // message.
    return found && this.messagingMapService.mapFoundMessage(page, found);
  }

  cancelScheduledMessage(uniqueIdentifier: string): Promise<unknown> {
    return this.authApiService.delete([scheduled, uniqueIdentifier]);
  }

  forwardMessage(messageId: number, toPhoneNumber: string, MessageUid?: string): Promise<unknown> {
    // The parameter names double as the field names of the body, so renaming one changes what the
    // server receives. The same goes for isResolved and tagIds below.
    return this.authApiService.post([message, messageId, 'forward'], { toPhoneNumber, MessageUid });
  }

  redactMessage(messageId: number): Promise<unknown> {
    return this.authApiService.put([message, messageId, 'redaction']);
  }

  /** Takes the state that the conversation is to have. */
  toggleContactResolved(locationId: LocationId, contactId: ContactId, isResolved: boolean): Promise<unknown> {
    return this.authApiService.put([apiPaths.contacts.root, locationId, contactId, 'resolved'], { isResolved });
  }

  async getTagsForMessage(messageId: number): Promise<MessageTag[]> {
    const tags = await this.authApiService.get<MessageTagDto[]>([message, messageId, 'tags']);
    // The mapping turns a missing list into an empty one, so callers can loop without a check.
    return this.messagingMapService.mapMessagesTags(tags);
  }

  /**
   * Several tags go on in one request, with their ids in the body, whereas removal takes a single
   * tag by its path.
   */
  addTagsForMessage(messageId: number, tagIds: number[]): Promise<unknown> {
    return this.authApiService.post([message, messageId, 'tags'], { tagIds });
  }

  removeTagForMessage(messageId: number, tagId: number): Promise<unknown> {
    return this.authApiService.delete([message, messageId, 'tags', tagId]);
  }

  async getMessageClickThrough(messageId: number): Promise<MessageClickThrough> {
    const clicks = await this.authApiService.get<MessageClickThroughDto>([message, messageId, 'clicks']);
    // The server gives click rates as fractions; the mapped record holds percent.
    return this.messagingMapService.mapMessageClickThrough(clicks);
  }

  /**
   * Takes the running request instead of its answer, so that the three sending methods can pass it
   * straight on. If the request fails, the await throws and the caller's promise rejects with the
   * same error.
   */
  private async resultOf(sending: Promise<Answered<MessageSendResultDto>>): Promise<MessageSendResult> {
    return this.messagingMapService.mapMessageSendResult(await sending);
  }
}
