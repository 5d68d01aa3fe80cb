/*
 * Checks the schedule functions on small tables of times written as text. Periods are built from
 * that text, and closed hours are turned back into it for comparison.
 */
import { format } from 'date-fns';
import type { SchedulePeriod } from './schedule-period';
import { checkDateTimeOverlap, closedHours, mergeDays, timeAt } from './schedule-period';

/** A period such as "09:00-12:00". The second one of a day may lie on another date. */
const period = (text: string, index: number): SchedulePeriod => {
  // Index 0 falls in 2010 and index 1 in 2011, so a comparison of whole dates instead of minutes
  // would miss the overlaps below.
  const [periodStart, periodEnd] = text.split('-').map((time) => new Date(`20${10 + index}-06-15T${time}`));
  return { dayNumber: 1, periodStart, periodEnd };
};

// End minutes are inclusive: 12:00 to 12:00 overlaps, while 12:01 does not.
it.each([
  [['09:00-12:00', '11:00-13:00'], true],
  [['09:00-12:00', '12:00-15:00'], true],
  [['09:00-12:00', '12:01-15:00'], false],
  [['13:00-15:00', '09:00-12:00'], false],
  [['08:00-09:00', '08:30-10:00', '17:00-18:00'], true],
])('finds that %j overlap: %s', (texts, isOverlapping) => {
  expect(checkDateTimeOverlap(texts.map(period))).toBe(isOverlapping);
});

// In the last row the sorted periods leave only minutes 721 to 779, which is 12:01 to 12:59.
it.each([
  [[], ['00:00-23:59']],
  [['09:00-17:00'], ['00:00-08:59', '17:01-23:59']],
  [['13:00-23:59', '00:00-12:00'], ['12:01-12:59']],
])('takes %j out of the day and leaves %j', (open, closed) => {
  const text = ({ periodStart, periodEnd }: SchedulePeriod) =>
    [periodStart, periodEnd].map((time) => format(time!, 'HH:mm')).join('-');
  expect(closedHours(1, open.map(period)).map(text)).toEqual(closed);
});

it('leaves the days alone that only others have changed', () => {
  const from = (dayNumber: number, hour: number, seq?: number) => ({
    dayNumber,
    periodStart: timeAt(hour * 60),
    periodEnd: timeAt(18 * 60),
    seq,
  });
  const opened = [from(1, 8, 0), from(2, 8, 1), from(3, 8, 2)];
  const edited = [from(0, 10), from(1, 8, 0), from(2, 9, 1)];
  // Monday and Thursday changed only here, so they are kept; Wednesday, which the user removed,
  // stays removed.
  const latest = [from(1, 7, 0), from(2, 8, 1), from(3, 8, 2), from(4, 8, 3)];
  expect(mergeDays(opened, edited, latest)).toEqual([from(0, 10), from(1, 7, 0), from(2, 9, 1), from(4, 8, 3)]);
});
