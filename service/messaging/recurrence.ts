import { TZDate } from '@date-fns/tz';
import { addDays, addMonths, addYears, differenceInCalendarWeeks, format, getDaysInMonth, setDate } from 'date-fns';
import type { MessageRecurrenceDtoVm } from '../../client/business/lookups/lookups-dto.ts';
import type { MessageRepeatMode, MonthDayMode, RepeatStopMode } from '../../client/business/lookups/repeat-modes.ts';

const weeks: MessageRepeatMode = 2;
const months: MessageRepeatMode = 3;
const years: MessageRepeatMode = 4;
const dayOfMonth: MonthDayMode = 0;
const last: MonthDayMode = 5;
const untilDate: RepeatStopMode = 2;
const afterLimitedNumber: RepeatStopMode = 3;

function nextInWeek(date: Date, interval: number, mask: number): Date {
  let next = date;
  do next = addDays(next, 1);
  while (!(mask & (1 << next.getDay())) || differenceInCalendarWeeks(next, date) % interval !== 0);
  return next;
}

/** The day that a month's rule names: one with a number, or such as its second Tuesday. */
function dayIn(month: Date, mode: MonthDayMode, kind: number): Date {
  const length = getDaysInMonth(month);
  if (mode === dayOfMonth) return setDate(month, Math.min(kind, length));
  const first = 1 + ((kind - setDate(month, 1).getDay() + 7) % 7);
  const wanted = first + 7 * ((mode === last ? 5 : mode) - 1);
  return setDate(month, wanted > length ? wanted - 7 : wanted);
}

/** When a repeating message goes out next, by the clocks of the dashboard's time zone; nothing after the last time. */
export function nextSending(
  sent: Date,
  recurrence: MessageRecurrenceDtoVm,
  zone: string,
  timesSent: number,
): Date | undefined {
  const { repeatMode, repeatStopMode, repeatStopDate, repeatStopAfter } = recurrence;
  if (repeatStopMode === afterLimitedNumber && timesSent >= repeatStopAfter) return undefined;
  const date = new TZDate(sent.getTime(), zone);
  let next: Date;
  if (repeatMode === weeks) next = nextInWeek(date, recurrence.repeatInWeeks, recurrence.repeatInWeekdaysMask);
  else if (repeatMode === months) {
    const month = addMonths(setDate(date, 1), recurrence.repeatInMonths);
    next = dayIn(month, recurrence.repeatInMonthsMode, recurrence.repeatInMonthsKind);
  } else if (repeatMode === years) next = addYears(date, recurrence.repeatInYears);
  else next = addDays(date, recurrence.repeatInDays);
  const isOver = repeatStopMode === untilDate && format(next, 'yyyy-MM-dd') > (repeatStopDate ?? '').slice(0, 10);
  return isOver ? undefined : new Date(next.getTime());
}
