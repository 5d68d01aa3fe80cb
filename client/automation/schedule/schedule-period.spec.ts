import { format } from 'date-fns';
import type { SchedulePeriod } from './schedule-period';
import { checkDateTimeOverlap, closedHours } from './schedule-period';

/** A period such as "09:00-12:00". The second one of a day may lie on another date. */
const period = (text: string, index: number): SchedulePeriod => {
  const [periodStart, periodEnd] = text.split('-').map((time) => new Date(`20${10 + index}-06-15T${time}`));
  return { dayNumber: 1, periodStart, periodEnd };
};

it.each([
  [['09:00-12:00', '11:00-13:00'], true],
  [['09:00-12:00', '12:00-15:00'], true],
  [['09:00-12:00', '12:01-15:00'], false],
  [['13:00-15:00', '09:00-12:00'], false],
  [['08:00-09:00', '08:30-10:00', '17:00-18:00'], true],
])('finds that %j overlap: %s', (texts, isOverlapping) => {
  expect(checkDateTimeOverlap(texts.map(period))).toBe(isOverlapping);
});

it.each([
  [[], ['00:00-23:59']],
  [['09:00-17:00'], ['00:00-08:59', '17:01-23:59']],
  [['13:00-23:59', '00:00-12:00'], ['12:01-12:59']],
])('takes %j out of the day and leaves %j', (open, closed) => {
  const text = ({ periodStart, periodEnd }: SchedulePeriod) =>
    [periodStart, periodEnd].map((time) => format(time!, 'HH:mm')).join('-');
  expect(closedHours(1, open.map(period)).map(text)).toEqual(closed);
});
