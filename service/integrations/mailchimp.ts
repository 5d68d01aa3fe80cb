/*
 * Plays Mailchimp: its email lists become groups of contacts, and a new subscriber is texted after
 * the delay set for the list. The connection is held by Providers, and the lists with their people
 * and messages are kept here by account. Switching on dashboards or adding a subscriber runs
 * bring, which copies the people to the reached dashboards. The text itself waits on a timer and
 * goes out through sendAutomated.
 */
import type { MailchimpIntegration, MailchimpTriggerDto } from '../../client/integrations/mailchimp/mailchimp-dto.ts';
import type { User } from '../business/records.ts';
import { optional, read, text, whole } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import { later } from '../later.ts';
import type { Parts } from '../parts.ts';
import type { AutomatedText } from './automated-texts.ts';
import {
  filesOf,
  nameValues,
  readPerson,
  senderChecks,
  senderOf,
  sendAutomated,
  signatureOf,
} from './automated-texts.ts';
import type { Person } from './lists.ts';
import { bringPeople, dashboardsOf, newsletter } from './lists.ts';
import type { Provider, Providers } from './providers.ts';
import { chosenDashboards } from './providers.ts';

const mailchimp: Provider = {
  platform: 'mailChimp',
  name: 'Mailchimp',
  completion: 'mailchimp-oauth-complete',
  isForManagers: true,
};
const minute = 60_000;

/** An email list; those who are on it, and what whoever joins is texted. */
interface MailingList extends AutomatedText {
  id: string;
  name: string;
  people: Person[];
  /**
   * In minutes; it is multiplied by minute when the timer is set.
   */
  delay: number;
}

const unset = { message: '', media: [], signatureId: 0, delay: 0 };
/**
 * A function, so that each account gets lists of its own to change. The copy of newsletter is
 * needed because subscribers are pushed onto people, and Help Scout brings the same newsletter
 * array.
 */
const sampleLists = (): MailingList[] => [
  { id: 'a41f', name: 'Spring newsletter', people: [...newsletter], ...unset },
  { id: 'b70c', name: 'New patients', people: [['Rhea Stone', '9145550174']], ...unset },
];

/** Mailchimp, whose email lists arrive as groups, and whose new subscribers are texted. */
export function addMailchimp(parts: Parts, providers: Providers): void {
  const { router, business } = parts;
  providers.add(mailchimp);
  /** By the account's id. */
  const lists = new Map<number, MailingList[]>();
  providers.onDisconnected(mailchimp, (accountId) => lists.delete(accountId));
  // Makes the sample lists on first use and stores them, so later changes to the returned objects
  // last until the account disconnects.
  const listsOf = ({ accountId }: User): MailingList[] => {
    const known = lists.get(accountId) ?? sampleLists();
    lists.set(accountId, known);
    return known;
  };
  // Safe to repeat: bringPeople reuses the group of that name and the contacts already there, so
  // just new people are added.
  const bring = (user: User) => {
    for (const id of dashboardsOf(business, providers.get(user, mailchimp))) {
      for (const { name, people } of listsOf(user)) bringPeople(business, id, people, name);
    }
  };

  router.on('GET', 'webservices/integrations/mailchimp/integration', ({ user }): MailchimpIntegration | undefined => {
    const connection = providers.find(user, mailchimp);
    return connection && { ...chosenDashboards(connection), unauthorizedDateTime: connection.refusedUTC ?? null };
  });
  router.on('POST', 'webservices/integrations/mailchimp/integration', ({ user, query }) => {
    // The url must be present but is not used beyond this check.
    if (!query.get('url')) throw new HttpError(400, '"url" is missing.');
    return providers.ask(user, mailchimp);
  });
  router.on('DELETE', 'webservices/integrations/mailchimp/integration', ({ user }) =>
    providers.disconnect(user, mailchimp),
  );
  router.on('PUT', 'webservices/integrations/mailchimp/integration/location', ({ user, query }) => {
    providers.setDashboard(user, mailchimp, query.get('locationId'), query.get('isActive') === 'true');
    bring(user);
  });
  router.on('POST', 'webservices/integrations/mailchimp/integration/enable-for-all-locations', ({ user, query }) => {
    providers.get(user, mailchimp).isForAll = query.get('activate') === 'true';
    bring(user);
  });

  router.on('GET', 'webservices/integrations/mailchimp/integration/triggers', ({ user }): MailchimpTriggerDto[] => {
    providers.get(user, mailchimp);
    return listsOf(user).map((list) => ({
      mailChimpListId: list.id,
      name: list.name,
      locationId: list.locationId ?? null,
      ...signatureOf(parts, user, list),
      messageText: list.message,
      delay: list.delay,
      MMSMedias: filesOf(parts, list),
    }));
  });
  router.on('POST', 'webservices/integrations/mailchimp/integration/triggers', ({ user, body }) => {
    providers.get(user, mailchimp);
    // What is left after the three named fields, those of senderChecks, is gathered in sender for
    // senderOf.
    const { mailChimpListId, messageText, delay, ...sender } = read(body, {
      mailChimpListId: text,
      messageText: optional(text, ''),
      delay: optional(whole(0, 100_000), 0),
      ...senderChecks,
    });
    const list = listsOf(user).find(({ id }) => id === mailChimpListId);
    if (!list) throw new HttpError(404, 'There is no such email list.');
    // Changes the list in place, which keeps its people and its identity. A waiting timer looks
    // for this very object, so a replacement would stop the texts of recent subscribers.
    Object.assign(list, { message: messageText, delay }, senderOf(parts, user, sender, list));
  });

  router.on(
    'POST',
    'simulate/subscriber',
    ({ body }) => {
      const { user: name, list: listName } = read(body, { user: text, list: text });
      const person = readPerson(body);
      const user = business.userByName(name);
      if (!user || !providers.isActive(user.accountId, mailchimp)) {
        throw new HttpError(400, '"user" must be somebody whose account has connected Mailchimp.');
      }
      // Found by name here, whereas the triggers above use the id.
      const list = listsOf(user).find((each) => each.name === listName);
      if (!list)
        throw new HttpError(
          400,
          `"list" must be one of ${listsOf(user)
            .map((each) => each.name)
            .join(', ')}.`,
        );
      // Has to come before bring, so that the new subscriber is already a contact when the text is
      // due.
      list.people.push(person);
      bring(user);
      // The delay is fixed at this moment: 5 minutes become 300,000 ms, and changing it later does
      // not move a running timer. After disconnecting and connecting again the account has new
      // list objects, so a timer from before finds its list gone.
      later(list.delay * minute, () => {
        // It may have been switched off or disconnected meanwhile.
        if (providers.isActive(user.accountId, mailchimp) && lists.get(user.accountId)?.includes(list)) {
          // The list is read now and not when the person joined, so a message changed in the
          // meantime is the one sent.
          sendAutomated(parts, list, person, nameValues(person));
        }
      });
    },
    { open: true },
  );
}
