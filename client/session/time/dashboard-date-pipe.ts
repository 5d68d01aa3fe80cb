import type { PipeTransform } from '@angular/core';
import { inject, Injectable, Pipe } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { DashboardClock } from './dashboard-clock';

/** A date or time in any pattern, by the clocks of the current dashboard. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmDashboardDate', pure: false })
export class DashboardDatePipe implements PipeTransform {
  private readonly clock = inject(DashboardClock);
  private readonly localDate = inject(LocalDatePipe);

  transform(date: Date | null | undefined, pattern?: string): string {
    return date ? this.localDate.transform(this.clock.here(date), pattern) : '';
  }
}
