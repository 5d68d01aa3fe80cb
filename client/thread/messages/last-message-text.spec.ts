/*
 * Checks lastMessageText against a fixed now, on both sides of the limit of one day and once for
 * each unit.
 */
import { lastMessageText } from './last-message-text';

it('tells the age of the newest message in the largest unit that fits', () => {
  const now = new Date(2027, 5, 30, 12);
  // A negative count gives a time to come, for which no difference reaches 1.
  const hours = (count: number) => new Date(now.getTime() - count * 3_600_000);
  const cases: [time: Date | null, text: string | undefined][] = [
    [null, undefined],
    [hours(-48), undefined],
    [hours(23), undefined],
    [hours(24), 'Last message 1 day ago'],
    [hours(24 * 12), 'Last message 12 days ago'],
    [hours(24 * 45), 'Last message 1 month ago'],
    [hours(24 * 400), 'Last message 1 year ago'],
  ];
  for (const [time, text] of cases) expect(lastMessageText(time, now)).toBe(text);
});
