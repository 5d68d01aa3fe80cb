/*
 * Asks the server for one page of a dashboard's opt-outs and passes the answer, together with its
 * total, through the map service, so that callers get dates and not text.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { OptOutReport } from '../opt-out-report';
import { OptOutMapService } from './opt-out-map-service';
import type { OptOutReportItemDto } from './opt-out-report-dto';

@Service()
export class OptOutApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(OptOutMapService);

  /** Counts the pages from 0. */
  async getReport(
    locationId: LocationId,
    start: Date,
    end: Date,
    page: number,
    pageSize: number,
  ): Promise<OptOutReport> {
    // The instants stay the same but are written in UTC, so a local midnight may show another day.
    const [startDate, endDate] = [start.toISOString(), end.toISOString()];
    const query = { locationId, startDate, endDate, page, pageSize };
    return this.mapService.mapDtoToOptOutReport(
      await this.authApiService.getPage<OptOutReportItemDto[]>('Reports/GetOptedOutsReport', query),
    );
  }
}
