import { endOfDay, format, startOfDay, startOfToday, subDays, subMonths, subYears } from 'date-fns';

export type ReviewTimeFilter = 'all' | 'last7days' | 'mtd' | 'ytd' | 'custom';

/** A choice of time; the dates count only for a custom one. */
export interface ReviewTimeChoice {
  readonly time: ReviewTimeFilter;
  readonly startDate: Date;
  readonly endDate: Date;
}

/** Where all reviews are wanted; the dates are those that a custom range begins with. */
export const anyTime = (): ReviewTimeChoice => ({ time: 'all', startDate: new Date(), endDate: new Date() });

const captions: Record<ReviewTimeFilter, string> = {
  all: 'ALL',
  last7days: '7D',
  mtd: 'MTD',
  ytd: 'YTD',
  custom: 'Custom',
};

/** The choice in short. */
export const timeCaption = ({ time }: Pick<ReviewTimeChoice, 'time'>) => captions[time];

/** The days of a custom range, as buttons name them. */
export const rangeCaption = ({ startDate, endDate }: Omit<ReviewTimeChoice, 'time'>) =>
  `Custom ${format(startDate, 'MM/dd/yyyy')} — ${format(endDate, 'MM/dd/yyyy')}`;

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
