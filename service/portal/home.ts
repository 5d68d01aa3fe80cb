/*
 * Works out the figures of the portal's first page and passes typed telephone numbers to the
 * carrier lookup. All figures are computed from the directory at each request, and most come as a
 * value beside that of an earlier period. Texts are compared over two stretches of time, while
 * partners and dashboards are compared at two moments, now and a year ago.
 */
import type { AdminKpiDto, AdminPeriodValueDto } from '../../admin/core/api/admin-dto.ts';
import { listOf, read, text } from '../http/checks.ts';
import { statusOf } from './accounts.ts';
import { carrierLookup } from './carriers.ts';
import type { PortalParts } from './portal.ts';
import { monthStart, usageLine } from './usage.ts';

const day = 86_400_000;
/**
 * Always 365 days, so over a leap day the comparison starts one calendar day later.
 */
const year = 365 * day;

/** How much the service is used, for the portal's first page, and what carriers know about telephone numbers. */
export function addHome({ router, directory }: PortalParts): void {
  /** How many there are in all, and how many of them since a week ago. */
  function countNew(times: string[]): [all: number, made: number] {
    const weekAgo = Date.now() - 7 * day;
    return [times.length, times.filter((time) => Date.parse(time) >= weekAgo).length];
  }

  /** All texts since a time, beside those of a time before. */
  function usage(since: number, fromBefore: number, toBefore: number): AdminPeriodValueDto {
    // The directory yields its dashboards through a generator, which can be run through only once,
    // and both sums need them.
    const dashboards = [...directory.dashboards()];
    const previousValue = usageLine(dashboards, fromBefore, toBefore).total;
    return { value: usageLine(dashboards, since).total, previousValue };
  }

  /** How many there are, beside how many there were a year ago. */
  function growth(items: { since: string; until?: string | undefined }[]): AdminPeriodValueDto {
    // An item counts from its start until just before its end. A dashboard made two years ago and
    // deleted half a year ago counts in the previous value but not in the present one.
    const countAt = (time: number) =>
      items.filter(({ since, until }) => Date.parse(since) <= time && !(until && Date.parse(until) <= time)).length;
    return { value: countAt(Date.now()), previousValue: countAt(Date.now() - year) };
  }

  router.on('GET', 'webservices/adminportal/kpi', (): AdminKpiDto => {
    // Locked and closed accounts are left out here, but the dashboards below are chosen only by
    // whether they are deleted, whatever the state of their account.
    const accounts = directory.accounts.filter((entry) => statusOf(entry) === 'Active');
    const dashboards = [...directory.dashboards()].filter(({ dashboard }) => !dashboard.deletedUTC);
    const ofPartners = dashboards.filter(({ entry }) => entry.file.partnerId);
    const created = (list: typeof dashboards) => countNew(list.map(({ dashboard }) => dashboard.dateCreatedUTC));
    const [activeAccounts, activeAccountsMadeInPast7Days] = countNew(accounts.map(({ file }) => file.signUpUTC));
    const [activeDashboards, activeDashboardsMadeInPast7Days] = created(dashboards);
    const [activePartnerDashboards, activePartnerDashboardsMadeInPast7Days] = created(ofPartners);
    const [partners, partnersMadeInPast7Days] = countNew(directory.partners.map(({ signUpUTC }) => signUpUTC));
    return {
      activeAccounts,
      activeAccountsMadeInPast7Days,
      activeDashboards,
      activeDashboardsMadeInPast7Days,
      activePartnerDashboards,
      activePartnerDashboardsMadeInPast7Days,
      partners,
      partnersMadeInPast7Days,
    };
  });

  router.on('GET', 'webservices/adminportal/usage/monthToDate', () => {
    // Compares the month so far with an equally long stretch of the last one. At noon on March 31,
    // 30.5 days have passed, more than February has, so the stretch ends where March begins and no
    // text is counted in both.
    const [thisMonth, lastMonth] = [monthStart(), monthStart(1)];
    // The last month may have been shorter.
    return usage(thisMonth, lastMonth, Math.min(lastMonth + (Date.now() - thisMonth), thisMonth));
  });
  for (const [path, length] of [
    ['webservices/adminportal/usage/rolling30day', 30 * day],
    ['webservices/adminportal/usage/annual', year],
  ] as const) {
    // The earlier period has the same length and ends where this one starts: for 30 days, that is
    // from 60 to 30 days ago.
    router.on('GET', path, () => {
      const start = Date.now() - length;
      return usage(start, start - length, start);
    });
  }
  router.on('GET', 'webservices/adminportal/partners/count', () =>
    growth(directory.partners.map(({ signUpUTC }) => ({ since: signUpUTC }))),
  );
  // Deleted dashboards stay in the list, unlike in the figures above, because one deleted this
  // year was still there a year ago.
  router.on('GET', 'webservices/adminportal/partnersdashboards/count', () => {
    const ofPartners = [...directory.dashboards()].filter(({ entry }) => entry.file.partnerId);
    return growth(ofPartners.map(({ dashboard: { dateCreatedUTC: since, deletedUTC: until } }) => ({ since, until })));
  });

  // The lookup is made once for each request and then used for all its numbers, so a dashboard
  // added later is known from the next request on. The answers keep the order of the numbers.
  router.on('POST', 'webservices/adminportal/carrierLookup', ({ body }) =>
    read<{ phoneNumbers: string[] }>(body, { phoneNumbers: listOf(text) }).phoneNumbers.map(carrierLookup(directory)),
  );
}
