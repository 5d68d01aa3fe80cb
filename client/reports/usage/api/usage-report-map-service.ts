/*
 * Turns the server's answer for the usage report into the records the page shows. The public
 * method takes the body and the total count out of the answered page and maps the rows one by one.
 * Nothing is kept between calls.
 */
import { Service } from '@angular/core';
import type { AnsweredPage } from '../../../core/api/service-root';
import type { UsageReport, UsageReportItem } from '../usage-report';
import type { UsageReportDto, UsageReportItemDto } from './usage-report-dto';

@Service()
export class UsageReportMapService {
  mapDtoToUsageReport({ data: dto, totalCount }: AnsweredPage<UsageReportDto>): UsageReport {
    // A null or missing list gives no rows. If the answer has no total count, the rows at hand are
    // counted instead.
    const items = (dto.Items ?? []).map((item) => this.mapItem(item));
    return {
      items,
      totalCount: totalCount ?? items.length,
      totalInboundMessagesCount: dto.TotalInboundMessagesCount,
      totalOutboundMessagesCount: dto.TotalOutboundMessagesCount,
      totalOptOutsCount: dto.TotalOptOutsCount,
      totalUsageCount: dto.TotalUsageCount,
    };
  }

  /**
   * The row's total is worked out here, not sent: 120 in and 80 out give 200, and 5 opt-outs leave
   * it at 200.
   */
  private mapItem(dto: UsageReportItemDto): UsageReportItem {
    return {
      phoneNumberId: dto.PhoneNumberId,
      phoneNumberDescription: dto.PhoneNumberDescription,
      phoneNumber: dto.PhoneNumber,
      inboundMessagesCount: dto.InboundMessagesCount,
      outboundMessagesCount: dto.OutboundMessagesCount,
      optOutsCount: dto.OptOutsCount,
      totalUsage: dto.InboundMessagesCount + dto.OutboundMessagesCount,
    };
  }
}
