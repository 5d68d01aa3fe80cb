import { inject, Service } from '@angular/core';
import { ThreadContact } from '../../business/contacts/thread-contact';
import { LookupMapService } from '../../business/lookups/lookup-map-service';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import type { IMessageSentEvent } from '../../business/messages/message-send-result';
import { MessagingMapService } from '../../business/messages/messaging-map-service';
import type { Answered } from '../../core/api/answered';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import { DateTimeService } from '../../core/time/date-time-service';
import { MessagingService } from '../../messaging';
import type { BroadcastMessageEvent } from '../../session/events/server-event-records';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { ThreadData } from './thread-data';
import type {
  MessageRedactionDto,
  ThreadContactDto,
  ThreadDataDto,
  ThreadMessageDto,
} from '../../business/messages/thread-dto';
import type { MessageRedaction } from './thread-message';
import { ThreadMessage } from './thread-message';

/** Turns what the server, the hub and this client's own sends tell of a conversation into its messages. */
@Service()
export class ThreadMapService {
  private readonly dateTimeService = inject(DateTimeService);
  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly lookupMapService = inject(LookupMapService);
  private readonly messagingMapService = inject(MessagingMapService);
  private readonly messagingService = inject(MessagingService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmMediaService = inject(VlmMediaService);

  mapThreadData({
    contact,
    messages,
    locationId,
    pageCount,
    currentPage,
    pageSize,
    totalCount,
  }: Answered<ThreadDataDto>): ThreadData {
    const customerId = contact.customerDetailsId;
    return {
      contact: this.mapThreadContact(contact),
      data: (messages ?? []).map((message) => this.mapThreadMessage(message, customerId, locationId)),
      locationId,
      pageCount,
      pageNum: currentPage,
      pageSize,
      totalCount,
    };
  }

  mapThreadContact(r: Answered<ThreadContactDto>): ThreadContact {
    return new ThreadContact({
      ...r,
      displayPhoneNumber: this.domainUtilsService.prettyFormatPhoneNumber(r.phoneNumber),
      optedOutUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.optedOutUTC),
      lastResolvedByUserId: r.lastResolvedByUserId,
      lastResolvedByUserName: this.domainUtilsService.fixUserName(r.lastResolvedByUserName),
      lastResolvedUtc: this.dateTimeService.convertFromUtcDateTimeDTO(r.lastResolvedUtc),
      lockedBy: r.lockedBy,
      tags: this.lookupMapService.mapContactDetailTags(r.tags),
    });
  }

  mapThreadMessage(r: Answered<ThreadMessageDto>, customerId: CustomerId, locationId: LocationId): ThreadMessage {
    const redaction = this.mapMessageRedaction(r.redaction);
    const attachments = (r.mmsAttachments ?? []).map((url) => this.vlmMediaService.mapMediaFromUrl(url));
    return new ThreadMessage({
      ...r,
      customerId,
      message: redaction
        ? this.messagingService.createRedactionMessage(redaction.redactedByUserName, redaction.redactedDateUtc)
        : r.message,
      messageTimestampUTC: this.timeOf(
        this.dateTimeService.convertFromUtcDateTimeDTO(r.messageTimestampUTC),
        r.isScheduled,
        locationId,
      ),
      deliveryStatus: r.deliveryStatus === 'sending' ? 'sent' : r.deliveryStatus,
      mmsAttachments: this.vlmMediaService.sortAttachements(attachments),
      sender: this.messagingMapService.mapMessageSender(r.sender),
      redaction,
    });
  }

  mapMessageRedaction(r: MessageRedactionDto | null | undefined): MessageRedaction | null {
    return r ? { ...r, redactedDateUtc: this.dateTimeService.convertFromUtcDateTimeDTO(r.redactedDateUtc) } : null;
  }

  /** A message as the hub tells of it. */
  mapBroadcastQueueMessage(event: BroadcastMessageEvent): ThreadMessage {
    const { senderFirstName, senderLastName, senderProfilePicUrl } = event;
    const isSigned = event.messageDirection === 'S' && (senderFirstName || senderLastName || senderProfilePicUrl);
    return new ThreadMessage({
      messageId: event.id,
      messageUniqueIdentifier: event.messageUniqueIdentifier ?? '',
      messageDirection: event.messageDirection,
      message: event.body,
      messageTimestampUTC: this.timeOf(event.messageTimestamp, event.isScheduled, event.locationId),
      deliveryStatus: event.status === 'sending' ? 'sent' : event.status,
      deliveryError: event.deliveryErrorCode,
      isScheduled: event.isScheduled ?? false,
      // The hub does not tell it.
      isRecurring: false,
      latitude: event.latitude,
      longitude: event.longitude,
      isGeolocationRequest: event.isGeolocationRequest,
      mmsAttachments: this.vlmMediaService.sortAttachements(event.media),
      sender: isSigned
        ? {
            firstName: senderFirstName ?? '',
            lastName: senderLastName ?? '',
            profileImageUrl: senderProfilePicUrl ?? '',
          }
        : null,
      redaction: null,
      customerId: event.customerId,
    });
  }

  /** A message that this client has just sent or scheduled. */
  mapSentMessage(event: IMessageSentEvent): ThreadMessage {
    const { scheduledTime } = event;
    const attachments = event.medias.map(({ url }) => this.vlmMediaService.mapMediaFromUrl(url ?? ''));
    return new ThreadMessage({
      messageId: event.id,
      messageUniqueIdentifier: event.messageUniqueIdentifier,
      messageDirection: 'S',
      message: event.message,
      messageTimestampUTC: this.timeOf(
        scheduledTime ?? event.messageTimestamp ?? new Date(),
        !!scheduledTime,
        event.locationId,
      ),
      deliveryStatus: scheduledTime ? 'scheduled' : 'sent',
      deliveryError: null,
      isScheduled: scheduledTime !== null,
      isRecurring: event.isRecurring,
      isGeolocationRequest: event.isGeolocationRequest,
      latitude: null,
      longitude: null,
      mmsAttachments: this.vlmMediaService.sortAttachements(attachments),
      sender: { firstName: event.firstName, lastName: event.lastName, profileImageUrl: event.profileImageUrl },
      redaction: null,
      customerId: event.customerId,
    });
  }

  /** A scheduled message reads as clocks on its dashboard show it, since that is how its time was chosen. */
  private timeOf(date: Date | null, isScheduled: boolean | undefined, locationId: LocationId): Date | null {
    if (!date || !isScheduled) return date;
    return this.dateTimeService.inZone(date, this.permissionsService.getLocationById(locationId)?.timeZoneId);
  }
}
