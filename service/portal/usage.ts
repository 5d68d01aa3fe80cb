import type { UsageLineDto, UsageSummaryDto } from '../../admin/core/usage/usage-dto.ts';
import { Random } from '../business/sample/random.ts';
import type { Dashboard } from '../business/records.ts';
import type { AccountEntry } from './records.ts';

const day = 86_400_000;

type Time = readonly [from: number, to: number];

/** A number that texts, or did until it was given up, with its account. */
export interface TextingNumber {
  entry: AccountEntry;
  dashboard: Dashboard;
}

interface Count {
  sent: number;
  received: number;
  delivered: number;
}

export function numbersOf(entry: AccountEntry): TextingNumber[] {
  const { account, business } = entry;
  return [...business.dashboards, ...business.deletedDashboards]
    .filter(({ accountId }) => accountId === account.id)
    .map((dashboard) => ({ entry, dashboard }));
}

/** The texts that are there. */
function counted({ entry: { business }, dashboard }: TextingNumber, times: readonly Time[]): Count[] {
  const counts = times.map(() => ({ sent: 0, received: 0, delivered: 0 }));
  for (const { id } of business.contactsOf(dashboard.id)) {
    for (const { direction, status, timeUTC } of business.thread(id)) {
      const at = Date.parse(timeUTC);
      times.forEach(([from, to], i) => {
        if (at < from || at >= to) return;
        counts[i][direction === 'S' ? 'sent' : 'received']++;
        if (direction === 'S' && status === 'delivered') counts[i].delivered++;
      });
    }
  }
  return counts;
}

/** For numbers whose texts nobody has: the same figures every time, which grow by the day, more in some months than in others. */
function supposed({ entry: { account }, dashboard }: TextingNumber, times: readonly Time[]): Count[] {
  const random = new Random(dashboard.id);
  const textsADay = 1 + 90 * random.next() ** 3;
  const sentShare = 0.5 + 0.25 * random.next();
  const deliveryRate = 0.9 + 0.099 * random.next();
  const season = random.next();
  const textsUntil = (time: number) =>
    textsADay * (time / day + 25 * Math.sin(2 * Math.PI * (time / (365 * day) + season)));
  const begin = Date.parse(dashboard.dateCreatedUTC);
  const end = Date.parse(dashboard.deletedUTC ?? account.closedUTC ?? '') || Infinity;
  return times.map(([from, to]) => {
    const [first, last] = [Math.max(from, begin), Math.min(to, end)];
    const texts = first < last ? textsUntil(last) - textsUntil(first) : 0;
    const sent = Math.round(texts * sentShare);
    return { sent, received: Math.round(texts * (1 - sentShare)), delivered: Math.round(sent * deliveryRate) };
  });
}

/** What some numbers texted in each of some times, all of them together. */
function countIn(numbers: readonly TextingNumber[], times: readonly Time[]): Count[] {
  const counts = numbers.map((number) =>
    // Only the sample business has conversations.
    number.entry.business.contacts.size ? counted(number, times) : supposed(number, times),
  );
  const sum = (i: number, what: keyof Count) => counts.reduce((total, each) => total + each[i][what], 0);
  return times.map((_, i) => ({ sent: sum(i, 'sent'), received: sum(i, 'received'), delivered: sum(i, 'delivered') }));
}

function lineOf({ sent, received, delivered }: Count, months = 1): UsageLineDto {
  const [out, inwards] = [sent, received].map((count) => Math.round(count / months)) as [number, number];
  return { total: out + inwards, sent: out, received: inwards, deliveryRate: sent && (100 * delivered) / sent };
}

export function usageIn(numbers: readonly TextingNumber[], time: Time): UsageLineDto {
  return lineOf(countIn(numbers, [time])[0]);
}

export function lifetimeUsage(numbers: readonly TextingNumber[]): UsageLineDto {
  return usageIn(numbers, [0, Date.now() + 1]);
}

/** By the months of the calendar, for which everybody is billed. */
export function usageByPeriod(numbers: readonly TextingNumber[]): UsageSummaryDto {
  const now = new Date();
  const monthBegin = (ago: number) => Date.UTC(now.getUTCFullYear(), now.getUTCMonth() - ago);
  const [current, last, sixMonths, all] = countIn(numbers, [
    [monthBegin(0), now.getTime() + 1],
    [monthBegin(1), monthBegin(0)],
    [monthBegin(6), monthBegin(0)],
    [0, now.getTime() + 1],
  ]) as [Count, Count, Count, Count];
  return {
    currentPeriod: lineOf(current),
    lastBillingPeriod: lineOf(last),
    sixMonthAvg: lineOf(sixMonths, 6),
    lifetime: lineOf(all),
  };
}
