/*
 * Connects an account to Clio and serves its settings: the dashboards whose conversations are
 * noted, the text about bills and the texts about appointments. Bill settings live in a map here,
 * appointment texts in the shared appointments and the rest on the connection kept by providers;
 * the GET merges the three into one answer. The returned object tells the caller what to text when
 * a bill event happens. Each of the three parts can be switched off by its own route while the
 * connection stays.
 */
import type { ClioBilling, ClioIntegration } from '../../client/integrations/clio/clio-dto.ts';
import { flag, number, optional, read, text } from '../http/checks.ts';
import type { Parts } from '../parts.ts';
import type { Appointments } from './appointments.ts';
import { sendingDashboard } from './automated-texts.ts';
import { invoiceFile } from './invoice-file.ts';
import type { ProviderNotices } from './notices.ts';
import type { Provider, Providers } from './providers.ts';
import { chosenDashboards } from './providers.ts';

const clio: Provider = {
  platform: 'clio',
  name: 'Clio',
  completion: 'clio-oauth-complete',
  isForManagers: true,
  notesTexts: true,
};

/** Clio, which notes conversations, and whose clients are texted about bills and appointments. */
export function addClio(
  { router, business }: Parts,
  providers: Providers,
  appointments: Appointments,
): ProviderNotices {
  providers.add(clio);
  // Needed before the calendar routes can store anything, as set expects a calendar for the
  // provider.
  appointments.add(clio);
  /** By the account's id. */
  const billings = new Map<number, ClioBilling>();
  // Bill settings do not survive a disconnection, so after connecting again no bill is texted
  // until they are saved anew.
  providers.onDisconnected(clio, (accountId) => billings.delete(accountId));

  router.on('GET', 'webservices/integrations/clio/integration', ({ user }): ClioIntegration | undefined => {
    const connection = providers.find(user, clio);
    // Without a connection the answer is undefined. Parts that were never set spread to nothing,
    // so their fields are simply missing, and for fields of the same name the later spread wins.
    return (
      connection && {
        ...billings.get(user.accountId),
        ...appointments.of(user, clio),
        ...chosenDashboards(connection),
        LastUnauthorizedAccess: connection.refusedUTC ?? null,
      }
    );
  });
  router.on('POST', 'webservices/integrations/clio/integration', ({ user }) => providers.ask(user, clio));
  router.on('DELETE', 'webservices/integrations/clio/integration', ({ user }) => providers.disconnect(user, clio));

  router.on('PUT', 'webservices/integrations/clio/integration/billing', ({ user, body }) => {
    const { accountId } = providers.get(user, clio);
    const billing = read(body, {
      billingLocationId: number,
      billSentNotificationMessage: text,
      billRenderedShouldBeAttached: optional(flag, false),
      billLawPayShouldBeAttached: optional(flag, false),
    });
    // Compares with the stored dashboard before it is overwritten: keeping one that the user may
    // not open is allowed, choosing it is not. Only the check counts here, the result is dropped.
    sendingDashboard(business, user, billing.billingLocationId, billings.get(accountId)?.billingLocationId);
    billings.set(accountId, billing);
  });
  router.on('DELETE', 'webservices/integrations/clio/integration/billing', ({ user }) => {
    // Ends the texts about bills alone; textOf then finds nothing for the account.
    billings.delete(providers.get(user, clio).accountId);
  });
  router.on('PUT', 'webservices/integrations/clio/integration/calendar', ({ user, body }) =>
    appointments.set(user, clio, body),
  );
  // Unlike the bill settings, the appointment texts are kept and merely lose their dashboard.
  router.on('DELETE', 'webservices/integrations/clio/integration/calendar', ({ user }) =>
    appointments.stop(user, clio),
  );
  router.on('DELETE', 'webservices/integrations/clio/integration/text-sync', ({ user }) => {
    // Both fields have to be reset, since dashboards may be chosen one by one or all at once.
    // Bills and appointments do not depend on them and go on.
    Object.assign(providers.get(user, clio), { isForAll: false, locationIds: [] });
  });
  router.on('PUT', 'webservices/integrations/clio/integration/enable-for-all', ({ user, query }) => {
    // Anything but "true", including a missing parameter, switches it off.
    providers.get(user, clio).isForAll = query.get('isEnabledForAllLocations') === 'true';
  });
  router.on('PUT', 'webservices/integrations/clio/integration/location', ({ user, query }) =>
    providers.setDashboard(user, clio, query.get('locationId'), query.get('isActive') === 'true'),
  );

  return {
    provider: clio,
    kinds: ['bill'],
    values: {
      '[DUE DATE]': 'January 31',
      '[INVOICE TOTAL]': '$180.00',
      '[INVOICE BALANCE]': '$180.00',
      '[TOTAL OUTSTANDING]': '$240.00',
      '[TOTAL MATTER OUTSTANDING]': '$240.00',
    },
    textOf: (accountId) => {
      const billing = billings.get(accountId);
      // Connected accounts that have not set up bills end here, and undefined tells the caller
      // that there is no text.
      if (!billing) return undefined;
      const link = billing.billLawPayShouldBeAttached ? ' https://pay.clio.example/1042' : '';
      return {
        locationId: billing.billingLocationId,
        message: billing.billSentNotificationMessage + link,
        media: billing.billRenderedShouldBeAttached ? [invoiceFile(business)] : [],
        signatureId: 0,
      };
    },
  };
}
