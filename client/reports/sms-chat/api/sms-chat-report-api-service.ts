/*
 * Fetches one page of website chat messages and hands the answer to the map service, which returns
 * the report in the form the page works with. Dates leave as ISO strings in UTC.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { SortDirection } from '../../../kit/lists/sort/sort-option';
import type { SmsChatReport } from '../sms-chat-report';
import type { SmsChatReportDto } from './sms-chat-report-dto';
import { SmsChatReportMapService } from './sms-chat-report-map-service';

@Service()
export class SmsChatReportApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(SmsChatReportMapService);

  /** Counts the pages from 0. `recalcStats` asks how many messages went to each dashboard. */
  async getReport(
    phoneNumberId: LocationId,
    start: Date,
    end: Date,
    routeDashboardId: LocationId | undefined,
    page: number,
    pageSize: number,
    recalcStats: boolean,
    orderBy: string,
    direction: SortDirection,
  ): Promise<SmsChatReport> {
    // Without a `routeDashboardId` the request is for the messages of all dashboards. The order
    // travels as a flag: 'asc' gives false, and whatever else comes in counts as descending.
    const report = await this.authApiService.get<SmsChatReportDto>('sms-chat/messages2', {
      phoneNumberId,
      startDate: start.toISOString(),
      endDate: end.toISOString(),
      routeDashboardId,
      page,
      pageSize,
      recalcStats,
      orderBy,
      isOrderDesc: direction !== 'asc',
    });
    return this.mapService.mapDtoToSmsChatReport(report);
  }
}
