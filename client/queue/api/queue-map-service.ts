import { inject, Service } from '@angular/core';
import { endOfDay } from 'date-fns';
import { LookupMapService } from '../../business/lookups/lookup-map-service';
import type { PageDto } from '../../business/lookups/lookups-dto';
import { AttachmentsMapService } from '../../business/media/attachments-map-service';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import type { IMessageSentEvent } from '../../business/messages/message-send-result';
import { MessagingMapService } from '../../business/messages/messaging-map-service';
import type { Answered } from '../../core/api/answered';
import type { PagedData } from '../../core/api/api-messages';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import { DateTimeService } from '../../core/time/date-time-service';
import type { BroadcastMessageEvent } from '../../session/events/server-event-records';
import { DashboardClock } from '../../session/time/dashboard-clock';
import type { QueueMessageMembers } from '../queue-message';
import { QueueMessage } from '../queue-message';
import type {
  AdvancedSearchPageDto,
  AdvancedSearchRequestDto,
  QueueMessageDto,
  QueuePageDto,
  ScheduledMessageDto,
} from './queue-dto';
import type { AdvancedSearchRequest, AdvancedSearchResult, QueuePage, ScheduledMessage } from './queue-records';

/** Turns the server's records of the queue into the client's. */
@Service()
export class QueueMapService {
  private readonly attachmentsMapService = inject(AttachmentsMapService);
  private readonly dashboardClock = inject(DashboardClock);
  private readonly dateTimeService = inject(DateTimeService);
  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly lookupMapService = inject(LookupMapService);
  private readonly messagingMapService = inject(MessagingMapService);
  private readonly vlmMediaService = inject(VlmMediaService);

  mapQueueData({ items, totalCount, pageSize }: Answered<QueuePageDto>): QueuePage {
    return { data: (items ?? []).map((row) => this.mapQueueMessage(row)), totalCount, pageSize };
  }

  mapQueueMessage({ lockedBy, ...r }: Answered<QueueMessageDto>): QueueMessage {
    const row = this.completeRow({
      ...r,
      messageTimestampUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.messageTimestampUTC),
      contactTags: this.lookupMapService.mapContactDetailTags(r.contactTags),
      mmsAttachments: (r.mmsAttachments ?? []).map((url) => this.vlmMediaService.mapMediaFromUrl(url)),
      messageTags: this.messagingMapService.mapMessagesTags(r.messageTags),
      lastResolvedByUserName: this.domainUtilsService.fixUserName(r.lastResolvedByUserName),
      lastResolvedUtc: this.dateTimeService.convertFromUtcDateTimeDTO(r.lastResolvedUtc),
      optedOutUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.optedOutUTC),
      isGeolocationRequest: r.isGeolocationRequest ?? false,
      sender: this.messagingMapService.mapMessageSender(r.sender),
    });
    if (lockedBy) row.lockConversationInfo = lockedBy;
    return row;
  }

  /** The row of a text that the hub tells of. */
  mapBroadcastQueueMessage(event: BroadcastMessageEvent): QueueMessage {
    const { senderFirstName: firstName, senderLastName: lastName, senderProfilePicUrl: profileImageUrl } = event;
    const isSent = event.messageDirection === 'S' && (firstName || lastName || profileImageUrl);
    return this.completeRow({
      messageId: event.id,
      messageDirection: event.messageDirection,
      message: event.body,
      messageTimestampUTC: event.messageTimestamp,
      deliveryStatus: event.status,
      deliveryError: event.deliveryErrorCode,
      customerId: event.customerId,
      contactId: event.contactId,
      displayName: event.customerDisplayName ?? '',
      phoneNumber: event.phoneNumber ?? '',
      contactTags: event.contactTags,
      mmsAttachments: event.media,
      messageTags: event.tags,
      isResolved: event.isResolved,
      lastResolvedByUserId: event.lastResolvedByUserId,
      lastResolvedByUserName: event.lastResolvedByUserName,
      lastResolvedUtc: event.lastResolvedUtc,
      isSuppressed: event.isSuppressed,
      optedOutUTC: event.optedOutUTC,
      latitude: event.latitude,
      longitude: event.longitude,
      isGeolocationRequest: event.isGeolocationRequest,
      sender: isSent
        ? { firstName: firstName ?? '', lastName: lastName ?? '', profileImageUrl: profileImageUrl ?? '' }
        : null,
    });
  }

  /** The row of a text that this client has sent, which tells of its contact no more than the name. */
  mapSentQueueMessage(event: IMessageSentEvent): QueueMessage {
    const { firstName, lastName, profileImageUrl } = event;
    return this.completeRow({
      messageId: event.id,
      messageDirection: 'S',
      message: event.message,
      messageTimestampUTC: event.messageTimestamp,
      deliveryStatus: 'sent',
      deliveryError: null,
      customerId: event.customerId,
      contactId: event.contactId,
      displayName: event.customerDisplayName,
      phoneNumber: event.phoneNumber,
      contactTags: [],
      messageTags: [],
      isResolved: false,
      lastResolvedByUserId: null,
      lastResolvedByUserName: '',
      lastResolvedUtc: null,
      isSuppressed: false,
      optedOutUTC: null,
      latitude: null,
      longitude: null,
      isGeolocationRequest: event.isGeolocationRequest,
      mmsAttachments: event.medias.map(({ isVideo, mimeType, url }) => ({ isVideo, mimeType, url })),
      sender: firstName || lastName || profileImageUrl ? { firstName, lastName, profileImageUrl } : null,
    });
  }

  mapAdvancedSearchRequest(
    locationId: LocationId,
    pageNumber: number,
    pageSize: number,
    request: AdvancedSearchRequest,
  ): AdvancedSearchRequestDto {
    return {
      ...request,
      locationId,
      pageNumber,
      pageSize,
      startDate: request.startDate.toISOString(),
      endDate: endOfDay(request.endDate).toISOString(),
    };
  }

  mapAdvancedSearchData({ items, ...page }: Answered<AdvancedSearchPageDto>): AdvancedSearchResult {
    const data = (items ?? []).map((hit) => ({
      ...hit,
      messageTimestampUTC: this.dateTimeService.convertFromUtcDateTimeDTO(hit.messageTimestampUTC),
    }));
    return { ...page, data };
  }

  mapScheduledMessagesData({ items, totalCount }: Answered<PageDto<ScheduledMessageDto>>): PagedData<ScheduledMessage> {
    return { data: (items ?? []).map((message) => this.mapScheduledMessage(message)), totalCount };
  }

  /** A row with what follows from its other members. */
  private completeRow(members: QueueMessageMembers): QueueMessage {
    const row = new QueueMessage(members);
    row.timestampText = this.dateTimeService.getDaysStringFromToday(row.messageTimestampUTC);
    if (row.deliveryStatus === 'sending') row.deliveryStatus = 'sent';
    // As the viewer has them, which is opened by their position.
    row.mmsAttachments = this.vlmMediaService.sortAttachements(row.mmsAttachments);
    row.recalcTags();
    row.recalcAttachments();
    return row;
  }

  private mapScheduledMessage(r: Answered<ScheduledMessageDto>): ScheduledMessage {
    const messageTimestamp = this.dateTimeService.convertFromUtcDateTimeDTO(r.messageTimestampUTC);
    const mmsAttachments = (r.mmsAttachments ?? []).map((media) => this.attachmentsMapService.mapAttachment(media));
    const recurrence = this.lookupMapService.mapToMessageRecurrenceFromVm(r.recurrence);
    if (recurrence && messageTimestamp)
      recurrence.scheduleString = recurrence.getScheduleString(this.dashboardClock.here(messageTimestamp));
    return {
      messageUniqueIdentifier: r.messageUniqueIdentifier,
      customerId: r.customerId,
      displayName: r.displayName,
      phoneNumber: r.phoneNumber,
      messageTimestamp,
      message: r.message,
      mmsAttachments,
      signatureId: r.signatureId,
      recurrence,
      responseByUserName: this.domainUtilsService.fixUserName(r.responseByUserName),
      hint: this.domainUtilsService.getMessageHint(r.message, '', mmsAttachments.length > 0),
      isSent: false,
    };
  }
}
