/*
 * Connects accounts with Pipedrive over HTTP routes and leaves the state to `Providers`, which
 * holds the connection and its chosen dashboards. A POST only answers with the address of the
 * consent page; the connection is made once that page is submitted. Before that, GET answers
 * `undefined` and the PUT routes end in 404.
 */
import type { IntegrationDto } from '../../client/integrations/api/integrations-dto.ts';
import type { Parts } from '../parts.ts';
import type { Provider, Providers } from './providers.ts';
import { chosenDashboards } from './providers.ts';

const pipedrive: Provider = {
  platform: 'pipedrive',
  name: 'Pipedrive',
  completion: 'pipedrive-oauth-complete',
  isForManagers: true,
  notesTexts: true,
};

export function addPipedrive({ router }: Parts, providers: Providers): void {
  providers.add(pipedrive);
  router.on('GET', 'webservices/integrations/pipedrive/integration', ({ user }): IntegrationDto | undefined => {
    const connection = providers.find(user, pipedrive);
    return connection && { ...chosenDashboards(connection), lastUnauthorizedAccess: connection.refusedUTC ?? null };
  });
  router.on('POST', 'webservices/integrations/pipedrive/integration', ({ user }) => providers.ask(user, pipedrive));
  router.on('DELETE', 'webservices/integrations/pipedrive/integration', ({ user }) =>
    providers.disconnect(user, pipedrive),
  );
  // Anything but the exact text `true`, even a missing value, switches this off. The chosen
  // `locationIds` stay untouched and count again afterwards.
  router.on('PUT', 'webservices/integrations/pipedrive/integration', ({ user, query }) => {
    providers.get(user, pipedrive).isForAll = query.get('isEnabledForAllLocations') === 'true';
  });
  router.on('PUT', 'webservices/integrations/pipedrive/location', ({ user, query }) =>
    providers.setDashboard(user, pipedrive, query.get('locationId'), query.get('isEnabled') === 'true'),
  );
}
