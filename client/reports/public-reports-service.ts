import { inject, Service } from '@angular/core';
import { apiPaths } from '../core/api/api-paths';
import { AuthApiService } from '../core/api/auth-api-service';
import { FileDownloadService } from '../core/api/file-download-service';

/** Saves what the server writes out as files. */
@Service()
export class PublicReportsService {
  private readonly authApiService = inject(AuthApiService);
  private readonly reportsApiService = inject(FileDownloadService);

  /** A contact's conversation; between two dates, when both are given. */
  downloadThreadMessagesReport(start: Date | undefined, end: Date | undefined, customerId: number): Promise<void> {
    const query = [`customerId=${customerId}`, `timeZoneOffset=${new Date().getTimezoneOffset()}`];
    if (start && end) query.push(`startDate=${start.toISOString()}`, `endDate=${end.toISOString()}`);
    const { threadMessages } = apiPaths.reports;
    return this.reportsApiService.createRequest(`${this.authApiService.url(threadMessages)}?${query.join('&')}`);
  }
}
