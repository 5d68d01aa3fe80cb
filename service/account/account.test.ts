import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

const dashboardId = 101;

test('a user is added, works as what they are, and is gone after the removal', async (t) => {
  const { grant, request, signIn } = await openService(t);
  const [ada, max] = [await signIn('ada'), await signIn('max')];
  const path = `webservices/users/dashboard/${dashboardId}`;
  const nina = { userName: 'Nina@harbor.example', firstName: 'Nina', lastName: 'Ek', roleId: 2 };
  assert.equal((await request('POST', path, { ...nina, roleId: 3 }, max)).status, 403);
  const { id } = (await request('POST', path, nina, max)).body;

  const token = await signIn('nina');
  assert.equal((await request('GET', path, undefined, token)).body.length, 6);
  await request('POST', path, { ...nina, roleId: 1 }, ada);
  assert.equal((await request('GET', path, undefined, token)).status, 403);

  const removal = `webservices/users/RemoveUser?userId=${id}&locationId=${dashboardId}`;
  assert.equal((await request('DELETE', removal, undefined, ada)).status, 200);
  assert.equal((await grant('password', { username: 'nina@harbor.example', password: 'velmora-sample' })).status, 401);
});

test('what an administrator sets for logins holds for everybody', async (t) => {
  const { grant, request, signIn } = await openService(t);
  const ada = await signIn('ada');
  const logIn = () => grant('password', { username: 'cleo@harbor.example', password: 'velmora-sample' });
  await request('PUT', 'webservices/account/security', { isMFARequired: true }, ada);
  assert.equal((await logIn()).body.status, 'mfaSetupRequired');
  await request('PUT', 'webservices/account/sign-in-methods', { id: 1, isActive: false }, ada);
  assert.equal((await logIn()).status, 401);
});

test('texts are copied to the listed addresses of their dashboard', async (t) => {
  const { logged, request, signIn } = await openService(t);
  const ada = await signIn('ada');
  const add = () =>
    request(
      'POST',
      'webservices/SmsEmails/Post',
      { EmailAddress: 'desk@harbor.example', LocationId: dashboardId },
      ada,
    );
  assert.deepEqual([(await add()).status, (await add()).status], [200, 400]);
  await request('POST', 'simulate/text', { from: '202-555-0131', to: '202-555-0142', text: 'Are you open?' });
  assert.match(logged(), /desk@harbor\.example.*Are you open\?/);
});
