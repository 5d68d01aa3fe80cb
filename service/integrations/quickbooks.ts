/*
 * Connects accounts with QuickBooks, keeps their texts for invoices, payments and receipts, and
 * brings people into the chosen dashboards. `Providers` holds the connection, while the texts lie
 * in a map in memory that loses an account's entry when it disconnects. The routes write both, and
 * the returned notices read the texts when an event happens. An account has to be connected before
 * its texts or dashboards can be set.
 */
import type { QuickbooksIntegration } from '../../client/integrations/quickbooks/quickbooks-dto.ts';
import { flag, number, optional, read, text } from '../http/checks.ts';
import type { Parts } from '../parts.ts';
import { sendingDashboard } from './automated-texts.ts';
import { invoiceFile } from './invoice-file.ts';
import { bringPeople, dashboardsOf, newsletter } from './lists.ts';
import type { ProviderNotices } from './notices.ts';
import type { Provider, Providers } from './providers.ts';
import { chosenDashboards } from './providers.ts';

const quickbooks: Provider = {
  platform: 'quickBooks',
  name: 'Quickbooks',
  completion: 'quickbooks-oauth-complete',
  isForManagers: true,
};
/**
 * These names are also the beginnings of the field names: `invoice` leads to `invoiceLocationId`,
 * `invoiceMessage` and `invoiceMessageAttachPdf`. A further kind needs its three checks in
 * `kindChecks` too.
 */
const kinds = ['invoice', 'payment', 'receipt'] as const;
type Settings = Omit<QuickbooksIntegration, 'locations' | 'isEnabledForAllLocations' | 'unauthorizedDateTime'>;

const kindChecks = {
  invoiceLocationId: optional(number),
  invoiceMessage: optional(text, ''),
  invoiceMessageAttachPdf: optional(flag, false),
  paymentLocationId: optional(number),
  paymentMessage: optional(text, ''),
  paymentMessageAttachPdf: optional(flag, false),
  receiptLocationId: optional(number),
  receiptMessage: optional(text, ''),
  receiptMessageAttachPdf: optional(flag, false),
};

/** QuickBooks, whose customers become contacts and are texted about their invoices. */
export function addQuickbooks({ router, business }: Parts, providers: Providers): ProviderNotices {
  providers.add(quickbooks);
  /** By the account's id. */
  const settings = new Map<number, Settings>();
  providers.onDisconnected(quickbooks, (accountId) => settings.delete(accountId));

  router.on('GET', 'webservices/integrations/quickbooks/integration', ({ user }): QuickbooksIntegration | undefined => {
    const connection = providers.find(user, quickbooks);
    // An account without stored texts spreads `undefined`, which adds no fields, so it gets just
    // its dashboards and `unauthorizedDateTime`.
    return (
      connection && {
        ...settings.get(user.accountId),
        ...chosenDashboards(connection),
        unauthorizedDateTime: connection.refusedUTC ?? null,
      }
    );
  });
  router.on('PUT', 'webservices/integrations/quickbooks/integration', ({ user, body }) => {
    // Called only for what it throws: 403 if the user may not set this up, 404 without a
    // connection. Otherwise texts could be stored for an account that never connected.
    providers.get(user, quickbooks);
    const wanted = read(body, kindChecks);
    const known = settings.get(user.accountId);
    for (const kind of kinds) {
      const field = `${kind}LocationId` as const;
      // All three kinds pass through here before anything is stored, so a throw for one leaves the
      // earlier texts whole.
      sendingDashboard(business, user, wanted[field], known?.[field]);
    }
    // Replaces the whole record without merging, so the body has to carry all three kinds, not
    // just the changed one.
    settings.set(user.accountId, wanted);
  });
  router.on('POST', 'webservices/integrations/quickbooks/integration', ({ user }) => providers.ask(user, quickbooks));
  router.on('DELETE', 'webservices/integrations/quickbooks/integration', ({ user }) =>
    providers.disconnect(user, quickbooks),
  );
  // Reads the dashboards as the connection has them at this moment, so callers must change
  // `isForAll` or `locationIds` first.
  const bring = (user: Parameters<Providers['get']>[0]) => {
    for (const id of dashboardsOf(business, providers.get(user, quickbooks))) bringPeople(business, id, newsletter);
  };
  router.on('POST', 'webservices/integrations/quickbooks/integration/enable-for-all-locations', ({ user, query }) => {
    providers.get(user, quickbooks).isForAll = query.get('activate') === 'true';
    bring(user);
  });
  router.on('PUT', 'webservices/integrations/quickbooks/integration/location', ({ user, query }) => {
    providers.setDashboard(user, quickbooks, query.get('locationId'), query.get('isActive') === 'true');
    bring(user);
  });

  return {
    provider: quickbooks,
    kinds,
    values: { '[TOTAL AMOUNT]': '$180.00' },
    // The cast checks nothing; `addNotices` has already compared the name with `kinds`. For
    // `payment` this reads `paymentLocationId`, `paymentMessage` and `paymentMessageAttachPdf`. An
    // account without settings still gets a text, with an empty message and no dashboard, rather
    // than `undefined`.
    textOf: (accountId, name) => {
      const kind = name as (typeof kinds)[number];
      const known = settings.get(accountId);
      return {
        locationId: known?.[`${kind}LocationId`],
        message: known?.[`${kind}Message`] ?? '',
        media: known?.[`${kind}MessageAttachPdf`] ? [invoiceFile(business)] : [],
        signatureId: 0,
      };
    },
  };
}
