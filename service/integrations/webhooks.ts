/*
 * Keeps an API key for each account and the webhooks of its dashboards, all in memory, behind
 * routes for administrators. When a text is received or sent, the webhooks of that dashboard and
 * event that are active are each called beside the request with a small JSON record. The outcome
 * of a call is added to the webhook's own log and moves its count of failures, which disconnects
 * it when it reaches the limit. Making it active again sets the count back to zero.
 */
import { randomUUID } from 'node:crypto';
import type { WebHookDebugDto, WebHookDto } from '../../client/integrations/webhooks/webhook-dto.ts';
import { dashboardFor, finder } from '../business/access.ts';
import type { Contact, Message, User } from '../business/records.ts';
import { listOf, number, optional, read, text, time, whole } from '../http/checks.ts';
import { HttpError, Reply } from '../http/router.ts';
import { later } from '../later.ts';
import type { Parts } from '../parts.ts';

const events: Record<number, string> = { 1: 'Message received', 2: 'Message sent' };
const received = 1;
const sent = 2;
/** So many calls in a row may fail before a webhook is given up. */
const failuresAllowed = 3;
/**
 * In characters. Longer answers are cut before they are logged, so that the log in memory does not
 * grow by whole pages.
 */
const longestAnswer = 10_000;

/**
 * What is kept beyond what the client sees. The failures are those in a row, not the total, and
 * the invocations are in the order in which the calls ended.
 */
interface StoredWebHook extends Omit<WebHookDto, 'event'> {
  locationId: number;
  eventId: number;
  failures: number;
  invocations: WebHookDebugDto['invocations'];
}

function checkAdministrator({ isAdministrator }: User): void {
  if (!isAdministrator) throw new HttpError(403, 'Only administrators can see and change this.');
}

/** The account's API key, and the webhooks of its dashboards, which are really called. */
export function addWebhooks({ router, business, texts, log }: Parts): void {
  /** By the account's id. */
  const keys = new Map<number, string>();
  // Makes the key when it is first asked for and gives the same one from then on.
  const keyOf = (user: User): string => {
    checkAdministrator(user);
    const key = keys.get(user.accountId) ?? randomUUID().replaceAll('-', '');
    keys.set(user.accountId, key);
    return key;
  };
  const settings = ({ user }: { user: User }) => ({ accountApiKey: keyOf(user) });
  router.on('GET', 'webservices/Account/RetrieveAccountAPISettings', settings);
  router.on('GET', 'webservices/Account/RetrieveAccountAPISettingsForZapier', settings);
  router.on('POST', 'webservices/account/regenerate-api-key', ({ user }) => {
    checkAdministrator(user);
    // With the old key gone, keyOf finds none and makes a new one, which is what the reply
    // carries.
    keys.delete(user.accountId);
    return new Reply(keyOf(user), { 'Content-Type': 'text/plain' });
  });

  const webHooks: StoredWebHook[] = [];
  const find = finder(business, webHooks, 'webhook', (_business, user, locationId) => {
    checkAdministrator(user);
    return dashboardFor(business, user, locationId);
  });
  // Takes the inner fields out, so that neither the count nor the log goes along with the webhook,
  // and turns the event's id into a pair of id and name.
  const answer = ({ eventId, locationId: _, failures: _failures, invocations: _rows, ...webHook }: StoredWebHook) => ({
    ...webHook,
    event: { id: eventId, name: events[eventId] },
  });

  router.on('GET', 'webservices/WebHooks/Get', ({ user, query }): WebHookDto[] => {
    checkAdministrator(user);
    const { id } = dashboardFor(business, user, query.get('locationId'));
    return webHooks.filter(({ locationId }) => locationId === id).map(answer);
  });
  router.on('POST', 'webservices/WebHooks/Create', ({ user, body }): WebHookDto => {
    checkAdministrator(user);
    const { locationId, eventId, uri } = read(body, {
      locationId: number,
      eventId: whole(1, 2),
      uri: text,
      httpVerb: text,
    });
    const dashboard = dashboardFor(business, user, locationId);
    if (!/^https?:\/\//i.test(uri) || !URL.canParse(uri)) throw new HttpError(400, 'This is no address of the web.');
    // The same address may serve the other event or another dashboard. The comparison is letter by
    // letter, so a slash at the end makes a different endpoint.
    const isKnown = webHooks.some(
      (each) => each.locationId === dashboard.id && each.eventId === eventId && each.uri === uri,
    );
    if (isKnown) throw new HttpError(400, 'This endpoint already exists');
    const created: StoredWebHook = {
      id: business.newId(),
      locationId: dashboard.id,
      eventId,
      httpVerb: 'POST',
      uri,
      createdDate: new Date().toISOString(),
      createdBy: `${user.firstName} ${user.lastName}`,
      isUserDefined: true,
      isActive: true,
      failures: 0,
      invocations: [],
    };
    webHooks.push(created);
    return answer(created);
  });
  router.on('DELETE', 'webservices/WebHooks/Delete', ({ user, query }) => {
    webHooks.splice(webHooks.indexOf(find(user, query.get('webHookId'))), 1);
  });
  router.on('PUT', 'webservices/webhooks/:id/state/active', ({ user, path }) => {
    Object.assign(find(user, path.id), { isActive: true, failures: 0 });
  });
  router.on('POST', 'webservices/webhooks/:id/invocations', ({ user, path, body }): WebHookDebugDto => {
    const webHook = find(user, path.id);
    const wanted = read(body, {
      page: whole(1, 1_000_000),
      pageSize: whole(1, 1000),
      statuses: listOf(number),
      start: optional(time),
      end: optional(time),
    });
    // Statuses are asked for by their first digit: 503 / 100 rounds down to 5. No statuses means
    // all of them, and 0 stands for calls that got no answer. Both ends of the period are
    // included.
    const isMeant = ({ httpResponseCode, timestamp }: WebHookDebugDto['invocations'][number]) =>
      (!wanted.statuses.length || wanted.statuses.includes(Math.floor(httpResponseCode / 100))) &&
      (!wanted.start || Date.parse(timestamp) >= Date.parse(wanted.start)) &&
      (!wanted.end || Date.parse(timestamp) <= Date.parse(wanted.end));
    // The latest call comes first. The filter has already made a new array, so reversing it leaves
    // the log in its order.
    const found = webHook.invocations.filter(isMeant).reverse();
    // Pages count from 1: page 3 of 10 begins at index 20 and ends before 30.
    const first = (wanted.page - 1) * wanted.pageSize;
    return {
      webHook: answer(webHook),
      invocations: found.slice(first, first + wanted.pageSize),
      totalCount: found.length,
    };
  });

  async function call(webHook: StoredWebHook, record: object): Promise<void> {
    const { uri: url } = webHook;
    // Stays 0 when no status arrives, as after a timeout or a refused connection, and 0 counts as
    // a failure below.
    let httpResponseCode = 0;
    let response: string;
    try {
      const reply = await fetch(url, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify(record),
        signal: AbortSignal.timeout(10_000),
      });
      httpResponseCode = reply.status;
      response = (await reply.text()).slice(0, longestAnswer);
    } catch (error) {
      response = `The address did not answer: ${(error as Error).message}`;
    }
    webHook.invocations.push({ url, httpResponseCode, timestamp: new Date().toISOString(), response });
    const hasFailed = httpResponseCode < 200 || httpResponseCode >= 300;
    // One success clears the count, so failures with a success in between do not add up.
    webHook.failures = hasFailed ? webHook.failures + 1 : 0;
    // Calls that were already under way may still end after the webhook was given up. They are
    // logged and counted, but it is not announced a second time.
    if (webHook.failures < failuresAllowed || !webHook.isActive) return;
    webHook.isActive = false;
    log(`The webhook for ${url} is disconnected: it has failed ${failuresAllowed} times in a row.`);
  }
  const tell =
    (eventId: number) =>
    ({ locationId, phoneNumber, displayName }: Contact, message: Message): void => {
      for (const webHook of webHooks) {
        if (webHook.locationId !== locationId || webHook.eventId !== eventId || !webHook.isActive) continue;
        // Put together now rather than in the later call, so it holds what the contact and the
        // message said at the time of the event.
        const record = { event: events[eventId], locationId, phoneNumber, displayName, text: message.text };
        later(0, () => call(webHook, record));
      }
    };
  texts.onReceived(tell(received));
  texts.onSent(tell(sent));
}
