import { HttpError } from '../http/router.ts';
import type { Business } from './business.ts';
import type { Dashboard, StoredFile, User } from './records.ts';

/** The dashboard that a request names, for users who may open it. */
export function dashboardFor(business: Business, user: User, id: unknown): Dashboard {
  const found = business.dashboardsOf(user).find((dashboard) => dashboard.id === Number(id));
  if (!found) throw new HttpError(403, 'You have no access to this dashboard.');
  return found;
}

/** The dashboard that a request names, for users who may change how it is set up. */
export function managedDashboardFor(business: Business, user: User, id: unknown): Dashboard {
  const dashboard = dashboardFor(business, user, id);
  if (!user.isAdministrator && !user.managerOf.includes(dashboard.id)) {
    throw new HttpError(403, 'Only managers can change this.');
  }
  return dashboard;
}

/** Of the records that a request names, those of its dashboard that nobody has deleted meanwhile. */
export function ownRecords<T extends { id: number; locationId: number }>(
  records: readonly T[],
  locationId: number,
  ids: readonly number[],
): T[] {
  return records.filter((record) => record.locationId === locationId && ids.includes(record.id));
}

/** Whether a file is to be seen by a user: on a dashboard, or because it is the user's own. */
export function mayOpenFile(business: Business, user: User, file: StoredFile): boolean {
  return (
    file.draftOf === user.id ||
    file.automatedFor === user.accountId ||
    business.dashboardsOf(user).some(({ id }) => file.locationIds?.has(id))
  );
}

/**
 * Finds a record that a request names, on the named dashboard if there is one. It needs a user who may open the
 * record's dashboard, or who passes the check that is given instead.
 */
export function finder<T extends { id: number; locationId: number }>(
  business: Business,
  records: readonly T[] | ReadonlyMap<number, T>,
  what: string,
  checkAccess = dashboardFor,
): (user: User, id: unknown, locationId?: unknown) => T {
  return (user, id, locationId) => {
    const found = 'get' in records ? records.get(Number(id)) : records.find((record) => record.id === Number(id));
    if (!found || Number(locationId ?? found.locationId) !== found.locationId) {
      throw new HttpError(404, `There is no such ${what}.`);
    }
    checkAccess(business, user, found.locationId);
    return found;
  };
}
