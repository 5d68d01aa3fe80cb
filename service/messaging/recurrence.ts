/*
 * Reads the rule by which a message repeats and works out its next sending from the last one. The
 * check turns the capitalised keys of a request into the form used inside, and recurrenceDto turns
 * them back. nextSending steps through the calendar in the dashboard's time zone and leaves weeks
 * and months to helpers, which count on the ranges that the check enforces.
 */
import { TZDate } from '@date-fns/tz';
import { addDays } from 'date-fns/addDays';
import { addMonths } from 'date-fns/addMonths';
import { addYears } from 'date-fns/addYears';
import { differenceInCalendarWeeks } from 'date-fns/differenceInCalendarWeeks';
import { format } from 'date-fns/format';
import { getDaysInMonth } from 'date-fns/getDaysInMonth';
import { setDate } from 'date-fns/setDate';
import type { MessageRecurrenceDto, MessageRecurrenceDtoVm } from '../../client/business/messages/messaging-dto.ts';
import type { MessageRepeatMode, MonthDayMode, RepeatStopMode } from '../../client/business/messages/repeat-modes.ts';
import type { Check } from '../http/checks.ts';
import { oneOf, optional, record, time, whole } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';

/**
 * Mode 1, by days, has no constant: it is what remains in nextSending when none of these match.
 */
const weeks: MessageRepeatMode = 2;
const months: MessageRepeatMode = 3;
const years: MessageRepeatMode = 4;
const dayOfMonth: MonthDayMode = 0;
const last: MonthDayMode = 5;
const untilDate: RepeatStopMode = 2;
const afterLimitedNumber: RepeatStopMode = 3;

/**
 * At least 1: with 0 weeks the remainder in nextInWeek would be NaN and its loop would not end.
 */
const interval = whole(1, 99);
const settings = record<MessageRecurrenceDto>({
  RepeatMode: oneOf(1, 2, 3, 4),
  RepeatInDays: interval,
  RepeatInWeeks: interval,
  RepeatInWeekdaysMask: whole(0, 127),
  RepeatInMonths: interval,
  RepeatInMonthsMode: oneOf(0, 1, 2, 3, 4, 5),
  RepeatInMonthsKind: whole(0, 31),
  RepeatInYears: interval,
  RepeatStopMode: oneOf(1, 2, 3),
  RepeatStopDate: optional(time, null),
  RepeatStopAfter: optional(whole(1, 999), 1),
});

/** Reads how a message of a request repeats. */
export const recurrence: Check<MessageRecurrenceDtoVm> = (value, name) => {
  const members = Object.entries(settings(value, name)).map(([key, each]) => [
    key[0].toLowerCase() + key.slice(1),
    each,
  ]);
  const result = Object.fromEntries(members) as MessageRecurrenceDtoVm;
  // An empty mask is within its range but matches no day, so nextInWeek would search forever.
  if (result.repeatMode === weeks && !result.repeatInWeekdaysMask) {
    throw new HttpError(400, 'A message that repeats by weeks needs a day of the week.');
  }
  return result;
};

/** The same as events carry it. */
export function recurrenceDto(rule: MessageRecurrenceDtoVm): MessageRecurrenceDto {
  const members = Object.entries(rule).map(([key, each]) => [key[0].toUpperCase() + key.slice(1), each]);
  return Object.fromEntries(members) as MessageRecurrenceDto;
}

function nextInWeek(date: Date, interval: number, mask: number): Date {
  let next = date;
  // Starts on the day after and accepts a day whose bit is set, in a week that is a multiple of
  // the interval away. From Friday, January 8, 2027, with mask 34 and interval 2, it passes over
  // January 11 and 15, one week on, and stops at Monday the 18th.
  do next = addDays(next, 1);
  while (!(mask & (1 << next.getDay())) || differenceInCalendarWeeks(next, date) % interval !== 0);
  return next;
}

/** The day that a month's rule names: one with a number, or such as its second Tuesday. */
function dayIn(month: Date, mode: MonthDayMode, kind: number): Date {
  const length = getDaysInMonth(month);
  // Day 31 becomes 28 in February 2027, and 0 becomes 1.
  if (mode === dayOfMonth) return setDate(month, Math.min(Math.max(kind, 1), length));
  // The first such weekday of the month. For a Tuesday in February 2027, which begins on a Monday,
  // 1 + (2 - 1 + 7) % 7 is 2, and the second one is the 9th.
  const first = 1 + ((kind - setDate(month, 1).getDay() + 7) % 7);
  const wanted = first + 7 * ((mode === last ? 5 : mode) - 1);
  // The last one is tried as a fifth: Friday, February 33 goes back a week to the 26th. One step
  // is enough, as 35 is the highest possible and no month has fewer than 28 days.
  return setDate(month, wanted > length ? wanted - 7 : wanted);
}

/** When a repeating message goes out next, by the clocks of the dashboard's time zone; nothing after the last time. */
export function nextSending(
  sent: Date,
  rule: MessageRecurrenceDtoVm,
  zone: string,
  timesSent: number,
): Date | undefined {
  const { repeatMode, repeatStopMode, repeatStopDate, repeatStopAfter } = rule;
  if (repeatStopMode === afterLimitedNumber && timesSent >= repeatStopAfter) return undefined;
  // Steps on a TZDate keep the hour on the zone's clocks, whatever zone the server runs in.
  const date = new TZDate(sent.getTime(), zone);
  let next: Date;
  if (repeatMode === weeks) next = nextInWeek(date, rule.repeatInWeeks, rule.repeatInWeekdaysMask);
  else if (repeatMode === months) {
    // Goes by the first of the month, and dayIn takes the day from the rule again, so a message
    // for day 31 that went out on February 28 returns to March 31.
    const month = addMonths(setDate(date, 1), rule.repeatInMonths);
    next = dayIn(month, rule.repeatInMonthsMode, rule.repeatInMonthsKind);
  } else if (repeatMode === years) next = addYears(date, rule.repeatInYears);
  else next = addDays(date, rule.repeatInDays);
  // Compares calendar days as text, so the stop day itself still gets its message and the hour and
  // offset of the stop date play no part.
  const isOver = repeatStopMode === untilDate && format(next, 'yyyy-MM-dd') > (repeatStopDate ?? '').slice(0, 10);
  return isOver ? undefined : new Date(next.getTime());
}
