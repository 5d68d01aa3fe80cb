/*
 * Plays HubSpot's side of the connection: connecting, choosing dashboards and matching owners to
 * them. The connection and its dashboards are held by Providers, while the owners are kept here by
 * account, from the moment a user saves them until the account disconnects.
 */
import type { HubspotOwner } from '../../client/integrations/hubspot/api/hubspot-dto.ts';
import type { IntegrationDto } from '../../client/integrations/api/integrations-dto.ts';
import { listOf, number, optional, read, record, text } from '../http/checks.ts';
import type { Parts } from '../parts.ts';
import type { Provider, Providers } from './providers.ts';
import { chosenDashboards } from './providers.ts';

const hubspot: Provider = {
  platform: 'hubspot',
  name: 'Hubspot',
  completion: 'hubspot-oauth-complete',
  notesTexts: true,
};
const sampleOwners = ['Ada Lindqvist', 'Max Ferrer', 'Cleo Marsh'];

/** HubSpot, which notes the texts of the chosen dashboards. */
export function addHubspot({ router }: Parts, providers: Providers): void {
  providers.add(hubspot);
  /** By the account's id. */
  const owners = new Map<number, HubspotOwner[]>();

  // Without a connection the answer is undefined; a connection that was never refused reports null
  // as its last unauthorized access.
  router.on('GET', 'webservices/integrations/hubspot/integration', ({ user }): IntegrationDto | undefined => {
    const connection = providers.find(user, hubspot);
    return (
      connection && {
        ...chosenDashboards(connection),
        lastUnauthorizedAccess: connection.refusedUTC ?? null,
      }
    );
  });
  router.on('POST', 'webservices/integrations/hubspot/integration', ({ user }) => providers.ask(user, hubspot));
  router.on('DELETE', 'webservices/integrations/hubspot/integration', ({ user }) => {
    providers.disconnect(user, hubspot);
    // Lets the next connection begin with the sample owners again.
    owners.delete(user.accountId);
  });
  router.on('PUT', 'webservices/integrations/hubspot/enable-for-all', ({ user, query }) => {
    providers.get(user, hubspot).isForAll = query.get('isEnabledForAllLocations') === 'true';
  });
  router.on('PUT', 'webservices/integrations/hubspot/enable-dashboard', ({ user, query }) =>
    providers.setDashboard(user, hubspot, query.get('locationId'), query.get('isEnabled') === 'true'),
  );

  router.on('GET', 'webservices/integrations/hubspot/owners', ({ user }) => {
    providers.get(user, hubspot);
    // Until a list is saved, the samples stand in with the ids 9001, 9002 and 9003 and no
    // dashboard. A saved list that is empty is still returned as it is, because ?? passes over
    // just null and undefined.
    return owners.get(user.accountId) ?? sampleOwners.map((name, i) => ({ name, ownerId: 9001 + i }));
  });
  router.on('POST', 'webservices/integrations/hubspot/owners', ({ user, body }) => {
    providers.get(user, hubspot);
    const { list } = read(
      { list: body },
      {
        list: listOf(record({ name: text, ownerId: number, locationId: optional(number) })),
      },
    );
    // Replaces the whole list, so an owner missing from the request is gone afterwards.
    owners.set(user.accountId, list);
  });
}
