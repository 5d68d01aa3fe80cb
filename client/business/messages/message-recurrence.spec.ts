/*
 * Runs a table of partial recurrences over the defaults and compares the wording, covering each
 * repeat mode and each way of stopping.
 */
import { MessageRecurrence } from './message-recurrence';
import { MessageRepeatMode, MonthDayMode, RepeatStopMode } from './repeat-modes';

it('says in words how a message repeats', () => {
  const { RepeatWeeks, RepeatMonths, RepeatYears } = MessageRepeatMode;
  // Months count from 0 in Date, so 11 is December.
  const until = { repeatStopMode: RepeatStopMode.UntilDate, repeatStopDate: new Date(2026, 11, 24) };
  const thrice = { repeatStopMode: RepeatStopMode.AfterLimitedNumber, repeatStopAfter: 3 };
  const lastFriday = { repeatInMonthsMode: MonthDayMode.Last, repeatInMonthsKind: 5 };
  // The mask 0b0100010 is 2 + 32, the bits of Monday (1 << 1) and Friday (1 << 5).
  const cases: [recurrence: Partial<MessageRecurrence>, text: string][] = [
    [{}, 'every day'],
    [{ repeatInDays: 2, ...until }, 'every 2 days until Dec 24, 2026'],
    [{ repeatMode: RepeatWeeks, repeatInWeekdaysMask: 0b0100010 }, 'every week on Monday and Friday'],
    [{ repeatMode: RepeatMonths, repeatInMonthsKind: 22 }, 'every month on the 22nd'],
    [{ repeatMode: RepeatMonths, repeatInMonths: 3, ...lastFriday }, 'every 3 months on the last Friday'],
    [{ repeatMode: RepeatYears, ...thrice }, 'every year on May 4, 3 times'],
  ];
  for (const [recurrence, text] of cases) {
    // The first sending, May 4, shows up in the yearly wording alone.
    expect(new MessageRecurrence().with(recurrence).getScheduleString(new Date(2026, 4, 4, 9))).toBe(text);
  }
});
