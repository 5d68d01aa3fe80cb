import { inject, Service } from '@angular/core';
import { endOfDay } from 'date-fns';
import { LookupMapService } from '../../core/lookups/lookup-map-service';
import { AttachmentsMapService } from '../../core/media/attachments-map-service';
import { VlmMediaService } from '../../core/media/vlm-media-service';
import { MessagingMapService } from '../../core/messaging/messaging-map-service';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import { DateTimeService } from '../../core/time/date-time-service';
import { QueueMessage } from '../queue-message';
import type {
  AdvancedSearchPageDto,
  AdvancedSearchRequestDto,
  QueueMessageDto,
  QueuePageDto,
  ScheduledMessageDto,
} from './queue-dto';
import type { AdvancedSearchRequest, AdvancedSearchResult, QueuePage, ScheduledMessage } from './queue-records';

/** So much of a scheduled text shows before its row is opened. */
const shortTextLength = 65;
const shownAttachments = 4;

/** Turns the server's records of the queue into the client's. */
@Service()
export class QueueMapService {
  private readonly attachmentsMapService = inject(AttachmentsMapService);
  private readonly dateTimeService = inject(DateTimeService);
  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly lookupMapService = inject(LookupMapService);
  private readonly messagingMapService = inject(MessagingMapService);
  private readonly vlmMediaService = inject(VlmMediaService);

  mapQueueData({ items, totalCount, pageSize }: QueuePageDto): QueuePage {
    return { data: items.map((row) => this.mapQueueMessage(row)), totalCount, pageSize };
  }

  mapQueueMessage({ lockedBy, ...r }: QueueMessageDto): QueueMessage {
    const messageTimestampUTC = this.dateTimeService.convertFromUtcDateTimeDTO(r.messageTimestampUTC);
    const row = Object.assign(new QueueMessage(), r, {
      messageTimestampUTC,
      timestampText: this.dateTimeService.getDaysStringFromToday(messageTimestampUTC),
      deliveryStatus: r.deliveryStatus === 'sending' ? 'sent' : r.deliveryStatus,
      contactTags: this.lookupMapService.mapContactDetailTags(r.contactTags),
      mmsAttachments: r.mmsAttachments.map((url) => this.vlmMediaService.mapMediaFromUrl(url)),
      messageTags: this.messagingMapService.mapMessagesTags(r.messageTags),
      lastResolvedByUserName: this.domainUtilsService.fixUserName(r.lastResolvedByUserName),
      lastResolvedUtc: this.dateTimeService.convertFromUtcDateTimeDTO(r.lastResolvedUtc),
      optedOutUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.optedOutUTC),
      sender: this.messagingMapService.mapMessageSender(r.sender),
    });
    if (lockedBy) row.lockConversationInfo = lockedBy;
    row.recalcTags();
    row.recalcAttachments();
    return row;
  }

  mapAdvancedSearchRequest(
    locationId: number,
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

  mapAdvancedSearchData({ items, ...page }: AdvancedSearchPageDto): AdvancedSearchResult {
    const data = items.map((hit) => ({
      ...hit,
      messageTimestampUTC: this.dateTimeService.convertFromUtcDateTimeDTO(hit.messageTimestampUTC),
    }));
    return { ...page, data };
  }

  mapScheduledMessagesData({ items, totalCount }: { items: ScheduledMessageDto[]; totalCount: number }): {
    data: ScheduledMessage[];
    totalCount: number;
  } {
    return { data: items.map((message) => this.mapScheduledMessage(message)), totalCount };
  }

  private mapScheduledMessage(r: ScheduledMessageDto): ScheduledMessage {
    const messageTimestamp = this.dateTimeService.convertFromUtcDateTimeDTO(r.messageTimestampUTC);
    const mmsAttachments = r.mmsAttachments.map((media) => this.attachmentsMapService.mapAttachment(media));
    const firstAttachments = mmsAttachments.slice(0, shownAttachments);
    const recurrence = this.lookupMapService.mapToMessageRecurrenceFromVm(r.recurrence);
    if (recurrence && messageTimestamp) recurrence.scheduleString = recurrence.getScheduleString(messageTimestamp);
    const isLong = r.message.length > shortTextLength;
    return {
      messageUniqueIdentifier: r.messageUniqueIdentifier,
      customerId: r.customerId,
      displayName: r.displayName,
      phoneNumber: r.phoneNumber,
      messageTimestamp,
      message: r.message,
      restrictedText: isLong ? `${r.message.slice(0, shortTextLength)}...` : r.message,
      mmsAttachments,
      firstAttachments,
      remainedAttachmentsNum: mmsAttachments.length - firstAttachments.length,
      signatureId: r.signatureId,
      recurrence,
      responseByUserName: this.domainUtilsService.fixUserName(r.responseByUserName),
      hint: this.domainUtilsService.getMessageHint(r.message, '', mmsAttachments.length > 0),
      showExpandButtons: isLong,
      isExpanded: false,
      isExpandedDelay: false,
      isSent: false,
    };
  }
}
