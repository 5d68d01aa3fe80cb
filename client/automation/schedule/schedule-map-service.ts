/*
 * Converts schedule periods between the server's time format and the client's dates, leaving each
 * time to DateTimeService.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '../../core/api/answered';
import { DateTimeService } from '../../core/time/date-time-service';
import type { SchedulePeriodDto } from './schedule-dto';
import type { SchedulePeriod } from './schedule-period';

/** Turns the server's periods into the client's and back. */
@Service()
export class ScheduleMapService {
  private readonly dateTimeService = inject(DateTimeService);

  /**
   * A missing answer gives an empty list, so callers can loop over the result without a check.
   */
  mapSchedule(list: Answered<SchedulePeriodDto[]>): SchedulePeriod[] {
    return (list ?? []).map(({ dayNumber, periodStart, periodEnd, seq }) => ({
      dayNumber,
      periodStart: this.dateTimeService.convertFromTimeDTO(periodStart),
      periodEnd: this.dateTimeService.convertFromTimeDTO(periodEnd),
      seq,
    }));
  }

  /** An editor lets nothing without its times through. */
  mapToScheduleDto(list: readonly SchedulePeriod[]): SchedulePeriodDto[] {
    // An empty array adds nothing in flatMap, so a period with either time missing is dropped. The
    // seq stays behind too: only day and times go out.
    return list.flatMap(({ dayNumber, periodStart, periodEnd }) =>
      periodStart && periodEnd
        ? {
            dayNumber,
            periodStart: this.dateTimeService.convertToTimeDTO(periodStart),
            periodEnd: this.dateTimeService.convertToTimeDTO(periodEnd),
          }
        : [],
    );
  }
}
