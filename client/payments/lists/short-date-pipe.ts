import type { PipeTransform } from '@angular/core';
import { inject, Pipe } from '@angular/core';
import { format } from 'date-fns';
import { DashboardClock } from '../../session/time/dashboard-clock';

/** A date as lists of payments have room for, in the time zone of the current dashboard. */
@Pipe({ name: 'vlmShortDate', pure: false })
export class ShortDatePipe implements PipeTransform {
  private readonly dashboardClock = inject(DashboardClock);

  transform(date: Date, pattern = 'MM-dd-yy'): string {
    return format(this.dashboardClock.here(date), pattern);
  }
}
