/*
 * Asks the server for the keywords report, either for a whole location or for one keyword, and for
 * the keywords of a location. Both reports pass through the same mapper, so callers get one shape
 * whether the items are keywords or points of a series. A failed request isn't caught here and
 * rejects the caller's promise.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { IdNameRecord } from '../../../core/id-name-record';
import type { KeywordsReportData } from '../keywords-report';
import type { KeywordsReportDto } from './keywords-report-dto';
import { KeywordsReportMapService } from './keywords-report-map-service';

@Service()
export class KeywordsReportApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(KeywordsReportMapService);

  /** Counts the pages from 0. */
  async getReportByDashboard(
    locationId: LocationId,
    start: Date,
    end: Date,
    page: number,
    pageSize: number,
    recalcStats: boolean,
  ): Promise<KeywordsReportData> {
    // The same instants in UTC: midnight at UTC-5 leaves as 05:00Z. An invalid date throws here,
    // before anything is sent.
    const [startDate, endDate] = [start.toISOString(), end.toISOString()];
    const query = { locationId, startDate, endDate, page, pageSize, recalcStats };
    return this.mapService.mapKeywordsReportData(
      await this.authApiService.get<KeywordsReportDto>('reports/keywords/by-dashboard', query),
    );
  }

  /**
   * Sends neither page nor page size, unlike the report by dashboard.
   */
  async getReportByKeyword(
    locationId: LocationId,
    keywordId: number,
    start: Date,
    end: Date,
  ): Promise<KeywordsReportData> {
    const query = { locationId, keywordId, startDate: start.toISOString(), endDate: end.toISOString() };
    return this.mapService.mapKeywordsReportData(
      await this.authApiService.get<KeywordsReportDto>('reports/keywords/by-keyword', query),
    );
  }

  async getKeywords(locationId: LocationId): Promise<IdNameRecord[]> {
    const keywords = await this.authApiService.get<{ id: number; keywordValue: string }[]>(['keywords', locationId]);
    // No answer counts as no keywords. { id: 7, keywordValue: 'SMILE' } becomes { id: 7, name:
    // 'SMILE' }.
    return (keywords ?? []).map(({ id, keywordValue }) => ({ id, name: keywordValue }));
  }
}
