import { inject, Service } from '@angular/core';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { OptOutReport } from '../opt-out-report';
import type { OptOutReportItemDto } from './opt-out-report-dto';

@Service()
export class OptOutMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapDtoToOptOutReport(dto: OptOutReportItemDto[], totalCount: number): OptOutReport {
    const items = dto.map(({ FriendlyName, OptedOutDate, PhoneNumber }) => ({
      friendlyName: FriendlyName,
      optedOutDate: this.dateTimeService.convertFromUtcDateTimeDTO(OptedOutDate),
      phoneNumber: PhoneNumber,
    }));
    return { items, totalCount };
  }
}
