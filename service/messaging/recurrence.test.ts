/*
 * Checks nextSending against a table of sendings in New York, with clock changes, short months and
 * both ways of stopping.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { nextSending } from './recurrence.ts';

/**
 * Each case changes only what it needs of this rule; stop mode 1 sets no end, so repeatStopAfter
 * has no effect until a case chooses mode 3.
 */
const daily = {
  repeatMode: 1,
  repeatInDays: 1,
  repeatInWeeks: 1,
  repeatInWeekdaysMask: 0,
  repeatInMonths: 1,
  repeatInMonthsMode: 0,
  repeatInMonthsKind: 1,
  repeatInYears: 1,
  repeatStopMode: 1,
  repeatStopDate: null,
  repeatStopAfter: 3,
} as const;

test('a repeating message keeps its hour on the wall and its day in the calendar', () => {
  // An undefined next means that the repeating is over. In the weekday mask 34 is 2 + 32, the bits
  // of days 1 and 5 counted from Sunday as 0.
  const cases: [sent: string, change: object, next: string | undefined][] = [
    // Clocks go forward on March 14, 2027.
    ['2027-03-13T14:00:00Z', {}, '2027-03-14T13:00:00Z'],
    // Monday and Friday of every second week.
    ['2027-01-04T14:00:00Z', { repeatMode: 2, repeatInWeeks: 2, repeatInWeekdaysMask: 34 }, '2027-01-08T14:00:00Z'],
    ['2027-01-08T14:00:00Z', { repeatMode: 2, repeatInWeeks: 2, repeatInWeekdaysMask: 34 }, '2027-01-18T14:00:00Z'],
    ['2027-01-31T14:00:00Z', { repeatMode: 3, repeatInMonthsKind: 31 }, '2027-02-28T14:00:00Z'],
    // The second Tuesday, and the last Friday.
    ['2027-01-12T14:00:00Z', { repeatMode: 3, repeatInMonthsMode: 2, repeatInMonthsKind: 2 }, '2027-02-09T14:00:00Z'],
    ['2027-01-29T14:00:00Z', { repeatMode: 3, repeatInMonthsMode: 5, repeatInMonthsKind: 5 }, '2027-02-26T14:00:00Z'],
    [
      '2027-01-31T14:00:00Z',
      { repeatStopMode: 2, repeatStopDate: '2027-02-01T00:00:00-05:00' },
      '2027-02-01T14:00:00Z',
    ],
    ['2027-02-01T14:00:00Z', { repeatStopMode: 2, repeatStopDate: '2027-02-01T00:00:00-05:00' }, undefined],
    ['2027-02-01T14:00:00Z', { repeatStopMode: 3, repeatStopAfter: 1 }, undefined],
  ];
  for (const [sent, change, next] of cases) {
    // One sending has been made already, so a limit of 1 ends the repeating.
    const found = nextSending(new Date(sent), { ...daily, ...change }, 'America/New_York', 1);
    // Both sides pass through toISOString, since it adds milliseconds that the table leaves out.
    assert.equal(found?.toISOString(), next && new Date(next).toISOString());
  }
});
