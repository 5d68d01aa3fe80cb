import { getDaysInMonth } from 'date-fns';
import { describeMonthDay } from '../../business/messages/message-recurrence';
import { MonthDayMode } from '../../business/messages/repeat-modes';

/** The day on which a monthly message repeats. */
export interface MonthDay {
  id: string;
  name: string;
  mode: MonthDayMode;
  kind: number;
}

export function monthDay(mode: MonthDayMode, kind: number): MonthDay {
  return { id: `${mode}-${kind}`, name: `On the ${describeMonthDay(mode, kind)}`, mode, kind };
}

/** What a date can stand for in each month: the 12th, its second Tuesday, and in the last week its last one. */
export function monthDaysOf(date: Date): MonthDay[] {
  const [day, weekday] = [date.getDate(), date.getDay()];
  const week = Math.ceil(day / 7);
  return [
    monthDay(MonthDayMode.DayOfMonth, day),
    ...(week < MonthDayMode.Last ? [monthDay(week as MonthDayMode, weekday)] : []),
    ...(day + 7 > getDaysInMonth(date) ? [monthDay(MonthDayMode.Last, weekday)] : []),
  ];
}

/** The same choice for another date: who wanted a second Tuesday gets the new date's place among its weekdays. */
export function moveMonthDay(mode: MonthDayMode, date: Date): MonthDay {
  const days = monthDaysOf(date);
  const isNumbered = mode === MonthDayMode.DayOfMonth;
  return days.find((day) => day.mode === mode) ?? days[isNumbered ? 0 : 1];
}
