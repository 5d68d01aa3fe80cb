/*
 * Plays MindBody, from the consent page to the reminders of classes. A user gets a link for a
 * site, the page behind it records the consent, and asking for the settings with that siteId then
 * makes the connection. After that, studios can be linked to dashboards, each link with its own
 * reminder. Consents are kept by site and links by account and studio; the returned notices read
 * the links whenever a text is needed.
 */
import type { MindbodyLocationLink, MindbodySettings } from '../../client/integrations/mindbody/mindbody-dto.ts';
import type { User } from '../business/records.ts';
import { number, read, text, whole } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import { form, note, page } from '../http/stand-in-page.ts';
import type { Parts } from '../parts.ts';
import { sendingDashboard } from './automated-texts.ts';
import type { ProviderNotices } from './notices.ts';
import type { Provider, Providers } from './providers.ts';

const mindbody: Provider = { platform: 'mindBody', name: 'MindBody', isForManagers: true };

const studios = [
  { mindBodyLocationId: 1, mindBodyLocationName: 'Harbor Yoga' },
  { mindBodyLocationId: 2, mindBodyLocationName: 'Quay Pilates' },
];
/** MindBody's ids of sites are no longer than this; 0 belongs to nobody. */
const isSite = (id: string): boolean => /^-?[1-9]\d{0,8}$/.test(id);

/** MindBody, whose students are reminded of their classes. */
export function addMindbody({ router, business, address }: Parts, providers: Providers): ProviderNotices {
  providers.add(mindbody);
  /** The sites that have been opened to Velmora. */
  const granted = new Set<string>();
  /** By the account's id and the location's. */
  const links = new Map<string, MindbodyLocationLink>();
  // Takes strings as well, because ids from a path or from the notices are text: 1 and "1" both
  // give "4:1" for account 4.
  const keyOf = (accountId: number, locationId: number | string) => `${accountId}:${locationId}`;
  providers.onDisconnected(mindbody, (accountId) => {
    // The keys are rebuilt from the known studios, as the map cannot be searched by account
    // directly.
    for (const { mindBodyLocationId } of studios) links.delete(keyOf(accountId, mindBodyLocationId));
  });
  // Lists the studios whether linked or not; null marks one without a link.
  const settingsOf = ({ accountId }: User): MindbodySettings => ({
    mindBodyLocations: studios.map((studio) => ({
      ...studio,
      velmoraMindBodyLocation: links.get(keyOf(accountId, studio.mindBodyLocationId)) ?? null,
    })),
  });

  router.on(
    'GET',
    'webservices/integrations/mindbody/locationSettings',
    ({ user, query }): MindbodySettings | undefined => {
      const siteId = query.get('siteId');
      const connection = providers.find(user, mindbody);
      // With a siteId this read also connects the account, provided that the consent page was
      // confirmed for exactly that id. Without one it just reports, and gives undefined when there
      // is no connection.
      if (siteId !== null) {
        if (!granted.has(siteId)) throw new HttpError(400, 'MindBody has not granted access yet.');
        providers.connect(user, mindbody);
        return settingsOf(user);
      }
      if (connection?.refusedUTC) throw new HttpError(400, 'MindBody has withdrawn the access.');
      return connection && settingsOf(user);
    },
  );
  router.on('GET', 'webservices/integrations/mindbody/getAPIIntegrationLink/:siteId', ({ user, path }) => {
    providers.find(user, mindbody);
    // "-99" and "123456789" pass, while "0", "007" and ids of ten digits do not.
    if (!isSite(path.siteId)) throw new HttpError(400, 'MindBody has no such site.');
    return { integrationLink: `${address}/api/mindbody/${path.siteId}` };
  });
  router.on('DELETE', 'webservices/integrations/mindbody/integration', ({ user }) =>
    providers.disconnect(user, mindbody),
  );

  // Both methods share one handler and differ just in whether the link must exist already.
  for (const method of ['POST', 'PUT'] as const) {
    router.on(method, 'webservices/integrations/mindbody/locationIntegration', ({ user, body }) => {
      const { accountId } = providers.get(user, mindbody);
      const link = read(body, {
        mindBodyLocationId: number,
        velmoraLocationId: number,
        reminderMessage: text,
        timeZone: text,
        minutesBeforeClassNotification: whole(0, 100_000),
      });
      const key = keyOf(accountId, link.mindBodyLocationId);
      // POST needs a free key and PUT a taken one. PUT without a link compares false with true,
      // POST on an existing link true with false, and both end in 409.
      if (links.has(key) !== (method === 'PUT')) throw new HttpError(409, 'Somebody else has changed this location.');
      // Its result is not used; it stands before the change so that if it throws, the old link
      // stays. It is also given the dashboard linked so far, which is undefined for a new link.
      sendingDashboard(business, user, link.velmoraLocationId, links.get(key)?.velmoraLocationId);
      links.set(key, link);
    });
  }
  router.on('DELETE', 'webservices/integrations/mindbody/locationIntegration/:id', ({ user, path }) => {
    links.delete(keyOf(providers.get(user, mindbody).accountId, path.id));
  });

  const open = { open: true };
  const text1 = 'This page stands in for MindBody on this machine. May Velmora read the classes of your site?';
  router.on('GET', 'api/mindbody/:siteId', () => page('MindBody', note(text1) + form('Allow'), null), open);
  router.on(
    'POST',
    'api/mindbody/:siteId',
    ({ path }) => {
      // Kept as text, just as the siteId of the query is when the settings are asked for.
      granted.add(path.siteId);
      return page('MindBody', note('Thank you. You can close this page.'), null);
    },
    open,
  );

  return {
    provider: mindbody,
    kinds: studios.map(({ mindBodyLocationId }) => String(mindBodyLocationId)),
    prefix: 'CLIENT ',
    values: {
      '[LOCATION NAME]': 'Harbor Yoga',
      '[CLASS NAME]': 'Morning Flow',
      '[CLASS TYPE]': 'Yoga',
      '[INSTRUCTOR FIRST NAME]': 'Iris',
      '[INSTRUCTOR LAST NAME]': 'Moreau',
      '[DATE]': '1/31/2027',
      '[TIME]': '7:30 AM',
      '[MONTH AND DAY]': 'January 31',
    },
    // Looks the link up at each call, so a changed message counts from then on, and a removed link
    // gives undefined. Reminders carry neither files nor a signature.
    textOf: (accountId, id) => {
      const link = links.get(keyOf(accountId, id));
      return link && { locationId: link.velmoraLocationId, message: link.reminderMessage, media: [], signatureId: 0 };
    },
  };
}
