import { TZDate } from '@date-fns/tz';
import { isEqual } from 'date-fns/isEqual';
import { startOfDay } from 'date-fns/startOfDay';
import { minutesBehind } from '../http/lists.ts';
import type { Call } from '../http/router.ts';
import type { Business } from './business.ts';
import { timeZones } from './time-zones.ts';

type Asked = Pick<Call, 'user' | 'query'>;

const offsetIn = (zone: string, time: number) => new TZDate(time, zone).getTimezoneOffset();
const changes = (zone: string) => offsetIn(zone, Date.UTC(2026, 0)) !== offsetIn(zone, Date.UTC(2026, 6));
/** Of those that agree for now, more people live where the clocks change with the seasons. */
const allZones = Intl.supportedValuesOf('timeZone').sort((a, b) => Number(changes(b)) - Number(changes(a)));

/** Where whoever asks may be, the likeliest first. */
function zonesFor(business: Business, { user }: Asked): string[] {
  const own = business.dashboardsOf(user).map(({ timeZoneId }) => timeZones[timeZoneId]?.zone ?? 'UTC');
  return [...own, 'UTC', ...allZones];
}

/** A client asks for whole days of its own clocks. */
function hasDays(zone: string, query: URLSearchParams): boolean {
  const [start, end] = ['startDate', 'endDate'].map((name) => Date.parse(query.get(name) ?? ''));
  return [start, end + 1].every((time) => {
    const there = new TZDate(time, zone);
    return Number.isNaN(time) || isEqual(startOfDay(there), there);
  });
}

/** A zone in which the days begin that a request is about; none for dates that are no whole days. */
export function zoneOfDays(business: Business, asked: Asked): string | undefined {
  return zonesFor(business, asked).find((zone) => hasDays(zone, asked.query));
}

/**
 * Writes UTC times for a file as the clocks of whoever asks show them, such as "2024-03-05 14:07". The request tells how
 * far those are from UTC now, and its days tell where they may be, and so how far they are for the rest of the year.
 */
export function localTimes(business: Business, asked: Asked, name = 'timeZoneOffset'): (timeUTC: string) => string {
  const offset = minutesBehind(asked.query, name);
  const zones = zonesFor(business, asked).filter((zone) => offsetIn(zone, Date.now()) === offset);
  const zone = zones.find((each) => hasDays(each, asked.query)) ?? zones[0];
  return (timeUTC) => {
    const time = Date.parse(timeUTC);
    const local = time - (zone ? offsetIn(zone, time) : offset) * 60_000;
    return new Date(local).toISOString().slice(0, 16).replace('T', ' ');
  };
}
