/*
 * Follows texts from their arrival to the tokens of three users with different access and
 * preferences. The steps build on each other: fetching a token's messages also empties its
 * mailbox, so the last check sees only what came after the first. The second half shows that a
 * registration is worth as much as the session behind it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from './testing.ts';

test('a text is pushed once to everybody who opens its dashboard and wants to be alerted there', async (t) => {
  const { request, signIn } = await openService(t);
  const register = async (name: string) => {
    const accessToken = await signIn(name);
    const { token } = (await request('POST', 'api/push')).body;
    // The same token twice: the second registration replaces the first, so each text still arrives
    // once.
    for (const deviceType of ['electron', 'electron']) {
      await request('POST', 'webservices/push-registrations', { registrationId: token, deviceType }, accessToken);
    }
    return { accessToken, token };
  };
  const [ada, max, gus] = [await register('ada'), await register('max'), await register('gus')];
  const { body: preferences } = await request('GET', 'webservices/user/preferences', undefined, max.accessToken);
  // In mode 2 only the listed dashboards alert; 102 is the one that gets the text 'South'.
  const onlySouth = { ...preferences, visualNotificationMode: 2, visualNotifiedDashboardIds: [102] };
  await request('PUT', 'webservices/user/preferences', onlySouth, max.accessToken);
  await request('POST', 'simulate/text', { from: '202-555-0131', to: '202-555-0142', text: 'North' });
  await request('POST', 'simulate/text', { from: '202-555-0199', to: '202-555-0143', text: 'South' });
  // Ask only where a message is expected, as a request to an empty mailbox is held for up to 20
  // seconds.
  const notices = async ({ token }: { token: string }) => {
    const { body } = await request('GET', `api/push/${token}`);
    return body.map(({ notification }: { notification: object }) => notification);
  };
  const north = { title: 'Dana Okafor', body: 'North' };
  // Nobody there is known by that number.
  const south = { title: '202-555-0199', body: 'South' };
  assert.deepEqual(await notices(ada), [north, south]);
  assert.deepEqual(await notices(max), [south]);
  assert.deepEqual(await notices(gus), [south], 'Gus has no access to the first dashboard');

  // Ada's second session, opened before the change of password. The session that makes the change
  // goes on, while the one her token is registered with ends.
  const [NewPassword, own] = ['long_enough_1', await signIn('ada')];
  const change = { CurrentPassword: 'velmora-sample', NewPassword, NewPasswordConfirmation: NewPassword };
  assert.equal((await request('POST', 'webservices/user/password', change, own)).status, 200);
  const text = (words: string) =>
    request('POST', 'simulate/text', { from: '202-555-0131', to: '202-555-0142', text: words });
  await text('To a session that has ended');
  // Ties the same token to the session that goes on. The text before it was dropped and not kept
  // for later, so only the next one arrives.
  await request('POST', 'webservices/push-registrations', { registrationId: ada.token }, own);
  await text('To the one that goes on');
  assert.deepEqual(await notices(ada), [{ ...north, body: 'To the one that goes on' }]);
});
