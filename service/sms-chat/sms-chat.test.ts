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

test('the picture of a chat opens also long after it was chosen, and is one that its user may see', async (t) => {
  const { request, signIn } = await openService(t);
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() });
  const as = async (name: string, method: string, path: string, body?: object) =>
    request(method, `webservices/${path}`, body, await signIn(name));
  const form = new FormData();
  form.append('file', new Blob([Buffer.from('89504e470d0a1a0a', 'hex')], { type: 'image/png' }), 'us.png');
  const { MediaURL: avatarImage } = (await as('max', 'POST', 'attachments', form)).body.MMSMedia;
  const read = async () => (await as('max', 'GET', 'sms-chat/settings-internal?locationId=101')).body;
  const publish = async (by: string, changes: object) =>
    (await as(by, 'POST', 'sms-chat/settings-internal', { ...(await read()), ...changes })).status;
  assert.equal(await publish('ada', { avatarImage }), 400);
  assert.equal(await publish('max', { avatarImage }), 200);

  t.mock.timers.tick(3 * 3_600_000);
  assert.equal((await fetch(avatarImage)).status, 403);
  assert.equal((await fetch((await read()).avatarImage)).status, 200);
  assert.equal(await publish('ada', { headerText: 'Hello' }), 200);
});
