/*
 * Turns a page of tagged messages into the report's own types, with real Dates and readable
 * directions. Redacted text is replaced here, before a view can get hold of it.
 */
import { inject, Service } from '@angular/core';
import type { AnsweredPage } from '../../../core/api/service-root';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { MessageTagsReport, MessageTagsReportItem } from '../message-tags-report';
import type { MessageTagsReportItemDto } from './message-tags-report-dto';

@Service()
export class MessageTagsReportMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapDtoToReport({ data, totalCount }: AnsweredPage<MessageTagsReportItemDto[]>): MessageTagsReport {
    const items = (data ?? []).map((item) => this.mapItem(item));
    // Without a total, the rows at hand are counted, which covers this page alone. `??` lets a
    // total of 0 stand.
    return { items, totalCount: totalCount ?? items.length };
  }

  private mapItem(dto: MessageTagsReportItemDto): MessageTagsReportItem {
    // Only 'S' reads as sent; 'R' and whatever else comes in read as received. A missing responder
    // becomes ''.
    return {
      messageTimestamp: this.dateTimeService.convertFromUtcDateTimeDTO(dto.MessageTimestamp),
      // Whatever the server still sends of it, the report shows nothing that has been taken away.
      messageText: dto.MessageIsRedacted ? 'This message was redacted.' : dto.MessageText,
      messageDirection: dto.MessageDirection === 'S' ? 'Sent' : 'Received',
      messageIsRedacted: dto.MessageIsRedacted,
      customerPhoneNumber: dto.CustomerPhoneNumber,
      responsedByUserName: dto.ResponsedByUserName ?? '',
      contactName: dto.ContactName,
      tag: dto.Tag,
    };
  }
}
