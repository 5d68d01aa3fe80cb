/*
 * Keeps one Angi registration for each account in memory and lets the first lead event turn it
 * into a connection. A POST creates the registration with a random key, a PUT sets its text and
 * dashboard, and the returned object hands the same registrations to onEvent and textOf. So the
 * order is register, then receive a lead, and only that lead calls the shared providers to
 * connect.
 */
import { randomUUID } from 'node:crypto';
import type { AngiIntegration } from '../../client/integrations/angi/angi-dto.ts';
import type { User } from '../business/records.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { sendingDashboard } from './automated-texts.ts';
import type { ProviderNotices } from './notices.ts';
import type { Provider, Providers } from './providers.ts';

const angi: Provider = { platform: 'angi', name: 'Angi', isForManagers: true };

/** Angi, whose leads are texted. Its first lead shows that it knows the account's key, and connects it. */
export function addAngi({ router, business }: Parts, providers: Providers): ProviderNotices {
  providers.add(angi);
  /** By the account's id. */
  const registrations = new Map<number, AngiIntegration>();
  // Disconnecting forgets the key and the text, so a later registration starts with a new key and
  // waits for a first lead again.
  providers.onDisconnected(angi, (accountId) => registrations.delete(accountId));
  const find = (user: User): AngiIntegration | undefined => {
    providers.check(user, angi);
    return registrations.get(user.accountId);
  };

  router.on('GET', 'webservices/integrations/angi/integration', ({ user }) => find(user));
  router.on('POST', 'webservices/integrations/angi/integration', ({ user }) => {
    // Repeating the POST keeps the existing key and settings, because only an account without a
    // registration gets a new one.
    if (!find(user)) registrations.set(user.accountId, { crmKey: randomUUID(), firstLeadSent: false });
    return find(user);
  });
  router.on('PUT', 'webservices/integrations/angi/integration', ({ user, query }) => {
    const registration = find(user);
    if (!registration) throw new HttpError(404, 'The account is not registered with Angi.');
    // Changes the stored object in place, so the map needs no second set. Both fields are replaced
    // each time: without "locationId" in the query the dashboard becomes null, and a missing
    // message is stored as null, which textOf reads as an empty text.
    return Object.assign(registration, {
      leadCreatedTextMessage: query.get('leadCreatedMessage'),
      locationId: sendingDashboard(business, user, query.get('locationId'), registration.locationId),
    });
  });
  router.on('DELETE', 'webservices/integrations/angi/integration', ({ user }) => providers.disconnect(user, angi));

  return {
    provider: angi,
    kinds: ['lead'],
    values: { '[COMPANY NAME]': 'Harbor Dental' },
    onEvent: (user) => {
      const registration = registrations.get(user.accountId);
      // A lead of an unregistered account connects nothing, and later leads stop here, so one
      // registration connects at most once.
      if (!registration || registration.firstLeadSent) return;
      registration.firstLeadSent = true;
      providers.connect(user, angi);
    },
    textOf: (accountId) => {
      // Needs a registration: for an account without one the destructuring throws.
      const { locationId, leadCreatedTextMessage } = registrations.get(accountId)!;
      return { locationId, message: leadCreatedTextMessage ?? '', media: [], signatureId: 0 };
    },
  };
}
