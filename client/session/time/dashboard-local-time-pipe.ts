import type { PipeTransform } from '@angular/core';
import { inject, Pipe } from '@angular/core';
import { DashboardDatePipe } from './dashboard-date-pipe';

/** The time of day in the current dashboard's time zone. */
@Pipe({ name: 'vlmDashboardLocalTime', pure: false })
export class DashboardLocalTimePipe implements PipeTransform {
  private readonly dashboardDate = inject(DashboardDatePipe);

  transform(date: Date | null | undefined): string {
    return this.dashboardDate.transform(date, 'h:mm a');
  }
}
