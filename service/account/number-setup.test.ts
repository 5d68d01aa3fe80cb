import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

const root = 'functions/onboarding/api/webservices';
const company = { name: 'Harbor Bakery', legalName: 'Harbor Bakery LLC', websiteUrl: 'https://bakery.example' };

async function newAccount(...args: Parameters<typeof openService>) {
  const service = await openService(...args);
  const token = await service.signIn('new');
  const send = (method: string, path: string, body?: object) => service.request(method, path, body, token);
  const permissions = async () => (await send('GET', 'webservices/user/permissions')).body;
  const register = async () => {
    const decide = () => send('POST', 'simulate/registration', { user: 'new@harbor.example', decision: 'approved' });
    await send('POST', 'webservices/10dlc/company?doComplete=true', { ...company, ein: '12-3456789' });
    await decide();
    await send('POST', 'webservices/10dlc/useCase?doComplete=true', { description: 'Bread is ready' });
    return decide;
  };
  return { ...service, send, permissions, register };
}

test('the link of the e-mail verifies its own account, once', async (t) => {
  const { logged, permissions, request } = await newAccount(t);
  const code = /sms-hosting\/3\/([^?]+)/.exec(logged())?.[1];
  const verify = async (accountId: number) =>
    (await request('POST', 'webservices/Authentication/VerifyEmail', { accountId, code })).body.result;
  assert.deepEqual([await verify(1), await verify(3), await verify(3)], [false, true, false]);
  assert.equal((await permissions()).isEmailVerified, true);
});

test('a number is bought once, and texts after the registration', async (t) => {
  const { permissions, register, request, send, signIn } = await newAccount(t);
  const { body } = await send('GET', `${root}/phoneNumbersLookup?areaCode=617&countryCode=US`);
  const order = { countryCode: 'US', phoneNumber: body.phoneNumbers[0] };
  const buy = () => send('POST', 'webservices/PhoneNumbers/PurchasePhoneNumber', order);
  assert.deepEqual((await buy()).body, (await buy()).body);
  const ada = await signIn('ada');
  assert.equal((await request('POST', 'webservices/PhoneNumbers/PurchasePhoneNumber', order, ada)).status, 400);

  assert.deepEqual(
    (await permissions()).phoneNumbers.map((each: object) => 'isHostingCompleted' in each && each.isHostingCompleted),
    [false],
  );
  const refused = await send('POST', 'webservices/10dlc/company?doComplete=true', { ...company, ein: '00-3456789' });
  assert.match(refused.body.message, /EIN/);
  await register();
  assert.equal((await permissions()).phoneNumbers[0].isHostingCompleted, true);
});

test('an office number texts once its letter is signed and both the carrier and the registry are done', async (t) => {
  const { logged, permissions, register, request, send } = await newAccount(t);
  // Canadian numbers are with the carrier that waits for the approval.
  const phoneNumber = '4165550123';
  const { locationId } = (await send('POST', `${root}/hostedPhoneNumber`, { countryCode: 'CA', phoneNumber })).body;
  const status = async () => (await send('GET', `${root}/status?locationId=${locationId}`)).body.status;
  const canText = async () => (await permissions()).phoneNumbers[0].isHostingCompleted;
  const signer = { firstName: 'New', lastName: 'Baker', email: 'new@harbor.example', jobTitle: 'Owner' };
  const place = {
    streetAddress: '1 Mill Road',
    city: 'Toronto',
    state: 'ON',
    postalCode: 'M5V 2T6',
    countryCode: 'CA',
  };
  await send('POST', `${root}/phoneNumbers/hosting?isSignedByAnother=false`, { phoneNumber, ...signer, ...place });
  assert.equal(await status(), 'loaSubmitted');
  // Whoever closes the letter unsigned checks the number again.
  const isTaken = async () =>
    (await send('GET', `${root}/phoneNumbers/hostingEligibility?phoneNumber=${phoneNumber}`)).body.alreadyInService;
  assert.equal(await isTaken(), false);
  const letter = /(api\/letters\/\S+)$/.exec(logged())?.[1] ?? '';
  await request('POST', letter);
  assert.deepEqual([await status(), await isTaken()], ['loaSigned', true]);

  await send('POST', 'simulate/hosting', { number: phoneNumber, status: 'completed' });
  assert.equal(await canText(), false);
  const decide = await register();
  assert.equal(await canText(), false);
  await decide();
  assert.equal(await canText(), true);
});
