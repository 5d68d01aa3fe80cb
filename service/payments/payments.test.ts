/*
 * Tests payments over HTTP, each test against a service of its own from openService and signed in
 * as ada. Together they follow a request from asking to payment, the rounding of the fee, the
 * refusal of bad input and the end of a scheduled payment with its contact. They depend on the
 * sample data, such as dashboard 101 having payments switched on and an older request.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

const dashboardId = 101;
const customerPhone = '(202) 555-0131';

test('a contact is asked for money once, pays by the link once the account is live, and is then left alone', async (t) => {
  const { address, request, signIn } = await openService(t);
  const token = await signIn('ada');
  const ask = (method: string, path: string, body?: object) =>
    request(method, `webservices/authvia/${path}`, body, token);
  // The range is all time and the newest comes first by default, so a page of one holds the
  // request just made.
  const latest = async () =>
    (await ask('GET', `payments?dashboardId=${dashboardId}&filterId=0&pageSize=1`)).body.paymentRequests[0];

  const wanted = { dashboardId, customerPhone, amount: 85.5, description: 'Cleaning', requestUid: 'a' };
  assert.equal((await ask('POST', 'payments', wanted)).status, 200);
  // The answer was lost.
  assert.equal((await ask('POST', 'payments', wanted)).status, 200);
  // The same requestUid with other content is no repetition, so it is refused instead of being
  // silently dropped or sent.
  assert.equal((await ask('POST', 'payments', { ...wanted, description: 'Cleaning, May' })).status, 409);
  const { body } = await ask('GET', `payments?dashboardId=${dashboardId}&filterId=0&pageSize=2`);
  const [, before] = body.paymentRequests as { requestDate: string }[];
  // Had the repeated POST made a second request, the second newest would be only moments old. It
  // must be an older one from the sample data.
  assert.ok(Date.parse(before.requestDate) < Date.now() - 60_000);

  const sent = await latest();
  assert.deepEqual([sent.amountRequested, sent.velmoraPaymentStatusId], [85.5, 2]);
  const pay = () => fetch(`${address}/webservices/pay/${sent.authviaConversationId}`, { method: 'POST' });
  // Before live mode the POST leaves the request unpaid and shows the amount without a button.
  assert.match(await (await pay()).text(), /\$85\.50.*Training mode/s);

  // Live mode is refused until the set-up page has been posted to, which gives the account its
  // gateway.
  assert.equal((await ask('POST', 'switch-to-live-mode')).status, 400);
  const { url } = (await ask('GET', 'merchant-set-up')).body;
  await fetch(url, { method: 'POST' });
  assert.equal((await ask('POST', 'switch-to-live-mode')).status, 200);
  // The request was sent before this fee was set, yet the fee applies, because it is worked out
  // when the contact pays: 85.50 + 2 = 87.50.
  await ask('PUT', 'settings', { convenienceFee: 2, convenienceFeeBehavior: 1 });
  assert.match(await (await pay()).text(), /has been paid/);
  const { records } = (await ask('GET', `conversations/${sent.authviaConversationId}/events`)).body;
  assert.equal(records.at(-1).description, 'Paid by card: $87.50, fee included');
  assert.equal((await latest()).velmoraPaymentStatusId, 3);
  // A paid request is no longer open, so it cannot be cancelled.
  assert.equal((await ask('POST', `payments/${sent.authviaConversationId}/cancel`)).status, 409);
});

test('a contact pays the fee in whole cents, half a cent up', async (t) => {
  const { address, request, signIn } = await openService(t);
  const token = await signIn('ada');
  const ask = (method: string, path: string, body?: object) =>
    request(method, `webservices/authvia/${path}`, body, token);
  // On 75 this gives 30 + 217.5 = 247.5 cents. Half a cent goes up, so the fee is 2.48 and the
  // total 77.48.
  await ask('PUT', 'settings', { convenienceFee: 0.3, convenienceFeePerc: 2.9, convenienceFeeBehavior: 1 });
  await ask('POST', 'payments', { dashboardId, customerPhone, amount: 75 });
  const { body } = await ask('GET', `payments?dashboardId=${dashboardId}&filterId=0&pageSize=1`);
  const page = await fetch(`${address}/webservices/pay/${body.paymentRequests[0].authviaConversationId}`);
  assert.match(await page.text(), /\$77\.48.*a fee of \$2\.48/s);
});

test('only what can be paid is asked for', async (t) => {
  const { request, signIn } = await openService(t);
  const token = await signIn('ada');
  // A request that would be accepted as it stands; each entry below replaces one field, so that
  // field must be the reason for the refusal.
  const wanted = { dashboardId, customerPhone, amount: 10 };
  const refused = [
    { amount: 0 },
    { amount: -5 },
    { customerPhone: '12' },
    { scheduleFor: new Date(Date.now() - 3_600_000) },
    { dashboardId: 103 },
  ];
  const answers = refused.map((change) =>
    request('POST', 'webservices/authvia/payments', { ...wanted, ...change }, token),
  );
  assert.deepEqual(
    (await Promise.all(answers)).map(({ status }) => status),
    refused.map(() => 400),
  );
});

test('a payment request that is scheduled goes with its contact', async (t) => {
  const { request, signIn } = await openService(t);
  const token = await signIn('ada');
  const payments = 'webservices/authvia';
  const scheduled = async () =>
    (await request('GET', `${payments}/scheduled-payments?dashboardId=${dashboardId}`, undefined, token)).body
      .scheduledPayments;
  // An hour ahead, so that the timer cannot fire while the test runs.
  const scheduleFor = new Date(Date.now() + 3_600_000);
  await request('POST', `${payments}/payments`, { dashboardId, customerPhone, amount: 10, scheduleFor }, token);
  // The POST answers without a contact, so its id is taken from the scheduled entry.
  const [{ contactId }] = await scheduled();
  await request('DELETE', `functions/contacts-mass-action/webservices/contact/${contactId}`, undefined, token);
  // With nothing left, the list arrives as null and not as an empty array.
  assert.equal(await scheduled(), null);
});
