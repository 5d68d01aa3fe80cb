/*
 * Gives staff the routes to list, read, add and change the dashboards of an account. Edits go
 * straight into the dashboard records that the client side works with, while settings that just
 * staff see are kept in a map beside them. Adding and changing share one path: the body is read
 * and checked, change() writes the common fields, then setStatus() handles the status of the
 * number. Both maps live in memory for as long as the service that registered the routes.
 */
import type {
  AdminAccountDashboardDetailsDto,
  AdminAccountDashboardDto,
  CreateDashboardRequest,
  DashboardRequest,
  UpdateDashboardRequest,
} from '../../admin/account/dashboards/api/admin-account-dashboards-dto.ts';
import { hostingTeller } from '../account/hosting-teller.ts';
import { numberStatusId, onboardingStatusOf } from '../account/number-status.ts';
import { roleNameOf } from '../account/users.ts';
import { tenDigits } from '../business/phone-number.ts';
import type { Dashboard } from '../business/records.ts';
import { dashboard as newDashboard } from '../business/sample/office.ts';
import { clockTime } from '../business/time-zones.ts';
import { flag, number, oneOf, optional, read, text } from '../http/checks.ts';
import { requestUid } from '../http/request-uid.ts';
import { HttpError } from '../http/router.ts';
import type { PortalParts } from './portal.ts';
import { dashboardsEver, usageLine } from './usage.ts';

/** What only staff set for a dashboard. */
type DashboardFile = Pick<
  AdminAccountDashboardDetailsDto,
  'apiMessagesInQueue' | 'resolveConversationByApiMessage' | 'authViaMerchantId'
>;

/**
 * Stands in for a dashboard that staff have not saved yet. The details route spreads the saved
 * file over it.
 */
const usualFile: DashboardFile = {
  apiMessagesInQueue: true,
  resolveConversationByApiMessage: false,
  authViaMerchantId: '',
};

/**
 * The ids of the two number types. They convert to and from the isSmsHosted flag: hosted is true,
 * provisioned is false.
 */
const [provisioned, hosted] = [1, 2] as const;

/**
 * Shared by POST and PUT, which each add fields of their own. An optional field that is left out
 * arrives as undefined, and change() and setStatus() decide what that means.
 */
const checks = {
  phoneNumber: text,
  phoneNumberStatusId: optional(number),
  carrierId: optional(oneOf(1, 2)),
  phoneNumberTypeId: optional(oneOf(provisioned, hosted)),
  p2PEnabled: flag,
  apiMessagesInQueue: optional(flag),
  groupMessagesInQueue: optional(flag),
  stopMessage: text,
};

const dashboardDto = (dashboard: Dashboard): AdminAccountDashboardDto => ({
  id: dashboard.id,
  description: dashboard.description,
  phoneNumber: dashboard.phoneNumber,
  dateCreated: clockTime(dashboard, dashboard.dateCreatedUTC),
  dateDeleted: clockTime(dashboard, dashboard.deletedUTC),
  isDeleted: dashboard.deletedUTC !== undefined,
  carrierId: dashboard.carrier,
  phoneNumberType: dashboard.isSmsHosted ? hosted : provisioned,
});

/** The numbers of an account. What staff add or change is there at its users' next load. */
export function addAccountDashboards({ router, directory, client }: PortalParts): void {
  // Keyed by dashboard id alone, which works because ids are unique among all accounts.
  const files = new Map<number, DashboardFile>();
  /** The ids of what was added, by what the request named it: asked for once more, it is changed. */
  const made = new Map<string, number>();
  const tell = hostingTeller(client);

  // The dashboard is looked up by its own id first, and then its account must match the one in the
  // path. Without the second test, a path with the wrong account would still reach the dashboard.
  function dashboardOf(path: { id: string; dashboardId: string }) {
    const found = directory.dashboard(path.dashboardId);
    if (found.entry.account.id !== Number(path.id)) throw new HttpError(404, 'This account has no such dashboard.');
    return found;
  }

  // A name of nothing but spaces trims to an empty string, which is falsy, so it is refused like a
  // missing one.
  function nameFrom(typed: string): string {
    return typed.trim() || refuse('Please enter a name.');
  }

  /** A number belongs to one dashboard at most, as texts find their way by it. */
  function numberFrom(typed: string, owner?: Dashboard): string {
    // Comparison is done on the ten digits, so (202) 555-0177 and 2025550177 count as the same
    // number.
    const phoneNumber = tenDigits(typed) ?? refuse('This is not a telephone number of ten digits.');
    // Deleted dashboards no longer hold their number, so it can be used again. The owner is left
    // out so that saving a dashboard with its number unchanged passes.
    const isTaken = [...directory.dashboards()].some(
      ({ dashboard }) => dashboard !== owner && !dashboard.deletedUTC && dashboard.phoneNumber === phoneNumber,
    );
    return isTaken ? refuse('This number belongs to another dashboard.') : phoneNumber;
  }

  // Carrier and number type keep their value when left out. Group texts are hidden by an explicit
  // false alone, so leaving groupMessagesInQueue out shows them again.
  function change(dashboard: Dashboard, name: string, wanted: DashboardRequest): void {
    // The whole object is built before Object.assign runs. If the name or the number is refused,
    // the error comes first and the dashboard stays as it was.
    Object.assign(dashboard, {
      description: nameFrom(name),
      phoneNumber: numberFrom(wanted.phoneNumber, dashboard),
      carrier: wanted.carrierId ?? dashboard.carrier,
      isSmsHosted: wanted.phoneNumberTypeId ? wanted.phoneNumberTypeId === hosted : dashboard.isSmsHosted,
      isHighVolume: wanted.p2PEnabled,
      stopMessage: wanted.stopMessage,
      hidesGroupTexts: wanted.groupMessagesInQueue === false,
    });
  }

  function setStatus(dashboard: Dashboard, statusId: number): void {
    // Callers pass the current status when the request names none, so this return also covers a
    // request that leaves the status alone.
    if (statusId === numberStatusId(dashboard)) return;
    // A dashboard without a hosting record gets an empty one, as the status id is stored on it
    // below. An existing record keeps its order and contact data.
    dashboard.hosting ??= {
      orderId: client.business.newId(),
      status: 'notStarted',
      signerEmail: '',
      notifyPhoneNumber: '',
    };
    // The status id from staff is translated to an onboarding status for the teller. The id itself
    // is kept as well, on the next line.
    tell(dashboard, onboardingStatusOf(statusId));
    dashboard.hosting.statusId = statusId;
  }

  router.on('GET', 'webservices/adminportal/accountdashboards/:id', ({ path }): AdminAccountDashboardDto[] =>
    dashboardsEver(directory.account(path.id)).map(({ dashboard }) => dashboardDto(dashboard)),
  );

  router.on(
    'GET',
    'webservices/adminportal/accountdashboards/:id/:dashboardId',
    ({ path }): AdminAccountDashboardDetailsDto => {
      const { dashboard, entry } = dashboardOf(path);
      // usageLine takes a list, so a single dashboard is wrapped in one. Its delivery rate is a
      // percentage, while this answer carries a fraction: 95 becomes 0.95.
      const usage = usageLine([{ entry, dashboard }]);
      // Spread order decides which value wins: the defaults come first, then the saved file, then
      // what the dashboard record itself says.
      return {
        ...dashboardDto(dashboard),
        ...usualFile,
        ...files.get(dashboard.id),
        phoneNumberStatusId: numberStatusId(dashboard),
        isP2pEnabled: dashboard.isHighVolume,
        groupMessagesInQueue: !dashboard.hidesGroupTexts,
        stopMessage: dashboard.stopMessage,
        ...usage,
        deliveryRate: usage.deliveryRate / 100,
        users: entry.business.users
          .filter((user) => entry.business.dashboardsOf(user, [dashboard]).length > 0)
          .map((user) => ({
            id: user.id,
            firstName: user.firstName,
            lastName: user.lastName,
            email: user.userName,
            roleFriendlyName: roleNameOf(user, dashboard),
          })),
      };
    },
  );

  router.on('POST', 'webservices/adminportal/accountdashboards/:id', ({ path, body }): AdminAccountDashboardDto => {
    const { account, business, file } = directory.account(path.id);
    const wanted = read<Omit<CreateDashboardRequest, 'accountId'>>(body, { ...checks, dashboard: text, requestUid });
    // A repeated request carries the same requestUid and finds the dashboard it made before, as
    // long as that is still among this account's dashboards. It is then changed and not added
    // twice.
    const known = business.dashboards.find(({ id }) => id === made.get(wanted.requestUid));
    // Ids are unique among all accounts.
    const added =
      known ??
      newDashboard(client.business.newId(), nameFrom(wanted.dashboard), '', {
        accountId: account.id,
        dateCreatedUTC: new Date().toISOString(),
        carrier: file.carrierId as Dashboard['carrier'],
      });
    // Runs before the dashboard joins the account, so a refused number leaves nothing behind and
    // the same requestUid can be tried again. For a new dashboard, the carrier of the account's
    // file holds unless the request names one.
    change(added, wanted.dashboard, wanted);
    if (!known) business.dashboards.push(added);
    made.set(wanted.requestUid, added.id);
    // With no status in the request, the current one is passed, and setStatus() returns without
    // touching the hosting record.
    setStatus(added, wanted.phoneNumberStatusId ?? numberStatusId(added));
    files.set(added.id, { ...usualFile, apiMessagesInQueue: wanted.apiMessagesInQueue });
    return dashboardDto(added);
  });

  router.on('PUT', 'webservices/adminportal/accountdashboards/:id/:dashboardId', ({ path, body }) => {
    const { dashboard } = dashboardOf(path);
    const wanted = read<Omit<UpdateDashboardRequest, 'id'>>(body, {
      ...checks,
      description: text,
      resolveConversationByApiMessage: flag,
      authViaMerchantId: text,
    });
    change(dashboard, wanted.description, wanted);
    setStatus(dashboard, wanted.phoneNumberStatusId ?? numberStatusId(dashboard));
    const { apiMessagesInQueue, resolveConversationByApiMessage, authViaMerchantId } = wanted;
    // Replaces the whole file, not single fields, so each PUT has to bring the staff settings it
    // wants to keep.
    files.set(dashboard.id, { apiMessagesInQueue, resolveConversationByApiMessage, authViaMerchantId });
  });
}

/**
 * The return type never lets callers use this on the right of || and ??, where the result is still
 * typed as a plain string.
 */
function refuse(why: string): never {
  throw new HttpError(400, why);
}
