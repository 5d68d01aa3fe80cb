import type { PipeTransform } from '@angular/core';
import { inject, Injectable, Pipe } from '@angular/core';
import { format } from 'date-fns';
import { DashboardClock } from './dashboard-clock';

/** The time of day in the current dashboard's time zone. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmDashboardLocalTime', pure: false })
export class DashboardLocalTimePipe implements PipeTransform {
  private readonly clock = inject(DashboardClock);

  transform(date: Date | null | undefined): string {
    if (!date) return '';
    // Some browsers put a narrow blank before "PM", which would differ from the times shown in the local zone.
    return this.clock.formats()?.time.format(date).replace('\u202f', ' ') ?? format(date, 'h:mm a');
  }
}
