import type { PipeTransform } from '@angular/core';
import { inject, Injectable, Pipe } from '@angular/core';
import { format } from 'date-fns';
import { DashboardClock } from './dashboard-clock';

/** The date in the current dashboard's time zone. The pattern counts only where the zone is unknown. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmDashboardLocalDate', pure: false })
export class DashboardLocalDatePipe implements PipeTransform {
  private readonly clock = inject(DashboardClock);

  transform(date: Date | null | undefined, pattern = 'MMM d, yyyy'): string {
    if (!date) return '';
    return this.clock.formats()?.date.format(date) ?? format(date, pattern);
  }
}
