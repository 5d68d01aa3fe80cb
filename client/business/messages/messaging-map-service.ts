/*
 * Translates between the client's message types and the server's: request bodies on the way out,
 * answers on the way in. Both request builders add their own three fields to what mapOptions makes
 * of the optional arguments, so a new option needs a place in the SendOptions tuple and in
 * mapOptions. The answer to a sending and a message found in a thread both pass through
 * mapMessageSendResult, which gives callers one shape for either. Dates, attachments, tags and
 * recurrences are left to the injected services.
 */
import { inject, Service } from '@angular/core';
import { LookupMapService } from '../lookups/lookup-map-service';
import type { MessageTag } from './message-tag';
import type {
  MessageClickThroughDto,
  MessageClickThroughUrlClickDto,
  MessageClickThroughUrlDto,
  MessageRequest,
  MessageSendResultDto,
  MessageSenderDto,
  MessageTagDto,
  ReplyMessageRequest,
  SingleMessageRequest,
} from './messaging-dto';
import type { MessageRecurrence } from './message-recurrence';
import { AttachmentsMapService } from '../media/attachments-map-service';
import type { MediaItem } from '../media/media-item';
import type { Answered } from '../../core/api/answered';
import { DateTimeService } from '../../core/time/date-time-service';
import { MessageSendResult } from './message-send-result';
import type {
  MessageClickThrough,
  MessageClickThroughUrl,
  MessageClickThroughUrlClick,
  MessageSender,
} from './messaging-records';
import type { ThreadDataDto, ThreadMessageDto } from './thread-dto';

type None = null | undefined;

/** What may go with a text. */
export type SendOptions = [
  signatureId?: number | null,
  media?: readonly MediaItem[] | null,
  sendAt?: Date | string | null,
  isLocationRequest?: boolean,
  vCardIds?: number[] | null,
  recurrence?: MessageRecurrence | null,
  uniqueIdentifier?: string,
];

/** Builds the bodies that send a text, and turns the server's records of single messages into the client's. */
@Service()
export class MessagingMapService {
  private readonly attachmentsMapService = inject(AttachmentsMapService);
  private readonly dateTimeService = inject(DateTimeService);
  private readonly lookupMapService = inject(LookupMapService);

  mapSingleMessageRequest(
    locationId: LocationId,
    message: string,
    toPhoneNumber: string,
    ...options: SendOptions
  ): SingleMessageRequest {
    return { message, locationId, toPhoneNumber, ...this.mapOptions(...options) };
  }

  mapReplyMessageRequest(
    locationId: LocationId,
    message: string,
    customerDetailsId: CustomerId,
    ...options: SendOptions
  ): ReplyMessageRequest {
    return { message, locationId, customerDetailsId, ...this.mapOptions(...options) };
  }

  /**
   * Takes mediaUrls out of the answer first, so that the raw list does not end up on the result
   * beside medias. The remaining fields are copied as they are, and the converted ones must follow
   * that spread, or the server's strings would overwrite the dates.
   */
  mapMessageSendResult({ mediaUrls, ...r }: Answered<MessageSendResultDto>): MessageSendResult {
    // Converted up front because it serves twice. A text scheduled for 14:30 UTC gets that moment
    // as both its scheduled time and its timestamp; without a scheduled time, the timestamp comes
    // from the answer's own local time.
    const scheduledTimeUtc = this.dateTimeService.convertFromUtcDateTimeDTO(r.scheduledTimeUtc);
    return new MessageSendResult({
      ...r,
      messageTimestamp: scheduledTimeUtc ?? this.dateTimeService.convertFromRecentDateTimeDTO(r.messageTimestamp),
      scheduledTimeUtc,
      medias: (mediaUrls ?? []).map((url) => ({
        url,
        size: 0,
        isVideo: this.attachmentsMapService.isVideo(url),
        isPdf: this.attachmentsMapService.isPdf(url),
      })),
    });
  }

  /** The same as the answer to its sending, for a message that is found in its conversation. */
  mapFoundMessage({ contact, locationId }: Answered<ThreadDataDto>, r: Answered<ThreadMessageDto>): MessageSendResult {
    const { sender, isScheduled, messageTimestampUTC } = r;
    // Lays the thread's record out as if it were the answer to a sending. A thread message has one
    // time, which counts as the scheduled time while isScheduled is set, and a missing sender
    // gives empty names and an empty picture address.
    const result = this.mapMessageSendResult({
      messageId: r.messageId,
      messageUid: r.messageUniqueIdentifier,
      locationId,
      phoneNumber: contact.phoneNumber,
      message: r.message,
      contactId: contact.id,
      customerId: contact.customerDetailsId,
      customerDisplayName: contact.displayName,
      messageTimestamp: messageTimestampUTC,
      scheduledTimeUtc: isScheduled ? messageTimestampUTC : null,
      senderFirstName: sender?.firstName ?? '',
      senderLastName: sender?.lastName ?? '',
      senderImageUrl: sender?.profilePicUrl ?? '',
      status: r.deliveryStatus,
      isGeolocationRequest: r.isGeolocationRequest,
      isRecurring: r.isRecurring,
      mediaUrls: r.mmsAttachments,
    });
    // The thread gives this time in UTC, but mapMessageSendResult treats a messageTimestamp as
    // local. Setting it again corrects a message that was already sent; for a scheduled one the
    // value stays the same.
    result.messageTimestamp = this.dateTimeService.convertFromUtcDateTimeDTO(messageTimestampUTC);
    return result;
  }

  mapMessagesTags(list: readonly MessageTagDto[] | None): MessageTag[] {
    // A null or absent list gives an empty array.
    return (list ?? []).map((tag) => this.lookupMapService.mapMessageTag(tag));
  }

  mapMessageSender(r: MessageSenderDto | None): MessageSender | null {
    return r ? { firstName: r.firstName, lastName: r.lastName, profileImageUrl: r.profilePicUrl } : null;
  }

  /**
   * The first signature promises a result for a record that is surely there, which spares the API
   * service a null check. The second admits null and undefined, and both of these give null. The
   * two mappers below follow the same pattern.
   */
  mapMessageClickThrough(r: Answered<MessageClickThroughDto>): MessageClickThrough;
  mapMessageClickThrough(r: Answered<MessageClickThroughDto> | None): MessageClickThrough | null;
  mapMessageClickThrough(r: Answered<MessageClickThroughDto> | None): MessageClickThrough | null {
    // A record without urls gets an empty list, so screens can loop over it directly.
    return r
      ? { messageId: r.messageId, urls: (r.urls ?? []).map((url) => this.mapMessageClickThroughUrl(url)) }
      : null;
  }

  mapMessageClickThroughUrl(r: Answered<MessageClickThroughUrlDto>): MessageClickThroughUrl;
  mapMessageClickThroughUrl(r: Answered<MessageClickThroughUrlDto> | None): MessageClickThroughUrl | null;
  mapMessageClickThroughUrl(r: Answered<MessageClickThroughUrlDto> | None): MessageClickThroughUrl | null {
    if (!r) return null;
    // The rate changes from a fraction to percent here, so 0.125 becomes 12.5. Code that uses the
    // client's record must not multiply it again.
    return {
      url: r.url,
      uniqueClicks: r.uniqueClicks,
      clickRate: r.clickRate * 100,
      clicks: (r.clicks ?? []).map((click) => this.mapMessageClickThroughUrlClick(click)),
    };
  }

  mapMessageClickThroughUrlClick(r: MessageClickThroughUrlClickDto): MessageClickThroughUrlClick;
  mapMessageClickThroughUrlClick(r: MessageClickThroughUrlClickDto | None): MessageClickThroughUrlClick | null;
  mapMessageClickThroughUrlClick(r: MessageClickThroughUrlClickDto | None): MessageClickThroughUrlClick | null {
    if (!r) return null;
    // The server's text is read as UTC and becomes a date; the field keeps its name although its
    // type changes.
    return { ipAddress: r.ipAddress, timestampUtc: this.dateTimeService.convertFromUtcDateTimeDTO(r.timestampUtc) };
  }

  /**
   * The default of 0, for no signature, replaces an absent id but not null, which goes to the
   * server as null. The remaining options have no default, so those a caller leaves out are
   * undefined here.
   */
  private mapOptions(
    ...[signatureId = 0, media, sendAt, isLocationRequest, vCardIds, recurrence, uniqueIdentifier]: SendOptions
  ): MessageRequest {
    // IsRecurring and the settings come from the same argument, so the flag cannot disagree with
    // whether a recurrence was given.
    return {
      MMSMedias: this.attachmentsMapService.mapAttachmentsToDto(media),
      AutoSignatureId: signatureId,
      ScheduleDateTime: sendAt,
      IsGeolocationRequested: isLocationRequest,
      VCardIds: vCardIds,
      IsRecurring: !!recurrence,
      RecurringMessageSettings: this.lookupMapService.mapToMessageRecurrenceDto(recurrence),
      MessageUid: uniqueIdentifier,
    };
  }
}
