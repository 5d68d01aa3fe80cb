/*
 * Connects accounts with Square and keeps two independent choices: the dashboards that receive
 * customer groups, and an invoice text for each Square location. The first lies in the
 * connection's `locationIds` and is changed by the loyalty routes; the second lies in a map here
 * and is changed by the location route. GET joins both into one answer. The returned notices use
 * the Square location ids as event kinds, so an event itself says whose text goes out.
 */
import type { SquareIntegration, SquareLocation } from '../../client/integrations/square/square-dto.ts';
import { number, optional, read, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { sendingDashboard } from './automated-texts.ts';
import { bringPeople, newsletter } from './lists.ts';
import type { ProviderNotices } from './notices.ts';
import type { Provider, Providers } from './providers.ts';

/**
 * Without `isForManagers`, `Providers.check` turns managers away unless they are administrators.
 */
const square: Provider = { platform: 'square', name: 'Square', completion: 'square-oauth-complete' };

const shops = [
  { squareLocationId: 'LHN1', name: 'Harbor North', address: '12 Quay Street' },
  { squareLocationId: 'LHS2', name: 'Harbor South', address: '80 Mill Road' },
];

/** Square, whose groups arrive on the chosen dashboards, and whose customers are texted about invoices. */
export function addSquare({ router, business }: Parts, providers: Providers): ProviderNotices {
  providers.add(square);
  /** The texts of each account, by its id and the location's. */
  const links = new Map<string, NonNullable<SquareLocation['integrationLocation']>>();
  // Account 7 and `LHN1` give `7:LHN1`. The account's number contains no colon, so different pairs
  // cannot share a key.
  const keyOf = (accountId: number, squareLocationId: string) => `${accountId}:${squareLocationId}`;
  providers.onDisconnected(square, (accountId) => {
    // The map has no index by account, so the key of each shop is rebuilt; deleting one that was
    // never set does nothing.
    for (const { squareLocationId } of shops) links.delete(keyOf(accountId, squareLocationId));
  });

  router.on('GET', 'webservices/integrations/square/integration', ({ user }): SquareIntegration | undefined => {
    const connection = providers.find(user, square);
    // Shops without a text are listed too, with `null` as their `integrationLocation`.
    return (
      connection && {
        unauthorizedDateTime: connection.refusedUTC ?? null,
        merchantId: 'HARBOR',
        contactLocations: connection.locationIds,
        invoiceLocations: shops.map((shop) => ({
          ...shop,
          integrationLocation: links.get(keyOf(user.accountId, shop.squareLocationId)) ?? null,
        })),
      }
    );
  });
  router.on('POST', 'webservices/integrations/square/integration', ({ user }) => providers.ask(user, square));
  router.on('DELETE', 'webservices/integrations/square/integration', ({ user }) => providers.disconnect(user, square));
  router.on('POST', 'webservices/integrations/square/loyalty/disableAll', ({ user }) => {
    // Clears the chosen dashboards only; the connection and the invoice texts stay.
    providers.get(user, square).locationIds = [];
  });
  router.on('POST', 'webservices/integrations/square/loyalty/:id', ({ user, path, query }) => {
    const isActive = query.get('isActive') === 'true';
    // Comes before bringing people, so that a missing connection or a refused dashboard throws
    // before any contacts change.
    providers.setDashboard(user, square, path.id, isActive);
    // Switching off ends here: people brought earlier are not removed by this route.
    if (!isActive) return;
    bringPeople(business, Number(path.id), newsletter, 'Square customers');
    // Takes at most the first entry of `newsletter`, so the loyalty group is a part of the
    // customers group above.
    bringPeople(business, Number(path.id), newsletter.slice(0, 1), 'Square Loyalty Customers');
  });
  router.on('PUT', 'webservices/integrations/square/location', ({ user, body }) => {
    providers.get(user, square);
    const link = read(body, {
      locationId: optional(number),
      squareLocationId: text,
      invoiceMessage: optional(text, ''),
    });
    // Only ids from `shops` may become keys. A link under another id would not appear in GET and
    // would outlive a disconnect, since both go through `shops`.
    if (!shops.some(({ squareLocationId }) => squareLocationId === link.squareLocationId)) {
      throw new HttpError(404, 'Square has no such location.');
    }
    const key = keyOf(user.accountId, link.squareLocationId);
    // Runs before the map changes, so a throw leaves the earlier link in place.
    sendingDashboard(business, user, link.locationId, links.get(key)?.locationId);
    links.set(key, link);
  });

  return {
    provider: square,
    kinds: shops.map(({ squareLocationId }) => squareLocationId),
    values: {
      '[AMOUNT]': '$180.00',
      '[DESCRIPTION]': 'Check-up',
      '[TITLE]': 'Your invoice',
      '[INVOICE NUMBER]': '1042',
      '[URL]': 'https://pay.harbor.example/1042',
      '[EMAIL]': 'customer@mail.example',
      '[NICKNAME]': '',
      '[FAMILY NAME]': '',
      '[ADDRESS]': '12 Quay Street',
    },
    // The second argument is the event's kind: `LHS2` for account 7 looks up `7:LHS2`. A shop
    // without a link gives `undefined`, and nothing is sent.
    textOf: (accountId, squareLocationId) => {
      const link = links.get(keyOf(accountId, squareLocationId));
      return link && { locationId: link.locationId, message: link.invoiceMessage ?? '', media: [], signatureId: 0 };
    },
  };
}
