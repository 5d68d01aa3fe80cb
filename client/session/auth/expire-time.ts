import { addSeconds, formatISO, isValid } from 'date-fns';

/** So many seconds before its end a token is renewed, so that no request is on its way when it ends. */
const EXPIRY_MARGIN = 30;

/** Until when a token is used that is good for so many seconds; empty where no date is that far away. */
export function expireTimeIn(seconds: number): string {
  const end = addSeconds(new Date(), seconds - EXPIRY_MARGIN);
  return isValid(end) ? formatISO(end) : '';
}
