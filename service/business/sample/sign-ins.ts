import type { Business } from '../business.ts';
import { Random } from './random.ts';

const day = 86_400_000;
const hour = 3_600_000;

const devices = ['Chrome on Windows', 'Chrome on Windows', 'Edge on Windows', 'Safari on iPhone', 'Chrome on Mac'];

/** Everybody came to work on most weekdays, and sometimes mistyped the password first. */
export function addSignIns(business: Business, now: number): void {
  const random = new Random(144);
  for (let daysAgo = 420; daysAgo > 0; daysAgo--) {
    // At eight in the morning on the east coast.
    const opening = now - (now % day) - daysAgo * day + 13 * hour;
    if ([0, 6].includes(new Date(opening).getUTCDay())) continue;
    for (const user of business.users) {
      if (random.chance(0.2)) continue;
      const time = opening + random.below(hour);
      const isFromHome = random.chance(0.1);
      const add = (at: number, isSuccessful: boolean) =>
        business.signIns.push({
          accountId: user.accountId,
          userName: user.userName,
          timeUTC: new Date(at).toISOString(),
          ipAddress: isFromHome ? `203.0.113.${10 + user.id}` : `198.51.100.${user.accountId}`,
          device: devices[(user.id + Number(isFromHome)) % devices.length],
          isSuccessful,
        });
      if (random.chance(0.06)) add(time - 20_000, false);
      add(time, true);
    }
  }
  business.signIns.sort((a, b) => a.timeUTC.localeCompare(b.timeUTC));
}
