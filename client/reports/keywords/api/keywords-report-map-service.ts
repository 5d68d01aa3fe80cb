/*
 * Turns the server's answer into the data that the page works with. The sums are copied as they
 * are, and the items are mapped one by one, which turns their UTC strings into dates.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '../../../core/api/answered';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { KeywordsReportData, KeywordsReportItem } from '../keywords-report';
import type { KeywordsReportDto, KeywordsReportItemDto } from './keywords-report-dto';

@Service()
export class KeywordsReportMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapKeywordsReportData(dto: Answered<KeywordsReportDto>): KeywordsReportData {
    const { keywordsInUse, inboundMsgCount, contactsCount, totalCount, items } = dto;
    // Missing or null items become an empty list, because the page reads their length without a
    // check.
    return {
      keywordsInUse,
      inboundMsgCount,
      contactsCount,
      totalCount,
      items: (items ?? []).map((item) => this.mapKeywordsReportItem(item)),
    };
  }

  mapKeywordsReportItem(dto: KeywordsReportItemDto): KeywordsReportItem {
    const { keywordId, keywordName, inboundMsgCount, contactsCount } = dto;
    // May be null by the item's type; the chart then leaves the label empty.
    const dateTime = this.dateTimeService.convertFromUtcDateTimeDTO(dto.dateTime);
    return { keywordId, keywordName, dateTime, inboundMsgCount, contactsCount };
  }
}
