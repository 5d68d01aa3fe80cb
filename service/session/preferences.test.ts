import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('a signed-in user turns the second factor on, and changes its number only with the password', async (t) => {
  const { grant, request, signIn, logged } = await openService(t);
  const ada = { username: 'ada@harbor.example', password: 'velmora-sample' };
  const token = await signIn('ada');
  const enrol = async (phoneNumber: string, password?: string) =>
    (await request('POST', 'webservices/user/mfa-enrollment', { phoneNumber, password }, token)).status;
  const confirm = async (phoneNumber: string, code: string) =>
    (await request('PUT', 'webservices/user/mfa-phone-number', { phoneNumber, code }, token)).status;
  const code = () => /: (\d{6})$/.exec(logged())![1];

  assert.equal(await enrol('12'), 400);
  assert.equal(await enrol('202-555-0190'), 200);
  assert.equal(await confirm('202-555-0190', '12345'), 403);
  assert.equal(await confirm('202-555-0191', code()), 403);
  assert.equal(await confirm('202-555-0190', code()), 200);
  assert.equal((await grant('password', ada)).body.maskedPhoneNumber, '***-***-0190');

  assert.equal(await enrol('202-555-0191'), 403);
  assert.equal(await enrol('202-555-0191', 'guess'), 403);
  assert.equal(await enrol('202-555-0191', ada.password), 200);
});

test('a new picture is shown wherever its user is', async (t) => {
  const { address, request, signIn } = await openService(t);
  const token = await signIn('cleo');
  const upload = async (type: string) => {
    const body = new FormData();
    body.append('file', new Blob(['picture'], { type }), 'me');
    const headers = { Authorization: `Bearer ${token}` };
    return fetch(`${address}/webservices/user/photo`, { method: 'POST', headers, body });
  };
  assert.equal((await upload('text/html')).status, 400);
  const url = await (await upload('image/png')).text();
  assert.equal(await (await fetch(url)).text(), 'picture');
  assert.equal((await request('GET', 'webservices/user/permissions', undefined, token)).body.profileImageUrl, url);
});

test('one signature is the default, whichever is chosen or deleted', async (t) => {
  const { request, signIn } = await openService(t);
  const token = await signIn('ada');
  const ask = async (method: string, path: string, body?: object) =>
    (await request(method, `webservices/user/${path}`, body, token)).body;
  const signatures = async (): Promise<{ id: number; isDefault: boolean }[]> =>
    (await ask('GET', 'profile')).autoSignatures;
  const defaults = async () => (await signatures()).filter(({ isDefault }) => isDefault).map(({ id }) => id);
  const { Id: added } = await ask('POST', 'signatures', { Signature: 'Kind regards' });
  const [first] = await defaults();
  await ask('PUT', `signatures/${added}/default`);
  assert.deepEqual(await defaults(), [added]);
  await ask('DELETE', `signatures/${added}`);
  assert.deepEqual(await defaults(), [first]);
});
