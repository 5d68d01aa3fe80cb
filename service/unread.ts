import { dashboardFor } from './business/access.ts';
import type { User } from './business/records.ts';
import type { Parts } from './parts.ts';

/** Counts, for each user and dashboard, the texts that came since the user last looked at the queue. */
export function addUnread({ router, business, texts }: Parts): void {
  const counts = new Map<User, Map<number, number>>();

  router.on('GET', 'webservices/locations/unread-counts', ({ user }) =>
    Object.fromEntries(business.dashboardsOf(user).map(({ id }) => [id, counts.get(user)?.get(id) ?? 0])),
  );
  router.on('PUT', 'webservices/locations/:id/seen', ({ user, path }) => {
    counts.get(user)?.delete(dashboardFor(business, user, path.id).id);
  });

  texts.onReceived(({ locationId }) => {
    for (const user of business.usersOf(locationId)) {
      const own = counts.get(user) ?? new Map<number, number>();
      counts.set(user, own.set(locationId, (own.get(locationId) ?? 0) + 1));
    }
  });
}
