/*
 * Tests signing in, second factors, token renewal, password changes and access to dashboards by
 * sending requests to a service that each test opens for itself. Codes and links are taken from
 * the text that logged() returns, so a step that sends one must come before the step that reads
 * it. Tests about expiry mock the clock and move it by hand instead of waiting. Many steps build
 * on what earlier ones left behind, such as a code used up or a token renewed, so their order
 * matters.
 */
import assert from 'node:assert/strict';
import { createHash } from 'node:crypto';
import { mock, test } from 'node:test';
import { openService } from '../testing.ts';

const password = 'velmora-sample';

test('each sample user signs in, or is stopped, as the sample says', async (t) => {
  const { grant, signIn, request } = await openService(t);
  // A stopped sign-in is no error: the answer has a status in place of the tokens.
  const stopped = async (name: string) =>
    (await grant('password', { username: `${name}@harbor.example`, password })).body.status;
  assert.equal(await stopped('eve'), 'mfaCode');
  // Unlike eve, mia has no phone yet although her account asks for a second factor, so she has to
  // set one up.
  assert.equal(await stopped('mia'), 'mfaSetupRequired');

  const cases: [name: string, expected: object][] = [
    ['ada', { isAdministrator: true, dashboards: [101, 102, 103], manages: 3 }],
    ['max', { isAdministrator: false, dashboards: [101, 102, 103], manages: 2 }],
    ['cleo', { isAdministrator: false, dashboards: [101, 102], manages: 0 }],
    ['lou', { isLockedOut: true }],
    ['new', { isEmailVerified: false, dashboards: [] }],
  ];
  for (const [name, expected] of cases) {
    const { body } = await request('GET', 'webservices/user/permissions', undefined, await signIn(name));
    // A body without phoneNumbers gives an empty list here and leaves manages undefined below,
    // which does not fail a case that lists neither.
    const dashboards = (body.phoneNumbers ?? []).map(({ id }: { id: number }) => id);
    const manages = body.phoneNumbers?.filter((each: { hasManagerPermissions: boolean }) => each.hasManagerPermissions);
    // The partial comparison looks just at the properties that a case names. The user's name is
    // the message, to tell which case failed.
    assert.partialDeepStrictEqual({ ...body, dashboards, manages: manages?.length }, expected, name);
  }
  const refused = await grant('password', { username: 'ada@harbor.example', password: 'velmora+sample' });
  assert.equal(refused.status, 401);
});

test('a second-factor code signs in once, while it is new; too many wrong ones lock for two minutes', async (t) => {
  // Only Date is mocked, so the timers that the requests may rely on keep running.
  mock.timers.enable({ apis: ['Date'], now: Date.now() });
  t.after(() => mock.timers.reset());
  const { grant, logged } = await openService(t);
  const eve = { username: 'eve@harbor.example', password };
  // Signing in with the password makes the service send a new code, and the pattern takes the six
  // digits at the end of the logged text.
  const send = async () => {
    await grant('password', eve);
    return /: (\d{6})$/.exec(logged())![1];
  };
  const enter = (code: string) => grant('mfa_code', { ...eve, code });

  const code = await send();
  // Five digits cannot match a code of six, so this attempt is wrong whatever was sent. One wrong
  // attempt does not spoil the code, which still works on the next line.
  assert.equal((await enter('12345')).status, 403);
  assert.ok((await enter(code)).body.access_token);
  // The code was forgotten when it succeeded, so the same digits fail the second time.
  assert.equal((await enter(code)).status, 403);

  const late = await send();
  // One second more than two minutes, which is enough for a code to grow too old and, further
  // down, for the lock to end.
  mock.timers.tick(121_000);
  assert.equal((await enter(late)).status, 403);

  const right = await send();
  for (const status of [403, 403]) assert.equal((await enter('12345')).status, status);
  // The third wrong code sets the lock and is itself answered with it, because the lock is looked
  // at again after a failed comparison.
  assert.equal((await enter('12345')).body.status, 'mfaLocked');
  // The right code does not help during the lock, as it is not even compared.
  assert.equal((await enter(right)).body.status, 'mfaLocked');
  mock.timers.tick(121_000);
  // A new code has to be sent first: the one from before the lock is too old by now.
  assert.ok((await enter(await send())).body.access_token);
});

test('a phone for the second factor is set up with the codes from the mail and from the phone', async (t) => {
  const { grant, request, logged } = await openService(t);
  const mia = { username: 'mia@harbor.example', password };
  // Reads the newest code, so a code needed again later must be kept in a variable.
  const code = () => /: (\d{6})$/.exec(logged())![1];
  const enrol = (phoneNumber: string, otp: string) =>
    request('POST', 'webservices/user/requestenrollment', { ...mia, phoneNumber, otp });

  // Without a phone, the code goes to the mail address. It permits the enrolment below.
  await grant('password', mia);
  const otp = code();
  assert.equal((await enrol('202-555-0190', 'x')).status, 401);
  // The mail code is right, but two digits make no phone number. The refusal neither uses up the
  // code nor starts the minute of waiting, so the next line succeeds with the same code.
  assert.equal((await enrol('12', otp)).status, 400);
  assert.equal((await enrol('202-555-0190', otp)).status, 200);
  // The mail code is still accepted, but less than a minute has passed since a code went to the
  // phone.
  assert.equal((await enrol('202-555-0190', otp)).status, 408);
  // The code is right, but it was sent to the number ending in 0190. It counts just for that one.
  assert.equal((await grant('mfa_code_setup', { ...mia, phone: '202-555-0191', code: code() })).status, 403);
  assert.ok((await grant('mfa_code_setup', { ...mia, phone: '202-555-0190', code: code() })).body.access_token);
  // The set-up has stored the phone, so the same sign-in now asks for a code from it and shows the
  // last four digits.
  assert.equal((await grant('password', mia)).body.maskedPhoneNumber, '***-***-0190');
});

test('an access token ends after its lifetime and is renewed by the refresh token alone', async (t) => {
  mock.timers.enable({ apis: ['Date'], now: Date.now() });
  t.after(() => mock.timers.reset());
  // Access tokens last 60 seconds here, so the tick of 61 seconds below outlives them.
  const { grant, request } = await openService(t, { tokenLifetime: 60 });
  // Asking also changes something: the first use of a renewed access token limits the refresh
  // token it came from to 30 more seconds.
  const isAdmitted = async (token: string) =>
    (await request('GET', 'webservices/user/account', undefined, token)).status === 200;
  const renew = (token: string) => grant('refresh_token', { refresh_token: token });

  const first = (await grant('password', { username: 'ada@harbor.example', password })).body;
  assert.ok(await isAdmitted(first.access_token));
  mock.timers.tick(61_000);
  assert.equal(await isAdmitted(first.access_token), false);
  // Access and refresh tokens are kept in separate maps, so one cannot stand in for the other.
  assert.equal((await renew(first.access_token)).status, 401);

  // That answer was lost.
  await renew(first.refresh_token);
  // Longer than the 30 seconds of grace, which have not begun, since no access token from the lost
  // answer has been used. The first refresh token therefore still works.
  mock.timers.tick(31_000);
  const second = (await renew(first.refresh_token)).body;
  // This use proves that the answer has arrived, and starts the 30 seconds for the first refresh
  // token.
  assert.ok(await isAdmitted(second.access_token));
  mock.timers.tick(31_000);
  // 31 seconds after that use the first refresh token has ended, while the one that replaced it
  // goes on.
  assert.equal((await renew(first.refresh_token)).status, 401);
  assert.equal((await renew(second.refresh_token)).status, 200);
});

test('the link for a forgotten password works once and ends the open sessions', async (t) => {
  const { request, signIn, logged } = await openService(t);
  const token = await signIn('max');
  // The address is encoded twice, so one layer of escaping is left after the query string has been
  // parsed.
  const forgot = (address: string) =>
    request('POST', `webservices/auth/forgot-password?email=${encodeURIComponent(encodeURIComponent(address))}`);
  assert.deepEqual((await forgot('nobody@harbor.example')).body, { result: false });
  assert.deepEqual((await forgot('max@harbor.example')).body, { result: true });
  // The link is the last word of the logged text. Its parameters hold the user name and the token
  // for the reset.
  const link = new URL(logged().split(' ').at(-1)!).searchParams;
  const reset = (Password: string, UserName = link.get('userName')) =>
    request('POST', 'webservices/auth/reset-password', {
      ...{ UserName, Token: link.get('token'), Password, ComparePassword: Password },
    });

  // A weak password is refused without using up the token, which still has to work two lines
  // below.
  assert.equal((await reset('short_1')).status, 400);
  // The token belongs to max, so it does not open the account of ada.
  assert.equal((await reset('long_enough_1', 'ada@harbor.example')).status, 400);
  assert.equal((await reset('long_enough_1')).status, 200);
  // The password is strong enough, so what fails here is the token, used up by the reset before.
  assert.equal((await reset('long_enough_2')).status, 400);
  assert.equal((await request('GET', 'webservices/user/account', undefined, token)).status, 401);
  // No token comes back, because the password that max had before the reset is no longer valid.
  assert.equal(await signIn('max'), undefined);
});

test('a changed password ends all sessions but the one in which it was changed', async (t) => {
  const { grant, request } = await openService(t);
  const ada = { username: 'ada@harbor.example', password };
  // Two sign-ins of one user make two separate sessions.
  const [own, other] = [(await grant('password', ada)).body, (await grant('password', ada)).body];
  // Renewing makes new tokens within the same session, so own and renewed stand or fall together.
  const renewed = (await grant('refresh_token', { refresh_token: own.refresh_token })).body;
  const NewPassword = 'long_enough_1';
  const change = { CurrentPassword: password, NewPassword, NewPasswordConfirmation: NewPassword };
  await request('POST', 'webservices/user/password', change, renewed.access_token);
  // Tries both tokens, as ending a session has to remove the access token and the refresh token
  // alike.
  const isOpen = async ({ access_token, refresh_token }: Record<string, string>) => [
    (await request('GET', 'webservices/user/account', undefined, access_token)).status === 200,
    (await grant('refresh_token', { refresh_token })).status === 200,
  ];
  // Another window may still have the tokens from before they were renewed.
  assert.deepEqual(await isOpen(own), [true, true]);
  assert.deepEqual(await isOpen(renewed), [true, true]);
  // The other session is gone with both its tokens, although it belongs to the same user.
  assert.deepEqual(await isOpen(other), [false, false]);
});

test('Google and Microsoft vouch only for who has signed in there', async (t) => {
  const { address, request } = await openService(t);
  const providers = (await request('GET', 'webservices/auth/providers?userName=gus@harbor.example&platform=1')).body;
  const clientId = (id: number) =>
    providers.find((each: { authenticationProvider: number }) => each.authenticationProvider === id).clientId;
  // Fetches the page of the identity provider and follows the link for gus, as a click would. The
  // parameters come last in the query, so that a test can replace the redirect address.
  const ask = async (path: string, parameters: Record<string, string>) => {
    const query = new URLSearchParams({ redirect_uri: `${address}/`, state: 'a&b', ...parameters });
    const { status, body } = await request('GET', `api/identity/${path}?${query}`);
    // The address stands in an HTML attribute, where an ampersand is escaped and has to be
    // restored before it is parsed.
    const link = /href="([^"]+)">gus@/.exec(body)?.[1].replaceAll('&#38;', '&');
    // The answer may follow a question mark or a hash, so the link is split at either. Without a
    // link the answer is empty.
    return { status, answer: new URLSearchParams(link?.split(/[?#]/)[1]) };
  };
  const signIn = async (provider: string, name: string, idToken: string | null) =>
    (await request('POST', `webservices/auth/${provider}`, { userName: `${name}@harbor.example`, idToken })).status;

  const google = await ask('o/oauth2/auth', { response_type: 'id_token', client_id: clientId(2), nonce: 'n1' });
  const idToken = google.answer.get('id_token')!;
  // The state contains an ampersand, so it comes back whole only if it is escaped at each step.
  assert.equal(google.answer.get('state'), 'a&b');
  // The second part of the token, between the dots, is its payload.
  assert.equal(JSON.parse(atob(idToken.split('.')[1])).nonce, 'n1');
  assert.equal(await signIn('google', 'gus', idToken), 200);
  // The token names gus, so it does not sign in ada, nor does it count for the other provider on
  // the next line.
  assert.equal(await signIn('google', 'ada', idToken), 401);
  assert.equal(await signIn('microsoft', 'gus', idToken), 401);
  // One character more at the end spoils the token's signature.
  assert.equal(await signIn('google', 'gus', `${idToken}x`), 401);

  const microsoftPath = 'harbor/oauth2/v2.0/authorize';
  const microsoft = await ask(microsoftPath, { response_type: 'token', client_id: clientId(3) });
  assert.equal(await signIn('microsoft', 'gus', microsoft.answer.get('access_token')), 200);
  const elsewhere = { response_type: 'token', redirect_uri: 'https://localhost.example/' };
  // An address outside the service is refused before a token is handed out to it.
  assert.equal((await ask(microsoftPath, elsewhere)).status, 400);

  // The code is asked for with the hash of a secret and redeemed with the secret itself, so
  // whoever redeems it must know what was hashed.
  const challenge = createHash('sha256').update('proof').digest('base64url');
  for (const [proof, status] of [
    ['guess', 400],
    ['proof', 200],
  ] as const) {
    // Both rounds ask for a code of their own, so the failed guess has no effect on the right
    // proof.
    const parameters = { response_type: 'code', client_id: clientId(2), code_challenge: challenge };
    const code = (await ask('o/oauth2/auth', parameters)).answer.get('code')!;
    const form = new URLSearchParams({ grant_type: 'authorization_code', code, code_verifier: proof });
    assert.equal((await request('POST', 'api/identity/oauth2/v4/token', form)).status, status);
  }
});

test('the phone for a second factor is to be set up only by who signs in with a password', async (t) => {
  const { address, request, grant, signIn } = await openService(t);
  const form = new URLSearchParams({ redirect_uri: address, response_type: 'id_token', client_id: 'velmora-google' });
  const page = (await request('GET', `api/identity/o/oauth2/auth?${form}`)).body;
  const idToken = /id_token=([^"&]+)">gus@/.exec(page)![1];
  const gus = { username: 'gus@harbor.example', password };
  // Both sessions belong to gus and differ just in how they began.
  const sessions = [
    (await grant('password', gus)).body,
    (await request('POST', 'webservices/auth/google', { userName: gus.username, idToken })).body,
  ];
  const ada = await signIn('ada');
  const isAsked = async (token: string) =>
    (await request('GET', 'webservices/user/permissions', undefined, token)).body.isMfaSetupRequired;
  const areAsked = () => Promise.all(sessions.map(({ access_token }) => isAsked(access_token)));

  await request('PUT', 'webservices/account/security', { isMFARequired: true }, ada);
  assert.deepEqual(await areAsked(), [true, false]);
  for (const session of sessions) {
    // Overwrites the tokens in place, so areAsked uses the renewed ones next.
    Object.assign(session, (await grant('refresh_token', { refresh_token: session.refresh_token })).body);
  }
  // Renewing passes the session on, so how it began is still known.
  assert.deepEqual(await areAsked(), [true, false]);
  await request('PUT', 'webservices/account/sign-in-methods', { id: 1, isActive: false }, ada);
  // Id 1 is the password. Once nobody can sign in with it, the session that began with one is no
  // longer asked either.
  assert.deepEqual(await areAsked(), [false, false]);
});

test('what belongs to a dashboard is refused to users who may not open it', async (t) => {
  const { request, signIn } = await openService(t);
  const token = await signIn('cleo');
  const mark = (id: number) => request('PUT', `webservices/locations/${id}/favorite?isFavorite=true`, undefined, token);
  assert.equal((await mark(103)).status, 403);
  // Just 102 is listed, so the refused call before it left no mark on 103.
  assert.deepEqual((await mark(102)).body, { dashboardIds: [102] });
  assert.equal((await request('GET', 'webservices/reviews/unread/103', undefined, token)).status, 403);
});
