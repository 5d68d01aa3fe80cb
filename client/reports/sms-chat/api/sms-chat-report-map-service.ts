/*
 * Turns the server's answer about website chats into the report's own types. Timestamps become
 * Dates, missing names become empty strings and missing lists become empty arrays, so the views
 * can loop and compare without null checks. A dashboard's count is the exception: null passes
 * through, and the view tells it from 0.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '../../../core/api/answered';
import { StringUtilService } from '../../../core/text/string-util-service';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { SmsChatReport, SmsChatReportDashboardStat, SmsChatReportItem } from '../sms-chat-report';
import type { SmsChatReportDashboardStatDto, SmsChatReportDto, SmsChatReportItemDto } from './sms-chat-report-dto';

@Service()
export class SmsChatReportMapService {
  private readonly dateTimeService = inject(DateTimeService);
  private readonly stringUtilService = inject(StringUtilService);

  mapDtoToSmsChatReport(dto: Answered<SmsChatReportDto>): SmsChatReport {
    return {
      items: (dto.items ?? []).map((item) => this.mapSmsChatReportItem(item)),
      dashboardsStat: (dto.dashboardsStat ?? []).map((stat) => this.mapSmsChatReportDashboardStat(stat)),
      totalCount: dto.totalCount,
      isMessageRoutingEnabled: dto.isMessageRoutingEnabled,
    };
  }

  private mapSmsChatReportItem(dto: SmsChatReportItemDto): SmsChatReportItem {
    return {
      ...dto,
      fromName: dto.fromName ?? '',
      messageTimestamp: this.dateTimeService.convertFromUtcDateTimeDTO(dto.messageTimestamp),
    };
  }

  private mapSmsChatReportDashboardStat(dto: SmsChatReportDashboardStatDto): SmsChatReportDashboardStat {
    const name = dto.name ?? '';
    // `||` rather than `??`, because a missing name is already '' here. A null name with the phone
    // number '2025550142' is labelled with that number, formatted.
    const descriptionOrPhone = name || this.stringUtilService.prettyFormatPhoneNumber(dto.phoneNumber);
    return { ...dto, name, descriptionOrPhone };
  }
}
