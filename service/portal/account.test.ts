import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

const portal = { port: 0 };

test('accounts are found by what staff have of them, a page at a time', async (t) => {
  const staff = await (await openService(t, { portal })).signInStaff();
  const search = async (text: string, searchType: number) => {
    const query = new URLSearchParams({ search: text, searchType: String(searchType), pageSize: '2' });
    const { accounts, total } = (await staff('GET', `adminportal/accounts?${query}`)).body;
    return [total, ...accounts.map(({ companyName }: { companyName: string }) => companyName)];
  };
  assert.deepEqual(await search('harbor d', 3), [2, 'Harbor Dental', 'Harbor Dental Plan']);
  assert.deepEqual(await search('(202) 555-0143', 1), [1, 'Harbor Dental']);
  assert.deepEqual(await search('MAX@harbor.example', 4), [1, 'Harbor Dental']);
  assert.deepEqual(await search('2', 2), [1, 'Harbor Kayaks']);
  assert.deepEqual(await search('lou@harbor', 0), [1, 'Harbor Kayaks']);
});

test('what staff change of an account holds for those who use it', async (t) => {
  const { grant, request, signIn, signInStaff, logged } = await openService(t, { portal });
  const [staff, ada] = [await signInStaff(), await signIn('ada')];
  const path = 'adminportal/account/1';
  const account = (await staff('GET', path)).body;
  const permissions = async () => (await request('GET', 'webservices/user/permissions', undefined, ada)).body;
  const logIn = () => grant('password', { username: 'ada@harbor.example', password: 'velmora-sample' });

  const locked = { ...account, accountLockedReasonId: 3, companyName: 'Harbor Dentists' };
  assert.equal((await staff('PUT', path, { ...locked, companyName: ' ' })).status, 400);
  await staff('PUT', path, locked);
  const { isLockedOut, accountLockedReasonId, companyName } = await permissions();
  assert.deepEqual([isLockedOut, accountLockedReasonId, companyName], [true, 3, 'Harbor Dentists']);
  await staff('PUT', path, { ...locked, accountLockedReasonId: undefined });
  assert.equal((await permissions()).isLockedOut, false);

  await staff('PUT', `${path}/mfa-email`, { isEnabled: true });
  const { status, mfaCommunicationType } = (await logIn()).body;
  assert.deepEqual([status, mfaCommunicationType], ['mfaCode', 2]);
  const code = logged().slice(-6);
  const codeGrant = { username: 'ada@harbor.example', password: 'velmora-sample', code };
  assert.ok((await grant('mfa_code', codeGrant)).body.access_token);

  await staff('DELETE', path);
  assert.equal((await logIn()).status, 401);
  assert.equal((await request('GET', 'webservices/user/permissions', undefined, ada)).status, 401);
  assert.equal((await staff('GET', 'adminportal/accounts?search=1&searchType=2')).body.accounts[0].status, 'Closed');
});
