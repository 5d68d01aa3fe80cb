import type { UsageLineDto, UsageSummaryDto } from '../../admin/core/usage/usage-dto.ts';
import { Random } from '../business/sample/random.ts';
import type { Dashboard } from '../business/records.ts';
import type { AccountEntry } from './records.ts';

interface Usage {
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

/** What a dashboard has sent and received from one time on, in milliseconds, until just before another or until now. */
function usageOf(entry: AccountEntry, dashboard: Dashboard, from: number, to = Infinity): Usage {
  const { account, business, file } = entry;
  if (file.textsADay) {
    const start = Math.max(from, Date.parse(dashboard.dateCreatedUTC));
    const end = Math.min(to, Date.parse(dashboard.deletedUTC ?? account.closedUTC ?? '') || Date.now());
    const texts = (file.textsADay * Math.max(end - start, 0)) / day;
    // The same each time, so that all figures of a dashboard go together.
    const random = new Random(dashboard.id);
    const sent = Math.round(texts * (0.5 + 0.3 * random.next()));
    return { sent, received: Math.round(texts) - sent, delivered: Math.round(sent * (0.9 + 0.1 * random.next())) };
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

/** A dashboard, also one that was given up, with its account. */
export interface OwnedDashboard {
  entry: AccountEntry;
  dashboard: Dashboard;
}

/** All that the account ever had. */
export function dashboardsEver(entry: AccountEntry): OwnedDashboard[] {
  const { account, business } = entry;
  return business.dashboardsEver
    .filter(({ accountId }) => accountId === account.id)
    .map((dashboard) => ({ entry, dashboard }));
}

/** What some dashboards texted, all of them together; with a number of months, on average in one of them. */
export function usageLine(dashboards: readonly OwnedDashboard[], from = 0, to = Infinity, months = 1): UsageLineDto {
  const usages = dashboards.map(({ entry, dashboard }) => usageOf(entry, dashboard, from, to));
  const sum = (what: keyof Usage) => usages.reduce((total, usage) => total + usage[what], 0);
  const [sent, received] = [Math.round(sum('sent') / months), Math.round(sum('received') / months)];
  return {
    total: sent + received,
    sent,
    received,
    deliveryRate: sum('sent') && (100 * sum('delivered')) / sum('sent'),
  };
}

/** Everybody is billed by the months of the calendar. */
export function usageSummary(dashboards: readonly OwnedDashboard[]): UsageSummaryDto {
  return {
    currentPeriod: usageLine(dashboards, monthStart()),
    lastBillingPeriod: usageLine(dashboards, monthStart(1), monthStart()),
    sixMonthAvg: usageLine(dashboards, monthStart(6), monthStart(), 6),
    lifetime: usageLine(dashboards),
  };
}
