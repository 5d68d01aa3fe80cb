import { numberIn } from './lists.ts';

/** Writes UTC times for a file as the clocks of whoever asks show them, such as "2024-03-05 14:07". */
export function localTimes(query: URLSearchParams, name = 'timeZoneOffset'): (timeUTC: string) => string {
  const offset = numberIn(query, name, 0, -1440) * 60_000;
  return (timeUTC) => new Date(Date.parse(timeUTC) - offset).toISOString().slice(0, 16).replace('T', ' ');
}
