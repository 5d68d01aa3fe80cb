import { changesOf } from '../../kit/requests/latest';
import { weekdays } from './weekdays';

/** A time of the week, by the dashboard's clocks. Of the two dates only hours and minutes count, and both belong to it. */
export interface SchedulePeriod {
  /** 0 for Sunday. */
  dayNumber: number;
  /** None while a box is empty. */
  periodStart: Date | null;
  periodEnd: Date | null;
  /** As the server gives it; none for a new period. */
  seq?: number;
}

/** What an editor of a schedule tells of it. */
export interface ScheduleChange {
  isValid: boolean;
  items: SchedulePeriod[];
}

export const lastMinute = 24 * 60 - 1;

export const minuteOf = (time: Date): number => time.getHours() * 60 + time.getMinutes();

/** A time alone as a date; all times of a schedule lie on this day. */
export const timeAt = (minute: number): Date => new Date(2000, 1, 1, 0, minute);

/** What is wrong with a period, if anything. */
export function findPeriodError({ periodStart, periodEnd }: SchedulePeriod): string | undefined {
  if (!periodStart || !periodEnd) return 'Select a time or deselect the day.';
  if (minuteOf(periodStart) > minuteOf(periodEnd)) return 'Start time must be earlier than end time.';
  return undefined;
}

/** Whether two periods of one day have a minute in common. Those that have no times yet overlap with none. */
export function checkDateTimeOverlap(periods: readonly SchedulePeriod[]): boolean {
  const spans = spansOf(periods);
  return spans.some(({ end }, i) => i + 1 < spans.length && end >= spans[i + 1].start);
}

/** The hours of a day that lie outside the open ones. */
export function closedHours(dayNumber: number, open: readonly SchedulePeriod[]): SchedulePeriod[] {
  const closed: SchedulePeriod[] = [];
  let next = 0;
  const close = (end: number) => {
    if (end >= next) closed.push({ dayNumber, periodStart: timeAt(next), periodEnd: timeAt(end) });
  };
  for (const { start, end } of spansOf(open)) {
    close(start - 1);
    next = Math.max(next, end + 1);
  }
  close(lastMinute);
  return closed;
}

/** What a user has made of some days of the week, with the other days as the server has them by now. */
export function mergeDays(
  opened: readonly SchedulePeriod[],
  edited: readonly SchedulePeriod[],
  latest: readonly SchedulePeriod[],
): SchedulePeriod[] {
  const [before, after, stored] = [opened, edited, latest].map((periods) =>
    weekdays.map((_, dayNumber) => periods.filter((period) => period.dayNumber === dayNumber)),
  );
  const changes = changesOf(before, after);
  return stored.flatMap((periods, dayNumber) => changes[dayNumber] ?? periods);
}

/** From minute to minute, the earliest first. */
function spansOf(periods: readonly SchedulePeriod[]): { start: number; end: number }[] {
  return periods
    .flatMap(({ periodStart, periodEnd }) =>
      periodStart && periodEnd ? { start: minuteOf(periodStart), end: minuteOf(periodEnd) } : [],
    )
    .sort((a, b) => a.start - b.start);
}
