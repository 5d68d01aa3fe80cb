import { HttpError } from '../http/router.ts';
import type { Business } from './business.ts';
import type { Dashboard, User } from './records.ts';

/** The dashboard that a request names, for users who may open it. */
export function dashboardFor(business: Business, user: User, id: unknown): Dashboard {
  const found = business.dashboardsOf(user).find((dashboard) => dashboard.id === Number(id));
  if (!found) throw new HttpError(403, 'You have no access to this dashboard.');
  return found;
}
