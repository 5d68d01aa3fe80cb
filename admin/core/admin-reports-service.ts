import { inject, Service } from '@angular/core';
import { AuthApiService } from '@client/core/api/auth-api-service';
import { FileDownloadService } from '@client/core/api/file-download-service';
import { DateTimeService } from '@client/core/time/date-time-service';

/** Saves reports as files. */
@Service()
export class AdminReportsService {
  private readonly authApiService = inject(AuthApiService);
  private readonly fileDownloadService = inject(FileDownloadService);
  private readonly dateTimeService = inject(DateTimeService);

  createRequest(url: string, suffix?: string, body?: unknown): Promise<void> {
    return this.fileDownloadService.createRequest(url, suffix, body);
  }

  /** Without both dates the report is of all times. */
  downloadAccountsAndUsageReport(accountId: number, start?: Date, end?: Date): Promise<void> {
    const query = new URLSearchParams({ accountId: String(accountId) });
    if (start && end) {
      query.set('startDate', this.dateTimeService.convertToUtcDateTime(start).toISOString());
      query.set('endDate', this.dateTimeService.convertToUtcDateTime(end).toISOString());
    }
    return this.createRequest(`${this.authApiService.url('accountusage/report')}?${query}`);
  }
}
