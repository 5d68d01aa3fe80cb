import { endOfDay, startOfDay, startOfToday, subDays, subMonths, subYears } from 'date-fns';

export type ReviewTimeFilter = 'all' | 'last7days' | 'mtd' | 'ytd' | 'custom';

/** A choice of time; the dates count only for a custom one. */
export interface ReviewTimeChoice {
  readonly time: ReviewTimeFilter;
  readonly startDate: Date;
  readonly endDate: Date;
}

/** The days of a custom range count whole, whatever time of day its dates carry. */
export function wholeDays({ startDate, endDate }: Pick<ReviewTimeChoice, 'startDate' | 'endDate'>): [Date, Date] {
  return [startOfDay(startDate), endOfDay(endDate)];
}

/** From when on, and until when. A month and a year go back from today, not to their first day. */
export function timeRange({ time, startDate, endDate }: ReviewTimeChoice): [start?: Date, end?: Date] {
  switch (time) {
    case 'last7days':
      return [subDays(startOfToday(), 7)];
    case 'mtd':
      return [subMonths(startOfToday(), 1)];
    case 'ytd':
      return [subYears(startOfToday(), 1)];
    case 'custom':
      return wholeDays({ startDate, endDate });
    default:
      return [];
  }
}
