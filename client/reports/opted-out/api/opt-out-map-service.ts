/*
 * Turns an answered page of opt-outs into the report's own items, with UTC text made into dates.
 */
import { inject, Service } from '@angular/core';
import type { AnsweredPage } from '../../../core/api/service-root';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { OptOutReport } from '../opt-out-report';
import type { OptOutReportItemDto } from './opt-out-report-dto';

@Service()
export class OptOutMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapDtoToOptOutReport({ data, totalCount }: AnsweredPage<OptOutReportItemDto[]>): OptOutReport {
    const items = (data ?? []).map(({ FriendlyName, OptedOutDate, PhoneNumber }) => ({
      friendlyName: FriendlyName,
      optedOutDate: this.dateTimeService.convertFromUtcDateTimeDTO(OptedOutDate),
      phoneNumber: PhoneNumber,
    }));
    // Without a total, the rows of this page are counted instead; a total of 0 is kept.
    return { items, totalCount: totalCount ?? items.length };
  }
}
