import type { Business } from '../business/business.ts';
import type { ScheduledMessage } from '../business/records.ts';
import { timeZones } from '../business/time-zones.ts';
import { flag, optional, time } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import { nextSending, recurrence } from './recurrence.ts';

const minute = 60_000;
const year = 366 * 24 * 60 * minute;

export type Schedule = Pick<ScheduledMessage, 'timeUTC' | 'recurrence'>;

/** The members of a request that say when a message goes out. */
export const scheduleChecks = {
  ScheduleDateTime: optional(time),
  IsRecurring: optional(flag, false),
  RecurringMessageSettings: optional(recurrence, null),
};

/** When a message goes out; nothing if that is at once. */
export function scheduleIn(request: {
  [Name in keyof typeof scheduleChecks]: ReturnType<(typeof scheduleChecks)[Name]>;
}): Schedule | undefined {
  const { ScheduleDateTime, IsRecurring, RecurringMessageSettings } = request;
  if (!ScheduleDateTime) return undefined;
  const start = Date.parse(ScheduleDateTime);
  const repetition = IsRecurring ? RecurringMessageSettings : null;
  // What repeats may have begun already.
  if (start < Date.now() - (repetition ? year : minute)) {
    throw new HttpError(400, 'The time for the message has passed.');
  }
  return { timeUTC: new Date(start).toISOString(), recurrence: repetition };
}

/** When a message goes out after it has done so at the given time; nothing after the last time. */
export function followingTime(
  business: Business,
  locationId: number,
  { timeUTC, recurrence, timesSent }: Schedule & Pick<ScheduledMessage, 'timesSent'>,
): string | undefined {
  if (!recurrence) return undefined;
  const { timeZoneId } = business.dashboards.find(({ id }) => id === locationId)!;
  const zone = timeZones[timeZoneId]?.zone ?? 'UTC';
  return nextSending(new Date(timeUTC), recurrence, zone, timesSent)?.toISOString();
}

/** When a message goes out first, as something that repeats may have begun already. */
export function firstTime(business: Business, locationId: number, { timeUTC, recurrence }: Schedule): string {
  let first = timeUTC;
  while (recurrence && Date.parse(first) < Date.now()) {
    const next = followingTime(business, locationId, { timeUTC: first, recurrence, timesSent: 0 });
    if (!next) throw new HttpError(400, 'All times for the message have passed.');
    first = next;
  }
  return first;
}
