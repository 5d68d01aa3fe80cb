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
    await max.invoke('joinAllLocationGroupsWithToken', maxToken);
    await cleo.invoke('joinAllLocationGroupsWithToken', cleoToken);

    await max.invoke('lockConversation', danaCustomerId);
    const record = { CustomerId: danaCustomerId, FirstName: 'Max', LastName: 'Ferrer' };
    assert.deepEqual(await cleo.next(), ['conversationLocked', record]);
    await cleo.invoke('lockConversation', danaCustomerId);
    await cleo.invoke('unlockConversation', danaCustomerId);
    assert.deepEqual(await cleo.next(), ['conversationLocked', record], 'still, after two wrote at once');
    assert.deepEqual([(await max.next())[0], (await max.next())[0]], ['conversationLocked', 'conversationUnlocked']);
    await cleo.invoke('notifyTagsChanged', { Id: 1 }, 'loc_101');
    assert.deepEqual(await max.next(), ['tagsChanged', { Id: 1 }], 'without an echo of the own lock');

    await request('PUT', 'webservices/locations/102/favorite?isFavorite=true', undefined, cleoToken);
    assert.deepEqual(await cleo.next(), ['userFavoriteDashboardsChanged', { dashboardIds: [102] }]);
    await max.stop();
    assert.deepEqual(await cleo.next(), ['conversationUnlocked', record]);
  });
}

test('the hub admits nobody without a token, and to groups only who may hear them', async (t) => {
  const { address, signIn } = await openService(t);
  for (const transport of [HttpTransportType.WebSockets, HttpTransportType.LongPolling]) {
    await assert.rejects(connectToHub(t, address, 'guess', transport), /401/);
  }
  const token = await signIn('cleo');
  const cleo = await connectToHub(t, address, token, HttpTransportType.WebSockets);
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
    if (allowed) await joined;
    else await assert.rejects(joined, /may not join|not valid/, group);
  }
});
