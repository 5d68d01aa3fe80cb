import type { PipeTransform } from '@angular/core';
import { inject, Injectable, Pipe } from '@angular/core';
import { LocalTimePipe } from '../../core/text/pipes/local-time-pipe';
import { DashboardClock } from './dashboard-clock';

/** The time of day in the current dashboard's time zone. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmDashboardLocalTime', pure: false })
export class DashboardLocalTimePipe implements PipeTransform {
  private readonly clock = inject(DashboardClock);
  private readonly localTime = inject(LocalTimePipe);

  transform(date: Date | null | undefined): string {
    return this.clock.read(date, 'time') ?? this.localTime.transform(date);
  }
}
