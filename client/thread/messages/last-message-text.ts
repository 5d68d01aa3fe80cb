import { differenceInDays, differenceInMonths, differenceInYears } from 'date-fns';

/** How long ago the newest message was, in the largest unit that fits; nothing within a day or for one to come. */
export function lastMessageText(time: Date | null | undefined, now = new Date()): string | undefined {
  if (!time) return undefined;
  const spans: [count: number, unit: string][] = [
    [differenceInYears(now, time), 'year'],
    [differenceInMonths(now, time), 'month'],
    [differenceInDays(now, time), 'day'],
  ];
  const [count, unit] = spans.find(([each]) => each >= 1) ?? [];
  return count ? `Last message ${count} ${unit}${count === 1 ? '' : 's'} ago` : undefined;
}
