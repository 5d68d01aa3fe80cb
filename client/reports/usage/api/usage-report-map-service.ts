import { Service } from '@angular/core';
import type { UsageReport, UsageReportItem } from '../usage-report';
import type { UsageReportDto, UsageReportItemDto } from './usage-report-dto';

@Service()
export class UsageReportMapService {
  mapDtoToUsageReport(dto: UsageReportDto, totalCount: number): UsageReport {
    return {
      items: dto.Items.map((item) => this.mapItem(item)),
      totalCount,
      totalInboundMessagesCount: dto.TotalInboundMessagesCount,
      totalOutboundMessagesCount: dto.TotalOutboundMessagesCount,
      totalOptOutsCount: dto.TotalOptOutsCount,
      totalUsageCount: dto.TotalUsageCount,
    };
  }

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
