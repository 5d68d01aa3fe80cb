import { TZDate } from '@date-fns/tz';
import { numberIn } from '../http/lists.ts';
import type { Call } from '../http/router.ts';
import type { Business } from './business.ts';
import { timeZones } from './time-zones.ts';

/**
 * Writes UTC times for a file as the clocks of whoever asks show them, such as "2024-03-05 14:07". The request tells how
 * far those are from UTC now; the clocks of a dashboard that agree with them tell it for the rest of the year.
 */
export function localTimes(
  business: Business,
  { user, query }: Pick<Call, 'user' | 'query'>,
  name = 'timeZoneOffset',
): (timeUTC: string) => string {
  const offset = numberIn(query, name, 0, -1440);
  const offsetIn = (zone: string, time: number) => new TZDate(time, zone).getTimezoneOffset();
  const zone = business
    .dashboardsOf(user)
    .map(({ timeZoneId }) => timeZones[timeZoneId]?.zone ?? 'UTC')
    .find((each) => offsetIn(each, Date.now()) === offset);
  return (timeUTC) => {
    const time = Date.parse(timeUTC);
    const local = time - (zone ? offsetIn(zone, time) : offset) * 60_000;
    return new Date(local).toISOString().slice(0, 16).replace('T', ' ');
  };
}
