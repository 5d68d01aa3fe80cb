import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('managers publish a chat that is safe for the pages of a website', async (t) => {
  const { request, signIn } = await openService(t);
  const path = 'webservices/sms-chat/settings-internal';
  const token = await signIn('max');
  const read = async () => (await request('GET', `${path}?locationId=101`, undefined, token)).body;
  const chat = await read();
  const publish = async (changes: object, by = token) =>
    (await request('POST', path, { ...chat, ...changes }, by)).status;

  assert.equal(await publish({ headerText: 'Hello' }, await signIn('cleo')), 403);
  const elsewhere = [{ id: 104, line1: 'Kayaks', line2: '' }];
  for (const changes of [
    { formTextColor: 'red;position:fixed' },
    { avatarImage: 'javascript:alert(1)' },
    { includedDashboards: elsewhere },
    { messageRoutingFieldName: '' },
  ]) {
    assert.equal(await publish({ headerText: 'Hello', ...changes }), 400, JSON.stringify(changes));
  }
  assert.deepEqual(await read(), chat);
  assert.equal(await publish({ headerText: 'Hello' }), 200);
  assert.deepEqual(await read(), { ...chat, headerText: 'Hello' });
});
