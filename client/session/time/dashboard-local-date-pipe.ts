import type { PipeTransform } from '@angular/core';
import { inject, Pipe } from '@angular/core';
import { DashboardClock } from './dashboard-clock';
import { DashboardDatePipe } from './dashboard-date-pipe';

/** The date in the current dashboard's time zone. The pattern counts only where the zone is unknown. */
@Pipe({ name: 'vlmDashboardLocalDate', pure: false })
export class DashboardLocalDatePipe implements PipeTransform {
  private readonly clock = inject(DashboardClock);
  private readonly dashboardDate = inject(DashboardDatePipe);

  transform(date: Date | null | undefined, pattern?: string): string {
    return this.dashboardDate.transform(date, this.clock.zone() ? undefined : pattern);
  }
}
