import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { UsageReport } from '../usage-report';
import type { UsageReportDto } from './usage-report-dto';
import { UsageReportMapService } from './usage-report-map-service';

@Service()
export class UsageReportApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly dateTimeService = inject(DateTimeService);
  private readonly mapService = inject(UsageReportMapService);

  /** Counts the pages from 0. This report alone takes the days as the local clocks have them, written as if in UTC. */
  async getReport(start: Date, end: Date, page: number, pageSize: number): Promise<UsageReport> {
    const [startDate, endDate] = [start, end].map((date) =>
      this.dateTimeService.convertToUtcDateTime(date).toISOString(),
    );
    const query = { startDate, endDate, page, pageSize };
    return this.mapService.mapDtoToUsageReport(
      await this.authApiService.getPage<UsageReportDto>('Reports/GetUsageReport', query),
    );
  }
}
