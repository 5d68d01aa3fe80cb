/*
 * Lets an account connect Constant Contact and choose dashboards, then brings the newsletter
 * people into each of them. The choice of dashboards is kept on the connection in providers, and
 * only the wish to archive those who unsubscribe is held here. Routes that add dashboards first
 * change the connection and then call bring, which reads the choice back from it.
 */
import type { ConstantContactIntegration } from '../../client/integrations/constant-contact/constant-contact-dto.ts';
import type { User } from '../business/records.ts';
import type { Parts } from '../parts.ts';
import { bringPeople, dashboardsOf, newsletter } from './lists.ts';
import type { Provider, Providers } from './providers.ts';
import { chosenDashboards } from './providers.ts';

const constantContact: Provider = {
  platform: 'constantContact',
  name: 'Constant Contact',
  completion: 'constant-contact-oauth-complete',
  isForManagers: true,
};

/** Constant Contact, whose email lists arrive as groups of the chosen dashboards. */
export function addConstantContact({ router, business }: Parts, providers: Providers): void {
  providers.add(constantContact);
  // Holds the accounts that have switched archiving on; an account that is absent has it off.
  const archiving = new Set<number>();
  const bring = (user: User) => {
    // Goes through all the dashboards chosen at that moment, so those chosen earlier are passed to
    // bringPeople again whenever one is added.
    for (const id of dashboardsOf(business, providers.get(user, constantContact))) {
      bringPeople(business, id, newsletter, 'Constant Contact newsletter');
    }
  };

  router.on(
    'GET',
    'webservices/integrations/constantcontact/integration',
    ({ user }): ConstantContactIntegration | undefined => {
      // An account without a connection gets undefined. Otherwise the time of a refusal is given
      // as null when there was none.
      const connection = providers.find(user, constantContact);
      return (
        connection && {
          ...chosenDashboards(connection),
          unauthorizedDateTime: connection.refusedUTC ?? null,
          automaticallyArchiveUnsubscribed: archiving.has(user.accountId),
        }
      );
    },
  );
  router.on('POST', 'webservices/integrations/constantcontact/integration', ({ user }) =>
    providers.ask(user, constantContact),
  );
  router.on('DELETE', 'webservices/integrations/constantcontact/integration', ({ user }) =>
    providers.disconnect(user, constantContact),
  );
  router.on('POST', 'webservices/integrations/constantcontact/integrationLocation', ({ user, query }) => {
    // Must come before bring, which would otherwise miss the new dashboard.
    providers.setDashboard(user, constantContact, query.get('locationId'), true);
    bring(user);
  });
  router.on('DELETE', 'webservices/integrations/constantcontact/integrationLocation', ({ user, query }) =>
    providers.setDashboard(user, constantContact, query.get('locationId'), false),
  );
  router.on('POST', 'webservices/integrations/constantcontact/enableForAllLocations', ({ user, query }) => {
    // Only "true" switches it on. The people are brought in both cases, after switching off just
    // to the dashboards that are then still chosen.
    providers.get(user, constantContact).isForAll = query.get('activate') === 'true';
    bring(user);
  });
  router.on('POST', 'webservices/integrations/constantcontact/automaticallyArchiveUnsubscribed', ({ user, query }) => {
    // Taken from the connection rather than from the user, so the setting is tied to an account
    // that providers knows for this platform.
    const { accountId } = providers.get(user, constantContact);
    if (query.get('automaticallyArchiveUnsubscribed') === 'true') archiving.add(accountId);
    else archiving.delete(accountId);
  });
}
