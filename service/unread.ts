import { dashboardFor } from './business/access.ts';
import type { User } from './business/records.ts';
import type { Parts } from './parts.ts';

/** Counts, for each user and dashboard, the texts that came since the user last looked at the queue. */
export function addUnread({ router, business, texts }: Parts): void {
  /** By contacts, since the user can also look at the conversation with one of them. */
  const unread = new Map<User, Map<number, number>>();
  const onDashboard = (user: User, id: number) =>
    [...(unread.get(user) ?? [])].filter(([contactId]) => business.contacts.get(contactId)?.locationId === id);

  router.on('GET', 'webservices/locations/unread-counts', ({ user }) =>
    Object.fromEntries(
      business
        .dashboardsOf(user)
        .map(({ id }) => [id, onDashboard(user, id).reduce((sum, [, count]) => sum + count, 0)]),
    ),
  );
  router.on('PUT', 'webservices/locations/:id/seen', ({ user, path, query }) => {
    const { id } = dashboardFor(business, user, path.id);
    const seen = query.get('contactId');
    for (const [contactId] of onDashboard(user, id)) {
      if (!seen || contactId === Number(seen)) unread.get(user)?.delete(contactId);
    }
  });

  texts.onArrived(({ id, locationId }) => {
    for (const user of business.usersOf(locationId)) {
      const own = unread.get(user) ?? new Map<number, number>();
      unread.set(user, own.set(id, (own.get(id) ?? 0) + 1));
    }
  });
}
