/*
 * Checks the ranges of reports against a fixed clock: the dates of each preset, what `reportRange`
 * begins with for a saved state, and that an early choice outlasts the reading of that state.
 */
import { addDays, endOfDay, startOfDay } from 'date-fns';
import type { ReportRangeMode } from './report-range';
import { customRange, presetRange, rangeCaption, reportRange } from './report-range';

/**
 * Counts months from 1, whereas `Date` counts from 0, so `day(3, 12)` is 12 March.
 */
const day = (month: number, date: number, year = 2024) => startOfDay(new Date(year, month - 1, date));

describe('the range of a report', () => {
  // Month 2 is March. As February 2024 has 29 days, 30 days before 12 March is 11 February.
  beforeEach(() => vi.useFakeTimers({ now: new Date(2024, 2, 12, 15, 30) }));
  afterEach(() => vi.useRealTimers());

  it.each<[ReportRangeMode, Date]>([
    ['today', day(3, 12)],
    ['7days', day(3, 5)],
    ['30days', day(2, 11)],
    ['month', day(3, 1)],
    ['year', day(1, 1)],
  ])('%s goes from the start of its first day to the end of today', (mode, start) => {
    expect(presetRange(mode)).toEqual({
      rangeMode: mode,
      customRangeStart: start,
      customRangeEnd: endOfDay(day(3, 12)),
    });
  });

  // The end is moved to the last instant of its day, while the start stays at midnight.
  const saved = (startDate: Date, endDate: Date, others = {}) => ({ startDate, endDate: endOfDay(endDate), ...others });
  it.each([
    ['the last 30 days at first', undefined, 'Last 30 days', day(2, 11)],
    [
      'chosen dates, also where a preset has them today',
      saved(day(3, 5), day(3, 12), { filterRangeMode: 'custom' }),
      'Custom: 03/05/24 - 03/12/24',
      day(3, 5),
    ],
    ['saved dates without a preset', saved(day(3, 1), day(3, 11)), 'Custom: 03/01/24 - 03/11/24', day(3, 1)],
    [
      'the dates that a saved preset has today',
      saved(day(3, 1), day(3, 8), { filterRangeMode: '7days' }),
      'Last 7 days',
      day(3, 5),
    ],
    ['no half range', saved(day(3, 1), new Date(NaN)), 'Last 30 days', day(2, 11)],
  ])('begins with %s', async (_, state, caption, start) => {
    const range = reportRange(async () => state);
    // Nothing is known until the promise settles; advancing the fake timers by 0 lets its
    // callbacks run.
    expect(range()).toBeUndefined();
    await vi.advanceTimersByTimeAsync(0);
    expect([rangeCaption(range()!), range()!.customRangeStart]).toEqual([caption, start]);
  });

  it('stays what the user has chosen before the saved one is read', async () => {
    const restore = vi.fn();
    const range = reportRange(async () => saved(day(3, 1), day(3, 2)), restore);
    const chosen = customRange(day(2, 1), addDays(day(2, 1), 1));
    range.set(chosen);
    await vi.advanceTimersByTimeAsync(0);
    // Compares identity, so even an equal range built anew would fail.
    expect(range()).toBe(chosen);
    expect(restore).not.toHaveBeenCalled();
  });
});
