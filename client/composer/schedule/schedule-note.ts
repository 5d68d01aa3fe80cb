/*
 * Shows the chosen date and time in one line, and for a repeating message its rhythm after them.
 * It follows the schedule signal of the composer, so it appears, changes and vanishes with the
 * choice. Projected content sits inside the same condition and is hidden along with the line.
 */
import { Component, inject } from '@angular/core';
import { DashboardClock } from '../../session/time/dashboard-clock';
import { DashboardLocalDatePipe } from '../../session/time/dashboard-local-date-pipe';
import { DashboardLocalTimePipe } from '../../session/time/dashboard-local-time-pipe';
import { ComposeSchedule } from './compose-schedule';

/** Says under a text when it will go out. */
@Component({
  selector: 'vlm-schedule-note',
  imports: [DashboardLocalDatePipe, DashboardLocalTimePipe],
  template: `
    @if (schedule(); as chosen) {
      <p>
        <i class="far fa-clock"></i>
        {{ chosen.scheduledDateTime | vlmDashboardLocalDate }}, {{ chosen.scheduledDateTime | vlmDashboardLocalTime }}
        @if (chosen.isRecurring && chosen.scheduledDateTime; as first) {
          · {{ chosen.recurrence.getScheduleString(dashboardClock.here(first)) }}
        }
        <ng-content />
      </p>
    }
  `,
  styles: `
    p {
      margin: 0;
      padding: 0 var(--space-4) var(--space-1);
      color: var(--accent);
      font-size: var(--text-sm);
      font-weight: 700;
    }
  `,
})
export class ScheduleNote {
  protected readonly dashboardClock = inject(DashboardClock);
  /**
   * ComposeSchedule is not provided by itself, so the note must stand beneath the provider of the
   * composer it speaks for.
   */
  protected readonly schedule = inject(ComposeSchedule).schedule;
}
