import type { Dashboard } from '../business/records.ts';
import type { AccountEntry } from './records.ts';

export interface Usage {
  sent: number;
  received: number;
  /** Of those that were sent. */
  delivered: number;
}

const day = 86_400_000;

/** When the month began that was so many months ago, in milliseconds. */
export function monthStart(monthsAgo = 0): number {
  const now = new Date();
  return Date.UTC(now.getUTCFullYear(), now.getUTCMonth() - monthsAgo);
}

/** What a dashboard has sent and received from one time, in milliseconds, until just before another. */
export function usageOf(entry: AccountEntry, dashboard: Dashboard, from: number, to: number): Usage {
  const { account, business, file } = entry;
  if (file.textsADay) {
    const start = Math.max(from, Date.parse(dashboard.dateCreatedUTC));
    const end = Math.min(to, Date.parse(dashboard.deletedUTC ?? account.closedUTC ?? '') || Date.now());
    const texts = (file.textsADay * Math.max(end - start, 0)) / day;
    const sent = Math.round(texts * 0.6);
    return { sent, received: Math.round(texts * 0.4), delivered: Math.round(sent * 0.97) };
  }
  const usage = { sent: 0, received: 0, delivered: 0 };
  for (const { id } of business.contactsOf(dashboard.id)) {
    for (const { timeUTC, direction, status } of business.thread(id)) {
      const time = Date.parse(timeUTC);
      if (time < from || time >= to) continue;
      if (direction === 'R') usage.received += 1;
      else usage.sent += 1;
      if (direction === 'S' && status === 'delivered') usage.delivered += 1;
    }
  }
  return usage;
}
