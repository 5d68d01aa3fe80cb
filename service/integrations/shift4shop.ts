/*
 * Connects accounts with Shift4Shop and keeps the dashboard and message for the text about an
 * order. `Providers` holds the connection; dashboard and message share one record per account in a
 * map, dropped on disconnect. Since two routes set them separately, each merges its part into the
 * record. The returned notices turn that record into an automated text.
 */
import type { Shift4ShopIntegration } from '../../client/integrations/shift4shop/shift4shop-dto.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { sendingDashboard } from './automated-texts.ts';
import type { ProviderNotices } from './notices.ts';
import type { Provider, Providers } from './providers.ts';

const shift4Shop: Provider = {
  platform: 'threeDCart',
  name: 'Shift4Shop',
  completion: 'shift4shop-oauth-complete',
  isForManagers: true,
};

/** Shift4Shop, whose customers are texted when their order is shipped. */
export function addShift4Shop({ router, business }: Parts, providers: Providers): ProviderNotices {
  providers.add(shift4Shop);
  /** By the account's id. */
  const settings = new Map<number, { locationId?: number | null; message: string }>();
  providers.onDisconnected(shift4Shop, (accountId) => settings.delete(accountId));

  router.on('GET', 'webservices/integrations/Cart3D/integration', ({ user }): Shift4ShopIntegration | undefined => {
    const connection = providers.find(user, shift4Shop);
    // Without a record the empty object stands in, so both values are `undefined` here and `null`
    // in the answer.
    const { locationId, message } = settings.get(user.accountId) ?? {};
    return (
      connection && {
        unauthorizedDateTime: connection.refusedUTC ?? null,
        locationId: locationId ?? null,
        notificationMessage: message ?? null,
      }
    );
  });
  router.on('POST', 'webservices/integrations/Cart3D/integration', ({ user, query }) => {
    // The address has to be present but is neither kept nor passed on to `ask`.
    if (!query.get('siteUrl')) throw new HttpError(400, '"siteUrl" is missing.');
    return providers.ask(user, shift4Shop);
  });
  router.on('DELETE', 'webservices/integrations/Cart3D/integration', ({ user }) =>
    providers.disconnect(user, shift4Shop),
  );
  router.on('PUT', 'webservices/integrations/Cart3D/integration/location', ({ user, query }) => {
    const { accountId } = providers.get(user, shift4Shop);
    const known = settings.get(accountId);
    // Worked out before the map is touched, so a throw leaves the stored record as it was.
    const locationId = sendingDashboard(business, user, query.get('locationId'), known?.locationId);
    // The order of the spread counts: the empty message is only a default, `known` overrides it,
    // and the new dashboard comes last. With dashboard 3 and message `Hi` stored, choosing 5 gives
    // dashboard 5 and still `Hi`.
    settings.set(accountId, { message: '', ...known, locationId });
  });
  router.on('PUT', 'webservices/integrations/Cart3D/integration/notification-message', ({ user, query }) => {
    const { accountId } = providers.get(user, shift4Shop);
    // Keeps a dashboard chosen earlier. A query without `notificationMessage` empties the message.
    settings.set(accountId, { ...settings.get(accountId), message: query.get('notificationMessage') ?? '' });
  });

  return {
    provider: shift4Shop,
    kinds: ['order'],
    prefix: 'SHIP TO ',
    values: {
      '[BILL TO FIRST NAME]': 'Harper',
      '[BILL TO LAST NAME]': 'Quinn',
      '[TRACKING CODE]': '1Z 042',
      '[NUMBER OF BOXES]': '1',
      '[SHIPMENT ADDRESS]': '12 Quay Street',
      '[ORDER DETAILS]': '2 toothbrushes',
      '[CONTINUE SHOPPING URL]': 'https://shop.harbor.example',
    },
    // The kind is ignored, as `kinds` has just one. Without a record this gives `undefined`, and
    // `addNotices` then sends nothing and reports no error.
    textOf: (accountId) => {
      const known = settings.get(accountId);
      return known && { ...known, media: [], signatureId: 0 };
    },
  };
}
