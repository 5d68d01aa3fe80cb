import assert from 'node:assert/strict';
import { test } from 'node:test';
import { HttpTransportType } from '@microsoft/signalr';
import { connectToHub, openService } from './testing.ts';

test('a text from outside reaches who follows the dashboard; an unknown number becomes a contact', async (t) => {
  const { address, request, signIn } = await openService(t);
  const token = await signIn('cleo');
  const cleo = await connectToHub(t, address, token, HttpTransportType.WebSockets);
  await cleo.invoke('joinAllLocationGroupsWithToken', token);

  const text = { from: '(202) 555-0131', to: '202-555-0142', text: 'Hello', media: ['x-ray.svg'] };
  const { body } = await request('POST', 'simulate/text', text);
  const [name, record] = await cleo.next();
  assert.equal(name, 'newMessage');
  assert.partialDeepStrictEqual(record, {
    Id: body.id,
    MessageDirection: 'R',
    LocationId: 101,
    CustomerDisplayName: 'Dana Okafor',
    IsResolved: false,
  });
  assert.equal((await fetch(record.MediaUrls[0])).status, 200, 'a picture in a text can be opened');

  await request('POST', 'simulate/text', { ...text, from: '907-555-0000' });
  const [, first] = await cleo.next();
  await request('POST', 'simulate/text', { ...text, from: '907-555-0000' });
  const [, second] = await cleo.next();
  assert.equal(first.CustomerPhoneNumber, '9075550000');
  assert.equal(second.ContactId, first.ContactId);

  for (const wrong of [{ from: '555' }, { to: '202-555-0131' }, { media: ['../package.json'] }]) {
    assert.equal((await request('POST', 'simulate/text', { ...text, ...wrong })).status, 400);
  }
});

test('a burst brings every text once and in order', async (t) => {
  const { address, request, signIn } = await openService(t);
  const token = await signIn('ada');
  const ada = await connectToHub(t, address, token, HttpTransportType.WebSockets);
  await ada.invoke('joinAllLocationGroupsWithToken', token);
  await request('POST', 'simulate/burst', { count: 500, seconds: 0.2 });
  for (let i = 1; i <= 500; i++) assert.equal((await ada.next())[1].Body, `Text ${i} of 500`);
});

test('a fault disturbs the next matching requests and no others', async (t) => {
  const { request, signIn } = await openService(t);
  const token = await signIn('ada');
  const status = async (path: string) => (await request('GET', path, undefined, token)).status;
  await request('POST', 'simulate/fault', { path: 'user/account', status: 503, times: 2 });
  assert.equal(await status('webservices/user/permissions'), 200);
  assert.equal(await status('webservices/user/account'), 503);
  assert.equal(await status('webservices/user/account'), 503);
  assert.equal(await status('webservices/user/account'), 200);
  assert.equal((await request('POST', 'simulate/fault', { path: 'user', status: 42 })).status, 400);
});
