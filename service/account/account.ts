import { TZDate } from '@date-fns/tz';
import { addMonths } from 'date-fns/addMonths';
import { endOfMonth } from 'date-fns/endOfMonth';
import { format } from 'date-fns/format';
import { startOfMonth } from 'date-fns/startOfMonth';
import type {
  AccountContactsDto,
  AccountSecurity,
  AccountUsageDto,
  RecentUsageDto,
  SsoProvider,
  UsageByDashboardDto,
} from '../../client/account/area/api/account-dto.ts';
import type { Business } from '../business/business.ts';
import type { Dashboard, User } from '../business/records.ts';
import { clockTime, mainOffice, timeZones } from '../business/time-zones.ts';
import { flag, oneOf, optional, read, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { messagesIn } from '../reports/messages-in.ts';
import { textsIn } from '../reports/texts-in.ts';
import { accountSettings } from './account-settings.ts';

const textsInPlan = 2500;
const shownPeriods = 6;

interface Period {
  start: Date;
  end: Date;
}

/** The month that many months ago. */
function periodBefore(count: number): Period {
  const start = startOfMonth(addMonths(new TZDate(Date.now(), timeZones[mainOffice.timeZoneId]?.zone), -count));
  return { start, end: endOfMonth(start) };
}

const day = (date: Date) => format(date, "yyyy-MM-dd'T'00:00:00");

function usageOf(business: Business, dashboards: Dashboard[], { start, end }: Period) {
  const usage = { sent: 0, received: 0, mms: 0 };
  const range = (timeUTC: string | undefined) => {
    const time = Date.parse(timeUTC ?? '');
    return time >= start.getTime() && time <= end.getTime();
  };
  for (const dashboard of dashboards) {
    for (const { message } of messagesIn(business, dashboard, range)) {
      usage[message.direction === 'S' ? 'sent' : 'received'] += textsIn(message.text);
      if (message.media?.length) usage.mms += 1;
    }
  }
  return usage;
}

function checkAdministrator(user: User): void {
  if (!user.isAdministrator) throw new HttpError(403, 'Only administrators can see and change this.');
}

/** The account as a whole: its usage, contacts and how its users sign in. */
export function addAccount({ router, business }: Parts): void {
  const all = ({ accountId }: User) => business.dashboardsEver.filter((dashboard) => dashboard.accountId === accountId);

  router.on('GET', 'webservices/account/usage', ({ user }): AccountUsageDto => {
    checkAdministrator(user);
    const period = periodBefore(0);
    const { sent, received } = usageOf(business, all(user), period);
    const dashboards = business.dashboards.filter(({ accountId }) => accountId === user.accountId);
    return {
      billingPeriodStart: day(period.start),
      billingPeriodEnd: day(period.end),
      textsInPlan,
      textsUsedInPeriod: sent + received,
      dashboards: dashboards.length,
      keywords: business.keywords.filter(({ locationId }) => dashboards.some(({ id }) => id === locationId)).length,
      textsSent: sent,
      textsReceived: received,
    };
  });
  router.on('GET', 'webservices/account/recent-usage', ({ user }): RecentUsageDto[] => {
    checkAdministrator(user);
    return Array.from({ length: shownPeriods }, (_, i) => {
      const period = periodBefore(i);
      const { sent, received, mms } = usageOf(business, all(user), period);
      return {
        billingPeriodStart: day(period.start),
        billingPeriodEnd: day(period.end),
        totalTexts: sent + received,
        totalReceivedTexts: received,
        totalSentTexts: sent,
        totalMMS: mms,
      };
    });
  });
  router.on('GET', 'webservices/account/usage-by-dashboard', ({ user }): UsageByDashboardDto[] => {
    checkAdministrator(user);
    const period = periodBefore(0);
    return all(user).map((dashboard) => {
      const { sent, received, mms } = usageOf(business, [dashboard], period);
      return {
        id: dashboard.id,
        description: dashboard.description,
        phoneNumber: dashboard.phoneNumber,
        textsUsedInPeriod: sent + received,
        textsSent: sent,
        textsReceived: received,
        mms,
        dateDeleted: clockTime(dashboard, dashboard.deletedUTC) ?? null,
      };
    });
  });

  router.on('GET', 'webservices/account/contacts', ({ user }): AccountContactsDto => {
    checkAdministrator(user);
    return { accountId: user.accountId, ...accountSettings(business, user.accountId).contacts };
  });
  router.on('PUT', 'webservices/account/contacts', ({ user, body }) => {
    checkAdministrator(user);
    const settings = accountSettings(business, user.accountId);
    const checks = Object.fromEntries(Object.keys(settings.contacts).map((name) => [name, text]));
    settings.contacts = read(body, checks as Record<keyof typeof settings.contacts, typeof text>);
  });

  router.on('GET', 'webservices/account/sign-in-methods', ({ user }): SsoProvider[] => {
    checkAdministrator(user);
    return accountSettings(business, user.accountId).signInMethods;
  });
  router.on('PUT', 'webservices/account/sign-in-methods', ({ user, body }): SsoProvider[] => {
    checkAdministrator(user);
    const { tenantId, clientId, ...method } = read(body, {
      id: oneOf(1, 2, 3),
      isActive: flag,
      tenantId: optional(text),
      clientId: optional(text),
    });
    const settings = accountSettings(business, user.accountId);
    const changed = { ...method, ...(tenantId ? { tenantId } : {}), ...(clientId ? { clientId } : {}) };
    settings.signInMethods = settings.signInMethods.map((each) => (each.id === changed.id ? changed : each));
    return settings.signInMethods;
  });

  router.on('GET', 'webservices/account/security', ({ user }): AccountSecurity => {
    checkAdministrator(user);
    return { isMFARequired: accountSettings(business, user.accountId).isMFARequired };
  });
  router.on('PUT', 'webservices/account/security', ({ user, body }) => {
    checkAdministrator(user);
    accountSettings(business, user.accountId).isMFARequired = read(body, { isMFARequired: flag }).isMFARequired;
  });
}
