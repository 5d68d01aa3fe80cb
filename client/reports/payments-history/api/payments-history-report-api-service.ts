/*
 * Asks for one page of a dashboard's payment requests between two instants and lets the map
 * service turn the answer into the report.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { PaymentsHistoryReport } from '../payments-history-report';
import type { PaymentsHistoryReportDto } from './payments-history-report-dto';
import { PaymentsHistoryReportMapService } from './payments-history-report-map-service';

@Service()
export class PaymentsHistoryReportApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(PaymentsHistoryReportMapService);

  /** The latest requests first, on pages that are counted from 0. */
  async getReport(
    dashboardId: LocationId,
    start: Date,
    end: Date,
    page: number,
    pageSize: number,
  ): Promise<PaymentsHistoryReport> {
    // The filter, sort field and direction are the same as those the page passes for its download,
    // so a change here needs one there to keep table and file alike. The offset is in minutes
    // behind UTC, 300 at UTC-5.
    const report = await this.authApiService.get<PaymentsHistoryReportDto>('authvia/payments', {
      filterId: 4,
      startDate: start.toISOString(),
      endDate: end.toISOString(),
      browserUTCOffset: new Date().getTimezoneOffset(),
      dashboardId,
      pageNumber: page,
      pageSize,
      sortField: 0,
      sort: 'desc',
    });
    return this.mapService.mapDtoToPaymentsHistoryReport(report);
  }
}
