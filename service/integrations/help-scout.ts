/*
 * Plays Help Scout: its customers become contacts on the chosen dashboards, and texts received or
 * sent are logged as going into a mailbox. The choice for customers sits in the connection held by
 * Providers, while the mailbox of a dashboard is kept here in a map. Changing the choice for
 * customers brings the sample people at once; choosing a mailbox affects just the texts that
 * follow.
 */
import type { HelpScoutIntegration, HelpScoutMailbox } from '../../client/integrations/help-scout/help-scout-dto.ts';
import { dashboardFor } from '../business/access.ts';
import type { Contact, Message } from '../business/records.ts';
import { flag, listOf, number, optional, read, record } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { bringPeople, dashboardsOf, newsletter } from './lists.ts';
import type { Provider, Providers } from './providers.ts';

const helpScout: Provider = {
  platform: 'helpScout',
  name: 'Help Scout',
  completion: 'help-scout-oauth-complete',
  isForManagers: true,
};
const mailboxes: HelpScoutMailbox[] = [
  { id: 31, name: 'Front desk', email: 'desk@harbor.example' },
  { id: 32, name: 'Billing', email: 'billing@harbor.example' },
];

/** Help Scout, whose customers become contacts, and whose mailboxes get the conversations. */
export function addHelpScout({ router, business, texts, log }: Parts, providers: Providers): void {
  providers.add(helpScout);
  /** The mailbox of each dashboard, by its id. */
  const conversations = new Map<number, number>();

  // Gives undefined without a connection. The user's dashboards are listed even when they have no
  // mailbox, then with a mailboxId of null.
  router.on('GET', 'webservices/integrations/helpScout/integration', ({ user }): HelpScoutIntegration | undefined => {
    const connection = providers.find(user, helpScout);
    return (
      connection && {
        unauthorizedDateTime: connection.refusedUTC ?? null,
        isCustomerSyncEnabledForAllLocations: connection.isForAll,
        contactSyncLocations: connection.locationIds.map((locationId) => ({ locationId })),
        conversationSyncLocations: business
          .dashboardsOf(user)
          .map(({ id }) => ({ id, mailboxId: conversations.get(id) ?? null })),
      }
    );
  });
  router.on('GET', 'webservices/integrations/helpScout/mailboxes', ({ user }) => {
    providers.get(user, helpScout);
    return mailboxes;
  });
  router.on('POST', 'webservices/integrations/helpScout/integration', ({ user }) => providers.ask(user, helpScout));
  router.on('DELETE', 'webservices/integrations/helpScout/integration', ({ user }) => {
    providers.disconnect(user, helpScout);
    // The map is keyed by dashboard and not by account, so the account's dashboards are looked up
    // to clear their mailboxes. Otherwise a later connection would start with the old choices.
    for (const { id, accountId } of business.dashboards) if (accountId === user.accountId) conversations.delete(id);
  });

  const bring = (user: Parameters<Providers['get']>[0]) => {
    // No list name is passed, so the people join no group. Bringing them again is harmless, as
    // bringPeople looks for a contact with the phone number before making one.
    for (const id of dashboardsOf(business, providers.get(user, helpScout))) bringPeople(business, id, newsletter);
  };
  router.on(
    'POST',
    'webservices/integrations/helpscout/integration/enable-contact-sync-for-all-locations',
    ({ user, query }) => {
      providers.get(user, helpScout).isForAll = query.get('activate') === 'true';
      bring(user);
    },
  );
  router.on('POST', 'webservices/integrations/helpScout/integration/contact-sync-locations', ({ user, body }) => {
    const { changes } = read({ changes: body }, { changes: listOf(record({ locationId: number, isActive: flag })) });
    for (const { locationId, isActive } of changes) providers.setDashboard(user, helpScout, locationId, isActive);
    bring(user);
  });
  router.on('POST', 'webservices/integrations/helpScout/integration/conversation-sync-locations', ({ user, body }) => {
    providers.get(user, helpScout);
    const { changes } = read(
      { changes: body },
      { changes: listOf(record({ locationId: number, mailBoxId: optional(number) })) },
    );
    for (const { locationId, mailBoxId } of changes) {
      const { id } = dashboardFor(business, user, locationId);
      // A mailBoxId that is left out or 0 skips this check and takes the dashboard's mailbox away
      // below; other ids must be those of a known mailbox.
      if (mailBoxId && !mailboxes.some((mailbox) => mailbox.id === mailBoxId)) {
        throw new HttpError(400, 'Help Scout has no such mailbox.');
      }
      if (mailBoxId) conversations.set(id, mailBoxId);
      else conversations.delete(id);
    }
  });

  // Runs for texts of any account, so it has to find out by itself whether the contact's dashboard
  // takes part. With dashboard 7 on mailbox 31, "Hi" from a contact named Ann is logged as: Help
  // Scout puts into "Front desk": Ann texted "Hi".
  const put = ({ locationId, displayName, phoneNumber }: Contact, verb: string, { text }: Message) => {
    // A dashboard without a mailbox gives undefined here, which matches no id, so nothing is
    // logged.
    const mailbox = mailboxes.find(({ id }) => id === conversations.get(locationId));
    const dashboard = business.dashboards.find(({ id }) => id === locationId);
    // The mailbox choice alone is not enough: the account's connection must also be active at the
    // time of the text. A contact without a name is shown by phone number.
    if (mailbox && dashboard && providers.isActive(dashboard.accountId, helpScout))
      log(`Help Scout puts into "${mailbox.name}": ${displayName || phoneNumber} ${verb} "${text}"`);
  };
  texts.onReceived((contact, message) => put(contact, 'texted', message));
  texts.onSent((contact, message) => put(contact, 'was texted', message));
}
