/*
 * Checks how staff help with signing in, by signing in as the user after each change. The first
 * test moves one user through phone codes, no second step, email codes and a reset password, each
 * step starting from the state the last one left. Codes and reset links are read from the
 * service's log, which stands in for a mailbox. The second test covers the search and the account
 * check.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { samplePassword } from '../business/sample/office.ts';
import { openService } from '../testing.ts';

test('what staff change of a user shows at the next sign-in', async (t) => {
  const { request, grant, logged, signInStaff } = await openService(t, { portal: { port: 0 } });
  const ask = await signInStaff();
  const signIn = async (name: string, password = samplePassword) =>
    (await grant('password', { username: `${name}@harbor.example`, password })).body;
  const max = 'adminportal/accountusers/1/2';

  await ask('PUT', `${max}/mfa-phone`, { phoneNumber: '(202) 555-0190' });
  // A masked number in the answer shows that the password alone was not enough and that the new
  // phone is in use.
  assert.equal((await signIn('max')).maskedPhoneNumber, '***-***-0190');
  assert.equal((await ask('PUT', `${max}/mfa-phone`, { phoneNumber: '12' })).status, 400);
  // The refused number 12 has left the earlier one in place, stored as bare digits.
  assert.equal((await ask('GET', max)).body.mfaPhoneNumber, '2025550190');
  await ask('PUT', `${max}/mfa`, { isEnabled: false });
  assert.ok((await signIn('max')).access_token);

  await ask('PUT', 'adminportal/account/1/mfa-email', { isEnabled: true });
  // The user has no phone for codes any more, so this second step comes from the account's email
  // setting alone.
  assert.equal((await signIn('max')).status, 'mfaCode');
  assert.match(logged(), /sent to max@harbor\.example: \d{6}$/);
  // Switched off again, as the sign-in with the new password below expects a token at once.
  await ask('PUT', 'adminportal/account/1/mfa-email', { isEnabled: false });

  const forgot = (email: string) => ask('POST', `Authentication/ForgotPassword?email=${encodeURIComponent(email)}`);
  assert.deepEqual((await forgot('nobody@harbor.example')).body, { result: false });
  assert.deepEqual((await forgot('max@harbor.example')).body, { result: true });
  // The link is the last word of the log, and its query holds the user name and the token that the
  // reset asks for.
  const link = new URL(logged().split(' ').at(-1)!).searchParams;
  const Password = 'long_enough_1';
  await request('POST', 'webservices/auth/reset-password', {
    ...{ UserName: link.get('userName'), Token: link.get('token'), Password, ComparePassword: Password },
  });
  assert.ok((await signIn('max', Password)).access_token);
});

test('a user is found by a search that is encoded twice, and only in the own account', async (t) => {
  const { signInStaff } = await openService(t, { portal: { port: 0 } });
  const ask = await signInStaff();
  // Turns 'max f' into max%2520f. Parsing the query takes off one layer, and the route has to deal
  // with the other.
  const search = encodeURIComponent(encodeURIComponent('max f'));
  const { body } = await ask('GET', `adminportal/accountusers/1?search=${search}`);
  assert.deepEqual([body.total, body.users[0].email], [1, 'max@harbor.example']);
  // User 2 exists, as the first test shows, but belongs to account 1.
  assert.equal((await ask('GET', 'adminportal/accountusers/2/2')).status, 404);
});
