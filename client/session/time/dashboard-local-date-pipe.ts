import type { PipeTransform } from '@angular/core';
import { inject, Injectable, Pipe } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { DashboardClock } from './dashboard-clock';

/** The date in the current dashboard's time zone. The pattern counts only where the zone is unknown. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmDashboardLocalDate', pure: false })
export class DashboardLocalDatePipe implements PipeTransform {
  private readonly clock = inject(DashboardClock);
  private readonly localDate = inject(LocalDatePipe);

  transform(date: Date | null | undefined, pattern?: string): string {
    return this.clock.read(date, 'date') ?? this.localDate.transform(date, pattern);
  }
}
