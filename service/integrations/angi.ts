import { randomUUID } from 'node:crypto';
import type { AngiIntegration } from '../../client/integrations/angi/angi-dto.ts';
import { dashboardFor } from '../business/access.ts';
import type { User } from '../business/records.ts';
import type { Parts } from '../parts.ts';
import type { ProviderNotices } from './notices.ts';
import type { Provider, Providers } from './providers.ts';

const angi: Provider = { platform: 'angi', name: 'Angi', isForManagers: true };
const path = 'webservices/integrations/angi/integration';

/** Angi, whose leads are texted. Its first lead shows that it knows the account's key. */
export function addAngi({ router, business }: Parts, providers: Providers): ProviderNotices {
  providers.add(angi);
  /** By the account's id. */
  const registrations = new Map<number, AngiIntegration>();
  providers.onDisconnected(angi, (accountId) => registrations.delete(accountId));
  const answer = (user: User): AngiIntegration | undefined =>
    providers.find(user, angi) && registrations.get(user.accountId);

  router.on('GET', path, ({ user }) => answer(user));
  router.on('POST', path, ({ user }) => {
    if (!answer(user)) {
      const { accountId } = providers.connect(user, angi);
      registrations.set(accountId, { crmKey: randomUUID(), firstLeadSent: false });
    }
    return answer(user);
  });
  router.on('PUT', path, ({ user, query }) => {
    const { accountId } = providers.get(user, angi);
    const locationId = query.get('locationId');
    Object.assign(registrations.get(accountId)!, {
      leadCreatedTextMessage: query.get('leadCreatedMessage'),
      locationId: locationId && dashboardFor(business, user, locationId).id,
    });
    return answer(user);
  });
  router.on('DELETE', path, ({ user }) => providers.disconnect(user, angi));

  return {
    provider: angi,
    kinds: ['lead'],
    values: { '[COMPANY NAME]': 'Harbor Dental' },
    onEvent: (accountId) => {
      registrations.get(accountId)!.firstLeadSent = true;
    },
    textOf: (accountId) => {
      const { locationId, leadCreatedTextMessage } = registrations.get(accountId)!;
      return { locationId, message: leadCreatedTextMessage ?? '', media: [], signatureId: 0 };
    },
  };
}
