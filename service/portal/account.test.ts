/*
 * Checks that what staff do to an account takes effect for its users: search, settings, locking,
 * sign-in by email code and closing. Staff requests make each change, and a user's token, report
 * link or hub connection shows the result. The last test is about timing: it locks an account
 * while a group message is still being sent, then follows what the open connections hear. It
 * relies on the hub to tell it when to go on.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { HttpTransportType } from '@microsoft/signalr';
import { connectToHub, openService } from '../testing.ts';

const portal = { port: 0 };

test('accounts are found by what staff have of them, a page at a time', async (t) => {
  const staff = await (await openService(t, { portal })).signInStaff();
  const search = async (text: string, searchType: number) => {
    // Pages hold two accounts here, while the total counts all matches.
    const query = new URLSearchParams({ search: text, searchType: String(searchType), pageSize: '2' });
    const { accounts, total } = (await staff('GET', `adminportal/accounts?${query}`)).body;
    return [total, ...accounts.map(({ companyName }: { companyName: string }) => companyName)];
  };
  assert.deepEqual(await search('harbor d', 3), [2, 'Harbor Dental', 'Harbor Dental Plan']);
  // The number is typed with brackets and a dash, and still finds the account.
  assert.deepEqual(await search('(202) 555-0143', 1), [1, 'Harbor Dental']);
  // Capitals make no difference to a search by user name.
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
  const [campaign] = (await request('GET', 'webservices/p2p-campaigns/active?locationId=101', undefined, ada)).body
    .campaigns;
  // A browser opens the report, without the client's headers.
  const report = `webservices/p2p-campaigns/analytics/${campaign.id}.pdf?token=${ada}`;
  assert.equal((await request('GET', report)).status, 200);

  const locked = { ...account, accountLockedReasonId: 3, companyName: 'Harbor Dentists' };
  // A blank name is refused before anything is stored, so the lock in the same body doesn't take
  // hold either.
  assert.equal((await staff('PUT', path, { ...locked, companyName: ' ' })).status, 400);
  await staff('PUT', path, locked);
  // Permissions still answer during a lock, which is how the client learns of the lock and its
  // reason.
  const { isLockedOut, accountLockedReasonId, companyName } = await permissions();
  assert.deepEqual([isLockedOut, accountLockedReasonId, companyName], [true, 3, 'Harbor Dentists']);
  assert.equal((await request('GET', report)).status, 403);
  // An undefined field is dropped from the JSON body, and a missing reason means that the account
  // is unlocked.
  await staff('PUT', path, { ...locked, accountLockedReasonId: undefined });
  assert.equal((await permissions()).isLockedOut, false);

  await staff('PUT', `${path}/mfa-email`, { isEnabled: true });
  const { status, mfaCommunicationType } = (await logIn()).body;
  assert.deepEqual([status, mfaCommunicationType], ['mfaCode', 2]);
  // The code is the last thing logged, and it has six digits.
  const code = logged().slice(-6);
  const codeGrant = { username: 'ada@harbor.example', password: 'velmora-sample', code };
  assert.ok((await grant('mfa_code', codeGrant)).body.access_token);

  await staff('DELETE', path);
  assert.equal((await logIn()).status, 401);
  // The token was issued before the account closed and would otherwise still work, so this shows
  // that closing revokes it.
  assert.equal((await request('GET', 'webservices/user/permissions', undefined, ada)).status, 401);
  // A closed account stays on record, and staff can still find it.
  assert.equal((await staff('GET', 'adminportal/accounts?search=1&searchType=2')).body.accounts[0].status, 'Closed');
});

test('a locked account sends and hears nothing, but for what its locked users need', async (t) => {
  const { address, request, signIn, signInStaff } = await openService(t, { portal });
  const [staff, ada] = [await signInStaff(), await signIn('ada')];
  const ws = (method: string, path: string, body?: object) => request(method, `webservices/${path}`, body, ada);
  // Joining the groups is a separate call after connecting; without it the connection would not be
  // set up to hear about its locations.
  const connect = async () => {
    const connection = await connectToHub(t, address, ada, HttpTransportType.WebSockets);
    await connection.invoke('joinAllLocationGroupsWithToken', ada);
    return connection;
  };
  const text = (words: string) =>
    request('POST', 'simulate/text', { from: '202-555-0131', to: '202-555-0142', text: words });
  const path = 'adminportal/account/1';
  const account = (await staff('GET', path)).body;
  const hub = await connect();

  const lists = { GroupIds: [], GroupMessageItems: [], ExcludedPhoneNumbers: [], GroupMessageMergeFields: [] };
  const message = { ...lists, LocationId: 101, Message: 'Hello locks', ToEligibleContacts: true };
  assert.equal((await ws('POST', 'group-messages', message)).status, 200);
  // Reads events until the first newMessage, which proves that the sending is under way. The lock
  // that follows then falls in the middle of it.
  while ((await hub.next())[0] !== 'newMessage');
  await staff('PUT', path, { ...account, accountLockedReasonId: 2 });
  // Locking drops the open connections of the account's users, and this waits for that to happen.
  await hub.ended;

  // A locked user may still connect, so that the client can be told when the lock ends.
  const whileLocked = await connect();
  // The first two are ordinary work and are refused. The last two are still needed during a lock
  // and go through.
  const cases: [method: string, path: string, status: number][] = [
    ['GET', 'webservices/queue?phoneNumberId=101', 403],
    ['POST', 'webservices/messages', 403],
    ['GET', 'webservices/user/permissions', 200],
    ['GET', 'functions/onboarding/api/webservices/phoneNumbersLookup?areaCode=202&countryCode=US', 200],
  ];
  for (const [method, asked, status] of cases) {
    assert.equal((await request(method, asked, undefined, ada)).status, status, asked);
  }
  await text('In the lock');
  const groupMessage = async () =>
    (await staff('GET', 'adminportal/groupMessages?search=hello%20locks')).body.messages[0];
  // Asks again until the sending has stopped, since the lock doesn't end it within the same
  // request.
  while ((await groupMessage()).status === 'Sending');
  const { status: end, sent, total } = await groupMessage();
  // Some texts went out before the lock and the rest did not, so sent must lie strictly between 0
  // and the total.
  assert.ok(end === 'Cancelled' && sent > 0 && sent < total, `${end} after ${sent} of ${total}`);
  await staff('PUT', path, { ...account, accountLockedReasonId: undefined });
  // Null means that no lock reason is left. As this is the first event on the connection, the text
  // sent during the lock was not passed on.
  assert.deepEqual(await whileLocked.next(), ['accountLocked', null], 'and no text before');
  await whileLocked.ended;

  // Unlocking closes the connections too, so a new one is needed to hear the next text.
  const free = await connect();
  await text('After it');
  assert.equal((await free.next())[1].Body, 'After it');
});
