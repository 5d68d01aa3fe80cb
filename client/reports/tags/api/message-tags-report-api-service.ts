/*
 * Fetches one page of tagged messages, together with the total that `getPage` returns beside the
 * rows, and has the map service turn both into the report.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { MessageTagsReport } from '../message-tags-report';
import type { MessageTagsReportItemDto } from './message-tags-report-dto';
import { MessageTagsReportMapService } from './message-tags-report-map-service';

@Service()
export class MessageTagsReportApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(MessageTagsReportMapService);

  /** Counts the pages from 0. */
  async getReport(
    locationId: LocationId,
    start: Date,
    end: Date,
    page: number,
    pageSize: number,
    includeMessagesFromArchivedContacts: boolean | undefined,
    tags: readonly number[],
  ): Promise<MessageTagsReport> {
    // The offset is the browser's at the moment of the call, in minutes and positive west of UTC:
    // 300 at UTC−5. The dates themselves are sent in UTC.
    const query = {
      locationId,
      timeZoneOffset: new Date().getTimezoneOffset(),
      startDate: start.toISOString(),
      endDate: end.toISOString(),
      page,
      pageSize,
      includeMessagesFromArchivedContacts,
      tags,
    };
    return this.mapService.mapDtoToReport(
      await this.authApiService.getPage<MessageTagsReportItemDto[]>('Reports/GetTaggedMessagesReport', query, true),
    );
  }
}
