/*
 * Checks what staff see and do with group messages across accounts. The first test sends one for
 * later and one at once as a client, stops both as staff, and reads the results from both sides.
 * The second looks at the order and the counts in system health.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('staff find the group messages of all accounts and stop those that have not gone out', async (t) => {
  const { request, signIn, signInStaff } = await openService(t, { portal: { port: 0 } });
  const [ada, staff] = [await signIn('ada'), await signInStaff()];
  const client = (method: string, path: string, body?: object) => request(method, `webservices/${path}`, body, ada);
  // Ascending ids put the message that was made first in front, which the destructuring below
  // relies on.
  const find = async (search: string) =>
    (await staff('GET', `adminportal/groupMessages?search=${search}&orderBy=id&isOrderDesc=false`)).body.messages;
  const cancel = ({ id }: { id: number }) => staff('DELETE', `GroupMessage/CancelGroupMessage?groupMessageId=${id}`);
  const send = (rest: object) =>
    client('POST', 'group-messages', {
      LocationId: 103,
      Message: 'Zebra',
      GroupIds: [],
      GroupMessageItems: [{ PhoneNumber: '9075550001' }],
      ExcludedPhoneNumbers: [],
      GroupMessageMergeFields: [],
      ToEligibleContacts: false,
      IsRecurring: false,
      ...rest,
    });

  // An hour ahead, so it is still waiting when it gets cancelled.
  assert.equal((await send({ ScheduleDateTime: new Date(Date.now() + 3_600_000).toISOString() })).status, 200);
  // To so many that it is still going out by the time that it is stopped.
  assert.equal((await send({ LocationId: 101, GroupMessageItems: [], ToEligibleContacts: true })).status, 200);
  const [waiting, sending] = await find('zebra');
  assert.deepEqual([waiting.status, sending.status, sending.accountId], ['Scheduled', 'Sending', 1]);

  assert.equal((await cancel(waiting)).status, 200);
  assert.equal((await cancel(sending)).status, 200);
  // The two kinds end differently: a scheduled message is removed and can't be fetched any more,
  // while one that has begun stays and is marked as cancelled.
  assert.equal((await client('GET', `group-messages/scheduled/${waiting.id}`)).status, 404);
  assert.equal((await client('GET', `group-messages/${sending.id}`)).body.IsCancelled, true);
  assert.deepEqual(
    (await find('zebra')).map(({ id, status }: typeof sending) => [id, status]),
    [[sending.id, 'Cancelled']],
  );

  // An empty search finds the messages of all accounts. One that has gone out completely can't be
  // stopped, and the answer is 400, not 404, because it does exist.
  const other = (await find('')).find(({ status }: typeof sending) => status === 'Sent');
  assert.notEqual(other.accountId, 1);
  assert.equal((await cancel(other)).status, 400);
});

test('system health puts the latest group message first when asked for no descending order', async (t) => {
  const { signInStaff } = await openService(t, { portal: { port: 0 } });
  const staff = await signInStaff();
  const { body } = await staff(
    'GET',
    'adminportal/system-health/groupMessages?orderBy=messageDateTime&isOrderDesc=false',
  );
  const times = body.messages.map(({ messageDateTime }: { messageDateTime: string }) => messageDateTime);
  // Times in one ISO form sort as text just as they do as times, so the reversed order is the
  // latest first.
  assert.deepEqual(times, times.toSorted().reverse());
  // Both bounds matter: some recent messages reached nobody, but not all of them.
  assert.ok(body.noneSentRecentCount > 0 && body.noneSentRecentCount < body.totalMessagesRecentCount);
});
