import { wholeList } from '@client/kit/lists/whole-list';

/** What somebody texted in a time. */
export interface UsageLine {
  total: number;
  sent: number;
  received: number;
  /** How many of the sent ones arrived, in per cent. */
  deliveryRate: number;
}

/** What the times are called that usage is summed up for. */
export const usagePeriods = {
  currentPeriod: 'Current Billing Period',
  lastBillingPeriod: 'Last Billing Period',
  sixMonthAvg: '6-Month Average',
  lifetime: 'Lifetime',
} as const;

/** How the lines of a list are called, and where each leads. */
export interface UsageNames<T> {
  title: string;
  of(line: T): string;
  /** What heads the card of a line on small screens, if it is something else. */
  ofCard?(line: T): string;
  link?(line: T): string;
  /** What the lines are sorted by when it is by name; without it they keep their order. */
  field?: keyof T & string;
}

/** The lines of a record that has been loaded, sorted and paged on the screen. */
export function usageList<T extends UsageLine>(lines: () => readonly T[] | undefined, field: keyof T & string) {
  return wholeList({
    owner: lines,
    load: async (loaded) => loaded,
    start: { field, sort: 'asc', pageSize: 10 },
    failure: 'There was error loading usage.',
  });
}
