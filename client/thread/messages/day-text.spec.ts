/*
 * Checks that dayText goes by a date's own calendar: January 1 in Kiritimati can begin during the
 * reader's December 31.
 */
import { TZDate } from '@date-fns/tz';
import { dayText } from './day-text';

it('says "Today" only of the reader’s own day', () => {
  vi.useFakeTimers({ now: new Date(2026, 11, 31, 21) });
  const tomorrow = new TZDate(2027, 0, 1, 9, 'Pacific/Kiritimati');
  expect([new Date(), tomorrow].map(dayText)).toEqual(['Today', 'Friday, Jan 1, 2027']);
  vi.useRealTimers();
});
