/*
 * Turns the server's answer about sign-ins into the rows and the total of the login report.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '../../../core/api/answered';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { LoginReport } from '../login-report';
import type { LoginReportDto } from './login-report-dto';

@Service()
export class LoginReportMapService {
  private readonly dateTimeService = inject(DateTimeService);

  /**
   * The capitals are those of the answer; in another spelling both would be undefined.
   */
  mapDtoToLoginReport({ Items, TotalCount }: Answered<LoginReportDto>): LoginReport {
    // A missing list becomes an empty one, so the table just has no rows.
    const items = (Items ?? []).map(({ userName, loginTimestamp, deviceType, ipAddress, success }) => ({
      userName,
      timeStamp: this.dateTimeService.convertFromUtcDateTimeDTO(loginTimestamp),
      deviceType,
      ipAddress,
      result: success,
    }));
    return { items, totalCount: TotalCount };
  }
}
