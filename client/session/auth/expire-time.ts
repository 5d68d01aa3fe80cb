import { addSeconds, formatISO, isValid } from 'date-fns';

/** When a token ends that is good for so many seconds; empty where no date is that far away. */
export function expireTimeIn(seconds: number): string {
  const end = addSeconds(new Date(), seconds);
  return isValid(end) ? formatISO(end) : '';
}
