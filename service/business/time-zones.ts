import { tz, TZDate } from '@date-fns/tz';
import { transpose } from 'date-fns/transpose';

/** The time zones that a dashboard can be in: how lists name them, and their names in the zone database. */
export const timeZones: Record<string, { name: string; zone: string }> = {
  'Aleutian Standard Time': { name: '(UTC-10:00) Aleutian Islands', zone: 'America/Adak' },
  'Hawaiian Standard Time': { name: '(UTC-10:00) Hawaii', zone: 'Pacific/Honolulu' },
  'Alaskan Standard Time': { name: '(UTC-09:00) Alaska', zone: 'America/Anchorage' },
  'Pacific Standard Time': { name: '(UTC-08:00) Pacific Time (US & Canada)', zone: 'America/Los_Angeles' },
  'US Mountain Standard Time': { name: '(UTC-07:00) Arizona', zone: 'America/Phoenix' },
  'Mountain Standard Time': { name: '(UTC-07:00) Mountain Time (US & Canada)', zone: 'America/Denver' },
  'Yukon Standard Time': { name: '(UTC-07:00) Yukon', zone: 'America/Whitehorse' },
  'Central Standard Time': { name: '(UTC-06:00) Central Time (US & Canada)', zone: 'America/Chicago' },
  'Canada Central Standard Time': { name: '(UTC-06:00) Saskatchewan', zone: 'America/Regina' },
  'Eastern Standard Time': { name: '(UTC-05:00) Eastern Time (US & Canada)', zone: 'America/New_York' },
  'Atlantic Standard Time': { name: '(UTC-04:00) Atlantic Time (Canada)', zone: 'America/Halifax' },
  'Newfoundland Standard Time': { name: '(UTC-03:30) Newfoundland', zone: 'America/St_Johns' },
  'GMT Standard Time': { name: '(UTC+00:00) Dublin, Edinburgh, Lisbon, London', zone: 'Europe/London' },
};

/** An account's days are those of its main office. */
export const mainOffice = { timeZoneId: 'Eastern Standard Time' };

/** A time as clocks show it at a place, for answers that name no zone. */
export function clockTime<T extends string | undefined>({ timeZoneId }: { timeZoneId: string }, timeUTC: T): T {
  return timeUTC && (new TZDate(timeUTC, timeZones[timeZoneId]?.zone ?? 'UTC').toISOString().slice(0, 23) as T);
}

/** Reads a time as people write it. One that names no zone is of the clocks there, not of this computer's. */
export function timeIn(zone: string, text: string): number {
  const time = new Date(/^\d{4}-\d\d-\d\d$/.test(text) ? `${text}T00:00` : text);
  const isExact = /(z|gmt|utc|:[\d.]+\s*[+-]\d\d:?\d\d)\s*$/i.test(text);
  return (isExact ? time : transpose(time, tz(zone))).getTime();
}
