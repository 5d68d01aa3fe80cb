/*
 * Runs the service and speaks to it over its routes, as a client would. One test follows a reply
 * from the queue to the thread, then tries requests that must be refused, and ends with a
 * redaction. The other sends the same request twice and counts what the thread holds. The steps of
 * a test share one service, so later checks rest on what earlier ones left behind.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('a text is sent once to the right contact, and only by who may', async (t) => {
  const service = await openService(t);
  // The name gus holds the token of ada, who may redact; cleo's token is the default below and may
  // not.
  const [cleo, gus] = [await service.signIn('cleo'), await service.signIn('ada')];
  const ws = (method: string, path: string, body?: object, token = cleo) =>
    service.request(method, `webservices/${path}`, body, token);

  const queue = (await ws('GET', 'queue?phoneNumberId=101&pageSize=3&messageFilterId=2')).body;
  const [dana, luis] = queue.items;
  const reply = { message: 'See you', locationId: 101, customerDetailsId: luis.customerId, AutoSignatureId: 0 };
  const sent = (await ws('POST', 'messages/reply', reply)).body;
  assert.deepEqual([sent.phoneNumber, sent.scheduledTimeUtc], [luis.phoneNumber, null]);

  const thread = (await ws('GET', `thread/${luis.contactId}?pageNumber=0&pageSize=2`)).body;
  assert.deepEqual([thread.messages[0].messageId, thread.messages[0].message], [sent.messageId, 'See you']);
  // An answer leaves its conversation where it stands when the queue goes by what came in.
  const order = async (filter: number) =>
    (await ws('GET', `queue?phoneNumberId=101&pageSize=2&messageFilterId=${filter}`)).body.items.map(
      (row: { contactId: number }) => row.contactId,
    );
  // Luis has just been answered: filter 2 still lists him second, while filter 1 moves him to the
  // top.
  assert.deepEqual(await order(2), [dana.contactId, luis.contactId]);
  assert.deepEqual(await order(1), [luis.contactId, dana.contactId]);

  // Starts a minute ago and repeats weekly, so a next time has to be found. The change is spread
  // last and overrides the valid settings.
  const repeated = (change: object) => ({
    ...{ ...reply, ScheduleDateTime: new Date(Date.now() - 60_000).toISOString(), IsRecurring: true },
    RecurringMessageSettings: {
      ...{ RepeatMode: 2, RepeatInDays: 1, RepeatInWeeks: 1, RepeatInWeekdaysMask: 1, RepeatInMonths: 1 },
      ...{ RepeatInMonthsMode: 0, RepeatInMonthsKind: 1, RepeatInYears: 1, RepeatStopMode: 1, ...change },
    },
  });
  // The redaction is tried with cleo's token, so the 403 comes from her rights and not from the
  // message.
  const refused: [status: number, method: string, path: string, body?: object][] = [
    [400, 'POST', 'messages/reply', { ...reply, message: ' ' }],
    [403, 'POST', 'messages', { message: 'Hi', locationId: 103, toPhoneNumber: '202-555-0131' }],
    [404, 'POST', 'messages/reply', { ...reply, locationId: 102 }],
    [400, 'POST', 'messages', { message: 'Hi', locationId: 101, toPhoneNumber: '555' }],
    [400, 'POST', 'messages/reply', { ...reply, ScheduleDateTime: '2020-01-01T00:00:00Z' }],
    // These have no next time to look for.
    [400, 'POST', 'messages/reply', repeated({ RepeatInWeekdaysMask: 0 })],
    [400, 'POST', 'messages/reply', repeated({ RepeatInWeeks: 0 })],
    [403, 'PUT', `messages/${sent.messageId}/redaction`],
  ];
  for (const [status, method, path, body] of refused) {
    assert.equal((await ws(method, path, body)).status, status, `${method} ${path} ${JSON.stringify(body)}`);
  }
  assert.equal((await ws('PUT', `messages/${sent.messageId}/redaction`, undefined, gus)).status, 200);
  // Reads just the newest message, so this also shows that the refused requests added nothing to
  // the thread.
  const [redacted] = (await ws('GET', `thread/${luis.contactId}?pageSize=1`)).body.messages;
  assert.equal(redacted.redaction.redactedByUserName, 'Ada Lindqvist');
  // The unchanged settings are accepted, which shows that the refusals above came from the zeros
  // and not from the start in the past.
  assert.equal((await ws('POST', 'messages/reply', repeated({}))).status, 200);
});

test('whoever has lost the answer asks again under the same identifier, and sends no second text', async (t) => {
  const { signIn, request } = await openService(t);
  const token = await signIn('cleo');
  const [luis] = (await request('GET', 'webservices/lookup/contacts?locationId=101&search=Luis', undefined, token))
    .body;
  // One row is enough, since totalCount covers the whole thread.
  const total = async () =>
    (await request('GET', `webservices/thread/${luis.contactId}?pageSize=1`, undefined, token)).body.totalCount;
  const before = await total();
  const body = { message: 'See you', locationId: 101, customerDetailsId: luis.customerId };
  // The first round sends at once and the second schedules, because answerFor finds the two kinds
  // in different places.
  for (const schedule of [{ MessageUid: 'a1' }, { MessageUid: 'a2', ScheduleDateTime: '2100-01-01T00:00:00Z' }]) {
    const send = () => request('POST', 'webservices/messages/reply', { ...body, ...schedule }, token);
    // The second request starts only after the first has been answered, and must bring the same
    // answer, message id included.
    assert.deepEqual((await send()).body, (await send()).body);
  }
  // Four requests leave two messages; the one that waits counts in the thread's total too.
  assert.equal(await total(), before + 2);
});
