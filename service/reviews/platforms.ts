/*
 * Connects dashboards to review platforms and lets them choose the place whose reviews count.
 * Connecting takes two steps: a signed-in user gets an address with a random code, and the page at
 * that address turns the code into a connection once it is confirmed. The codes wait in `asked`,
 * which lives in memory only, so a restart voids them. Campaigns carry their own list of
 * platforms, which connecting and disconnecting keep in step with `business.reviewConnections`. A
 * place can be chosen only after its platform is connected.
 */
import { randomUUID } from 'node:crypto';
import type {
  FacebookLocationDto,
  GoogleLocationDto,
  ReviewPlatformSettingDto,
} from '../../client/reviews/api/reviews-dto.ts';
import { dashboardFor, managedDashboardFor } from '../business/access.ts';
import type { ReviewConnection, ReviewPlace, ReviewPlatformId } from '../business/review-records.ts';
import { reviewPlaces } from '../business/sample/review-places.ts';
import { read, text } from '../http/checks.ts';
import type { Call, Reply } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import { escaped, form, note, page } from '../http/stand-in-page.ts';
import { dashboardGroup } from '../hub/methods.ts';
import type { Parts } from '../parts.ts';
import { platformNames, replyProfileOf } from './review-dto.ts';

const googleId = 2;
const facebookId = 1;

/** The platforms on which a dashboard may read and answer reviews, with stand-ins for the platforms' own pages. */
export function addPlatforms({ router, business, hub, address }: Parts): void {
  const connectionsOf = (id: number) => business.reviewConnections.filter(({ locationId }) => locationId === id);
  /** What has been asked for at a platform, by the code in the address. */
  const asked = new Map<string, { locationId: number; platformId: ReviewPlatformId }>();

  // A platform may be connected before a place is chosen: `isLocationSelected` is then false and
  // the fields of the place are null.
  router.on('GET', 'webservices/locations/:id/review/platforms', ({ user, path }): ReviewPlatformSettingDto[] =>
    connectionsOf(dashboardFor(business, user, path.id).id).map(
      ({ platformId, connectedUTC, unauthorizedUTC, place }) => ({
        platformId,
        connectedByDateUTC: connectedUTC,
        reviewURL: null,
        isLocationSelected: Boolean(place),
        unauthorizedDateTime: unauthorizedUTC ?? null,
        profileName: place?.name ?? null,
        storeCode: place?.storeCode ?? null,
        address: place?.address ?? null,
        city: place?.city ?? null,
        state: place?.state ?? null,
        zipCode: place?.zipCode ?? null,
      }),
    ),
  );

  // Nothing is connected yet; the call only hands out the address to open. Asking twice gives two
  // codes, and both work until they are used.
  router.on('POST', 'webservices/locations/:id/review/platforms/:platformId', ({ user, path }) => {
    const { id: locationId } = managedDashboardFor(business, user, path.id);
    const platformId = Number(path.platformId);
    // Refuses 0, which stands for feedback, and NaN from a path that is no number. The check also
    // narrows the number to the type that `asked` holds.
    if (platformId !== googleId && platformId !== facebookId) throw new HttpError(404, 'There is no such platform.');
    const code = randomUUID();
    asked.set(code, { locationId, platformId });
    return { url: `${address}/webservices/review-platform/${code}` };
  });
  router.on('DELETE', 'webservices/locations/:id/review/platforms/:platformId', ({ user, path }) => {
    const { id } = managedDashboardFor(business, user, path.id);
    const connection = connectionsOf(id).find(({ platformId }) => platformId === Number(path.platformId));
    if (!connection) throw new HttpError(404, 'This platform is not connected.');
    // Removes the entry from the shared array itself. `connectionsOf` returns a filtered copy, so
    // a splice there would change nothing, but it holds the same objects, which is why `indexOf`
    // finds this one.
    business.reviewConnections.splice(business.reviewConnections.indexOf(connection), 1);
    for (const campaign of business.reviewCampaigns) {
      if (campaign.locationId !== id) continue;
      // The campaign's entry goes with its `isActive` setting. If the platform is connected again,
      // `connect` adds a new entry that is active.
      campaign.platforms = campaign.platforms.filter(({ platformId }) => platformId !== connection.platformId);
    }
  });

  // Looks a code up without using it up, so the page can be reloaded before it is confirmed.
  const askedAt = (code: string) => {
    const found = asked.get(code);
    if (!found) throw new HttpError(404, 'This address is no longer valid.');
    return { ...found, name: platformNames[found.platformId] };
  };
  router.on(
    'GET',
    'webservices/review-platform/:code',
    ({ path }) => {
      // There is no user to go by on this page: the code alone tells which dashboard and platform
      // are meant.
      const { name } = askedAt(path.code);
      const content = `This page stands in for ${name} on this machine. May Velmora read and answer your reviews?`;
      return page(name, note(content) + form('Allow'), null);
    },
    { open: true },
  );
  router.on(
    'POST',
    'webservices/review-platform/:code',
    ({ path }) => {
      const { locationId, platformId, name } = askedAt(path.code);
      // Each code works once. Sending the form a second time ends in the 404 of `askedAt`.
      asked.delete(path.code);
      connect(locationId, platformId);
      // Sent after `connect`, so whoever reloads the platforms on this event finds the new
      // connection.
      hub.send(dashboardGroup(locationId), 'reviewPlatformConnected', { locationId, platformId });
      return page(name, note('Thank you. You can close this window.') + '<script>window.close()</script>', null);
    },
    { open: true },
  );

  function connect(locationId: number, platformId: ReviewPlatformId): void {
    const connectedUTC = new Date().toISOString();
    const known = connectionsOf(locationId).find((connection) => connection.platformId === platformId);
    // Connecting again renews the date and lifts the lost authorization, but keeps the id and the
    // chosen place. It must not go on to the campaigns below, which have the platform already and
    // would list it twice.
    if (known) {
      known.connectedUTC = connectedUTC;
      delete known.unauthorizedUTC;
      return;
    }
    // Starts without a place; `choose` sets it later.
    business.reviewConnections.push({ id: business.newId(), locationId, platformId, connectedUTC });
    for (const campaign of business.reviewCampaigns) {
      if (campaign.locationId !== locationId) continue;
      campaign.platforms.push({ id: business.newId(), platformId, isActive: true });
    }
  }

  // Gives the connection that the routes for places need. One that has lost its authorization is
  // refused like a missing one, until `connect` clears `unauthorizedUTC`. The two lists of places
  // call this for the check alone.
  function connectionFor({ user, path }: Call<'id'>, platformId: ReviewPlatformId): ReviewConnection {
    const { id } = managedDashboardFor(business, user, path.id);
    const connection = connectionsOf(id).find((each) => each.platformId === platformId);
    if (!connection || connection.unauthorizedUTC) {
      throw new HttpError(409, `${platformNames[platformId]} has to be connected first.`);
    }
    return connection;
  }
  function choose(connection: ReviewConnection, key: string): void {
    // The declared type admits undefined because the key comes from the caller and may match no
    // place.
    const place: ReviewPlace | undefined = reviewPlaces[key];
    if (!place) throw new HttpError(404, 'This location is not known any more.');
    connection.place = place;
  }

  // The place's key travels inside `locationExtensionAndId`: a key "abc" leaves as
  // "locations/abc", and the PUT below strips the prefix to find the place again. The prefix has
  // to stay the same in both.
  router.on('GET', 'webservices/locations/:id/review/google-locations', (call): GoogleLocationDto[] => {
    connectionFor(call, googleId);
    return Object.entries(reviewPlaces).map(([key, { name, address: street, city, state, zipCode, storeCode }]) => ({
      locationExtensionAndId: `locations/${key}`,
      accountExtensionAndId: 'accounts/harbor',
      name,
      address: street,
      zipCode,
      state,
      locality: city,
      storeCode,
    }));
  });
  router.on('PUT', 'webservices/locations/:id/review/google-locations', (call) => {
    const { locationExtensionAndId } = read(call.body, { locationExtensionAndId: text });
    choose(connectionFor(call, googleId), locationExtensionAndId.replace('locations/', ''));
  });
  // Here the key travels in `access_token`, and the PUT below takes its prefix off again. The
  // first page has no `page_id`, so callers must cope with null; the second has "100155501".
  router.on('GET', 'webservices/locations/:id/review/facebook-pages', (call): FacebookLocationDto[] => {
    connectionFor(call, facebookId);
    return Object.entries(reviewPlaces).map(([key, { name, address: street, city, state, zipCode }], i) => ({
      access_token: `page-token-${key}`,
      username: key,
      name,
      address: street,
      zipCode,
      state,
      locality: city,
      page_id: i ? `10015550${i}` : null,
    }));
  });
  router.on('PUT', 'webservices/locations/:id/review/facebook-pages', (call) => {
    const { access_token } = read(call.body, { access_token: text });
    choose(connectionFor(call, facebookId), access_token.replace('page-token-', ''));
  });

  router.on(
    'GET',
    'webservices/public-review/:id',
    ({ path }): Reply => {
      // Leaves feedback out, because this page is shown without asking who is there and feedback
      // is meant for the business alone.
      const review = business.reviews.find(({ id, platformId }) => platformId !== 0 && id === Number(path.id));
      if (!review) throw new HttpError(404, 'There is no such review.');
      const { stars, isRecommended, reviewerName, text: words, reply } = review;
      // A review with 4 stars shows ★★★★. One without stars comes from the platform that knows
      // only recommendations, so the flag decides.
      const rating = stars ? '★'.repeat(stars) : isRecommended ? 'Recommended' : 'Not recommended';
      const answer = reply ? `<hr><p>Reply of ${escaped(replyProfileOf(business, review))}</p>${note(reply.text)}` : '';
      return page(platformNames[review.platformId], note(`${rating} ${reviewerName}`) + note(words) + answer, null);
    },
    { open: true },
  );
}
