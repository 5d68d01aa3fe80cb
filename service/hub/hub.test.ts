/*
 * Runs the whole service and talks to its hub through the SignalR client library, over both
 * WebSockets and long polling. The tests follow events between users, the loss of rights during a
 * connection, and who may connect or join a group. Events are taken one by one in order of
 * arrival, so an unwanted event shows up as a wrong next one.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { HttpTransportType } from '@microsoft/signalr';
import { connectToHub, openService } from '../testing.ts';

const danaCustomerId = 50_001;

for (const transport of [HttpTransportType.WebSockets, HttpTransportType.LongPolling]) {
  test(`a user hears what others do on the same dashboards over ${HttpTransportType[transport]}`, async (t) => {
    const { address, signIn, request } = await openService(t);
    const [maxToken, cleoToken] = [await signIn('max'), await signIn('cleo')];
    const max = await connectToHub(t, address, maxToken, transport);
    const cleo = await connectToHub(t, address, cleoToken, transport);
    // The hub sends dashboard events to groups only, so nobody would hear a lock before joining.
    await max.invoke('joinAllLocationGroupsWithToken', maxToken);
    await cleo.invoke('joinAllLocationGroupsWithToken', cleoToken);

    await max.invoke('lockConversation', danaCustomerId);
    const record = { CustomerId: danaCustomerId, FirstName: 'Max', LastName: 'Ferrer' };
    assert.deepEqual(await cleo.next(), ['conversationLocked', record]);
    await cleo.invoke('lockConversation', danaCustomerId);
    await cleo.invoke('unlockConversation', danaCustomerId);
    // Max still writes when Cleo leaves, so his lock is told again; otherwise her window would
    // show the conversation as free.
    assert.deepEqual(await cleo.next(), ['conversationLocked', record], 'still, after two wrote at once');
    // Both events are Cleo's. The repeated lock has Max as its cause and therefore skips him.
    assert.deepEqual([(await max.next())[0], (await max.next())[0]], ['conversationLocked', 'conversationUnlocked']);
    // That this is the very next event Max hears proves that his own locks were never sent to him.
    await cleo.invoke('notifyTagsChanged', { Id: 1 }, 'loc_101');
    assert.deepEqual(await max.next(), ['tagsChanged', { Id: 1 }], 'without an echo of the own lock');

    await request('PUT', 'webservices/locations/102/favorite?isFavorite=true', undefined, cleoToken);
    assert.deepEqual(await cleo.next(), ['userFavoriteDashboardsChanged', { dashboardIds: [102] }]);
    // Max never unlocked; ending his connection has to do it for him.
    await max.stop();
    assert.deepEqual(await cleo.next(), ['conversationUnlocked', record]);
  });
}

test('whoever loses a dashboard or the session is cut off, and hears what is left after connecting anew', async (t) => {
  const { address, signIn, request } = await openService(t);
  const ada = await signIn('ada');
  const text = (to: string, words: string) =>
    request('POST', 'simulate/text', { from: '202-555-0131', to, text: words });
  for (const transport of [HttpTransportType.WebSockets, HttpTransportType.LongPolling]) {
    const token = await signIn('max');
    const connect = async () => {
      const connection = await connectToHub(t, address, token, transport);
      await connection.invoke('joinAllLocationGroupsWithToken', token);
      return connection;
    };
    const before = await connect();
    // On the second round he has lost the first one already.
    const lost = transport === HttpTransportType.WebSockets ? 101 : 102;
    await request('DELETE', `webservices/users/RemoveUser?locationId=${lost}&userId=2`, undefined, ada);
    await before.ended;
    // The old token still works here, as only one dashboard is gone and not the session.
    const after = await connect();
    // The text to the lost dashboard goes first. If it were still heard, `next` would give Lost
    // instead of Left.
    await text(lost === 101 ? '202-555-0142' : '202-555-0143', 'Lost');
    await text('303-555-0144', 'Left');
    const [, { Body }] = await after.next();
    assert.equal(Body, 'Left');
  }

  const token = await signIn('max');
  const last = await connectToHub(t, address, token, HttpTransportType.WebSockets);
  // With this dashboard the session goes too, so the same token now gets 401.
  await request('DELETE', 'webservices/users/RemoveUser?locationId=103&userId=2', undefined, ada);
  await last.ended;
  await assert.rejects(connectToHub(t, address, token, HttpTransportType.WebSockets), /401/);
});

test('the hub admits nobody without a token, and to groups only who may hear them', async (t) => {
  const { address, signIn } = await openService(t);
  for (const transport of [HttpTransportType.WebSockets, HttpTransportType.LongPolling]) {
    await assert.rejects(connectToHub(t, address, 'guess', transport), /401/);
  }
  const token = await signIn('cleo');
  const cleo = await connectToHub(t, address, token, HttpTransportType.WebSockets);
  // The names end in the id of an account, a dashboard or a user, and Cleo passes only with her
  // own. `constructor` has no such ending and must not be found among inherited properties. In the
  // last case the group is right, but the token belongs to someone else.
  const cases: [group: string, token: string, allowed: boolean][] = [
    ['account_1', token, true],
    ['loc_101', token, true],
    ['contactsexport_user_3', token, true],
    ['account_2', token, false],
    ['loc_103', token, false],
    ['contactsexport_user_1', token, false],
    ['constructor', token, false],
    ['loc_101', await signIn('ada'), false],
  ];
  for (const [group, accessToken, allowed] of cases) {
    const joined = cleo.invoke('joinGroupWithToken', group, accessToken);
    // The pattern covers both refusals: a forbidden group, and a token that isn't the
    // connection's.
    if (allowed) await joined;
    else await assert.rejects(joined, /may not join|not valid/, group);
  }
});
