import { TZDate } from '@date-fns/tz';
import type { Dashboard } from '../business/records.ts';
import { timeZones } from '../business/time-zones.ts';
import { time } from '../http/checks.ts';

/** Whether a UTC time lies in the range that a report is about. */
export type TimeRange = (timeUTC: string | undefined) => boolean;

const between =
  (start: Date, end: Date): TimeRange =>
  (timeUTC) => {
    const at = Date.parse(timeUTC ?? '');
    return at >= start.getTime() && at <= end.getTime();
  };

/** The first and the last instant that a request names. */
export function datesIn(query: URLSearchParams): [Date, Date] {
  const date = (name: string) => new Date(time(query.get(name), name));
  return [date('startDate'), date('endDate')];
}

export const rangeIn = (query: URLSearchParams): TimeRange => between(...datesIn(query));

/** The range between the days that a request names, as the dashboard's clocks show them. */
export function daysAt({ timeZoneId }: Dashboard, query: URLSearchParams): TimeRange {
  const zone = timeZones[timeZoneId]?.zone ?? 'UTC';
  const [start, end] = datesIn(query).map(
    (date) =>
      new TZDate(
        date.getUTCFullYear(),
        date.getUTCMonth(),
        date.getUTCDate(),
        date.getUTCHours(),
        date.getUTCMinutes(),
        date.getUTCSeconds(),
        date.getUTCMilliseconds(),
        zone,
      ),
  );
  return between(start, end);
}
