/*
 * Connects accounts with SharpSpring by credentials in the request body instead of a consent page,
 * so a successful POST connects at once. `Providers` keeps the connection and its dashboards; the
 * only state added here is which accounts have automatic archiving on. Each change of dashboards
 * is followed by bringing people into those now chosen. Webhooks are handed to `addTextWebhooks`
 * with the same provider object, which matters because connections are found by object identity.
 */
import type { SharpSpringIntegration } from '../../client/integrations/sharp-spring/sharp-spring-dto.ts';
import type { User } from '../business/records.ts';
import { flag, listOf, number, read, record, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { bringPeople, dashboardsOf, newsletter } from './lists.ts';
import type { Provider, Providers } from './providers.ts';
import { chosenDashboards } from './providers.ts';
import { addTextWebhooks } from './text-webhooks.ts';

const sharpSpring: Provider = { platform: 'sharpspring', name: 'SharpSpring', isForManagers: true };
/** This key is refused, whatever the account. */
const wrongKey = 'wrong';

/** SharpSpring, whose email lists arrive as groups, and whose workflows text. */
export function addSharpSpring(parts: Parts, providers: Providers): void {
  const { router, business } = parts;
  providers.add(sharpSpring);
  // Holds the accounts with the option on; absence means off. Removing the id on disconnect makes
  // a later connection start with it off.
  const archiving = new Set<number>();
  providers.onDisconnected(sharpSpring, (accountId) => archiving.delete(accountId));
  // Shared by GET and POST, so connecting answers with the same record that a later read gives.
  const answer = (user: User): SharpSpringIntegration | undefined => {
    const connection = providers.find(user, sharpSpring);
    return (
      connection && {
        ...chosenDashboards(connection),
        unauthorizedDateTime: connection.refusedUTC ?? null,
        automaticallyArchiveUnsubscribed: archiving.has(user.accountId),
      }
    );
  };
  const bring = (user: User) => {
    for (const id of dashboardsOf(business, providers.get(user, sharpSpring))) {
      bringPeople(business, id, newsletter, 'SharpSpring newsletter');
    }
  };

  router.on('GET', 'webservices/integrations/sharpspring/integration', ({ user }) => answer(user));
  router.on('POST', 'webservices/integrations/sharpspring/integration', ({ user, body }) => {
    const credentials = read(body, { sharpSpringAccountId: text, sharpSpringSecretKey: text });
    // An empty account id or a key from this short list ends in 400 before a connection exists.
    // Other credentials pass, and they are not kept.
    if (!credentials.sharpSpringAccountId || [wrongKey, ''].includes(credentials.sharpSpringSecretKey)) {
      throw new HttpError(400, 'SharpSpring does not know these credentials.');
    }
    // `connect` does not look at the user's rights, but `find` does and throws 403, so it has to
    // run first. Its result is ignored because having no connection yet is fine here.
    providers.find(user, sharpSpring);
    // For an account that is already connected this keeps the dashboards and clears `refusedUTC`,
    // so sending credentials again restores refused access.
    providers.connect(user, sharpSpring);
    return answer(user);
  });
  router.on('DELETE', 'webservices/integrations/sharpspring/integration', ({ user }) =>
    providers.disconnect(user, sharpSpring),
  );
  router.on('PUT', 'webservices/integrations/sharpspring/integration/enable-for-all', ({ user, query }) => {
    providers.get(user, sharpSpring).isForAll = query.get('isEnabled') === 'true';
    bring(user);
  });
  router.on('POST', 'webservices/integrations/sharpspring/integration/locations', ({ user, body }) => {
    // The body is a bare list while `read` is given named fields, hence the wrapping under
    // `changes`.
    const { changes } = read({ changes: body }, { changes: listOf(record({ locationId: number, isActive: flag })) });
    // Applied in order, so the last change to a dashboard wins: on, then off, leaves it off. If
    // one throws, the earlier ones stay and `bring` is not reached.
    for (const { locationId, isActive } of changes) providers.setDashboard(user, sharpSpring, locationId, isActive);
    bring(user);
  });
  router.on('PUT', 'webservices/integrations/sharpspring/integration/archive-unsubscribed', ({ user, query }) => {
    const { accountId } = providers.get(user, sharpSpring);
    if (query.get('isEnabled') === 'true') archiving.add(accountId);
    else archiving.delete(accountId);
  });
  addTextWebhooks(parts, providers, {
    provider: sharpSpring,
    path: 'webservices/integrations/sharpspring/webhooks',
    leads: 'api/leads/sharpspring',
    prefix: 'LEAD ',
    companyToken: '[LEAD COMPANY]',
  });
}
