import { format, isThisYear, isToday } from 'date-fns';

/** The day over its messages. That of a scheduled one is the dashboard's, where it may be another than the reader's. */
export function dayText(date: Date): string {
  const day = new Date(date.getFullYear(), date.getMonth(), date.getDate());
  if (isToday(day)) return 'Today';
  return format(day, isThisYear(day) ? 'EEEE, MMM d' : 'EEEE, MMM d, y');
}
