/*
 * Gives a provider's accounts addresses that send a text when a lead is posted to them. One array
 * holds the webhooks of all accounts: clients list and edit their own under `path`, and leads
 * arrive under `leads` with the webhook's code. Listing hands out these addresses. With `names`
 * the set is fixed and created by the first listing; without them, accounts add their own.
 */
import { randomUUID } from 'node:crypto';
import type { TextWebhookDto } from '../../client/integrations/text/text-webhook-dto.ts';
import { number, optional, read, text } from '../http/checks.ts';
import { requestUid } from '../http/request-uid.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import type { AutomatedText } from './automated-texts.ts';
import { filesOf, nameValues, readPerson, senderChecks, senderOf, sendAutomated } from './automated-texts.ts';
import type { Provider, Providers } from './providers.ts';

/**
 * The text's fields lie on the record itself, so it can go to `filesOf` and `sendAutomated` as it
 * is.
 */
interface StoredWebhook extends AutomatedText {
  id: number;
  /**
   * Comes from the request that created the webhook; those made from `names` have none.
   */
  requestUid?: string;
  accountId: number;
  name: string;
  /** In its address. */
  code: string;
}

export interface TextWebhookOptions {
  provider: Provider;
  /** Where the client reads and writes them. */
  path: string;
  /** Where the provider brings its leads. */
  leads: string;
  /** Those that the provider has from the start; accounts can add others only without them. */
  names?: readonly string[];
  /** What stands before the names in the tokens of a lead. */
  prefix?: string;
  /** The token of the company that the provider names. */
  companyToken: string;
}

/** Texts that go out whenever the provider calls their addresses, each with the lead it is about. */
export function addTextWebhooks(parts: Parts, providers: Providers, options: TextWebhookOptions): void {
  const { router, business, address } = parts;
  const { provider, path, leads, names = [], prefix, companyToken } = options;
  const webhooks: StoredWebhook[] = [];
  const create = (accountId: number, name: string, uid?: string): StoredWebhook => {
    const created = {
      id: business.newId(),
      requestUid: uid,
      accountId,
      name,
      code: randomUUID(),
      message: '',
      media: [],
      signatureId: 0,
    };
    webhooks.push(created);
    return created;
  };
  providers.onDisconnected(provider, (accountId) => {
    // Refills the same array, because the other functions here hold on to it. The filter is
    // evaluated before `splice` empties the array, so it still sees all webhooks.
    webhooks.splice(0, webhooks.length, ...webhooks.filter((webhook) => webhook.accountId !== accountId));
  });
  const ofAccount = (accountId: number) => webhooks.filter((webhook) => webhook.accountId === accountId);

  router.on('GET', path, ({ user }): TextWebhookDto[] => {
    providers.get(user, provider);
    const { accountId } = user;
    // Runs on the first listing, and again after a disconnect, when the webhooks get new codes and
    // thus new addresses. Until then a POST with an id finds nothing to change.
    if (!ofAccount(accountId).length) for (const name of names) create(accountId, name);
    return ofAccount(accountId).map((webhook) => ({
      id: webhook.id,
      name: webhook.name,
      message: webhook.message,
      locationId: webhook.locationId ?? null,
      url: `${address}/${leads}/${webhook.code}`,
      MMSMedias: filesOf(parts, webhook),
    }));
  });
  router.on('POST', path, ({ user, body }) => {
    providers.get(user, provider);
    const wanted = read(body, {
      id: optional(number),
      requestUid,
      name: text,
      message: text,
      ...senderChecks,
    });
    const { id, name, message } = wanted;
    // With `names` nothing counts as new, so a request that matches no stored webhook ends in 404.
    const isNew = id === undefined && !names.length;
    // Searches the user's own account only, so an id from another account is not found. Matching
    // `requestUid` makes a repeated creating request update the first webhook instead of adding a
    // second.
    const stored = ofAccount(user.accountId).find((each) => each.id === id || each.requestUid === wanted.requestUid);
    if (!isNew && !stored) throw new HttpError(404, 'There is no such automation.');
    // Built before `create` runs, so a throw in `senderOf` leaves no half-filled webhook behind.
    const changes = { name, message, ...senderOf(parts, user, wanted, stored) };
    Object.assign(stored ?? create(user.accountId, name, wanted.requestUid), changes);
  });
  router.on(
    'POST',
    `${leads}/:code`,
    ({ path: { code }, body }) => {
      // The code alone picks the webhook, and through it the account; no user is consulted.
      const webhook = webhooks.find((each) => each.code === code);
      if (!webhook) throw new HttpError(404, 'There is no such automation.');
      const person = readPerson(body);
      const { company } = read(body, { company: optional(text, '') });
      // Reached when access was refused but the webhook still exists, hence 410. After a
      // disconnect the webhook itself is gone, and the answer is the 404 above.
      if (!providers.isActive(webhook.accountId, provider))
        throw new HttpError(410, `${provider.name} is not connected.`);
      sendAutomated(parts, webhook, person, { ...nameValues(person, prefix), [companyToken]: company });
    },
    { open: true },
  );
}
