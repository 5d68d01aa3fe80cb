import type { Business } from './business/business.ts';
import { dashboardFor } from './business/access.ts';
import type { Contact, User } from './business/records.ts';
import type { Router } from './http/router.ts';

/** Counts, for each user and dashboard, the texts that came since the user last looked at the queue. */
export class Unread {
  private readonly business: Business;
  private readonly counts = new Map<User, Map<number, number>>();

  constructor(business: Business, router: Router) {
    this.business = business;
    router.on('GET', 'webservices/locations/unread-counts', ({ user }) =>
      Object.fromEntries(business.dashboardsOf(user).map(({ id }) => [id, this.counts.get(user)?.get(id) ?? 0])),
    );
    router.on('PUT', 'webservices/locations/:id/seen', ({ user, path }) => {
      this.counts.get(user)?.delete(dashboardFor(business, user, path['id']).id);
    });
  }

  add({ locationId }: Contact): void {
    for (const user of this.business.users) {
      if (!this.business.dashboardsOf(user).some(({ id }) => id === locationId)) continue;
      const counts = this.counts.get(user) ?? new Map<number, number>();
      this.counts.set(user, counts.set(locationId, (counts.get(locationId) ?? 0) + 1));
    }
  }
}
