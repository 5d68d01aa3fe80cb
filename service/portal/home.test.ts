/*
 * Checks two things on the portal's first page: that new texts raise the month's figure without
 * delay, and that the carrier lookup tells its kinds of answers apart.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('the figures count a text as soon as it is there', async (t) => {
  const { request, signInStaff } = await openService(t, { portal: { port: 0 } });
  const ask = await signInStaff();
  const { body: before } = await ask('GET', 'adminportal/usage/monthToDate');
  const text = { from: '202-555-0131', to: '202-555-0142', text: 'Hello' };
  for (let i = 0; i < 50; i++) await request('POST', 'simulate/text', text);
  const { body: after } = await ask('GET', 'adminportal/usage/monthToDate');
  // At least 50 more, not exactly: other texts may be counted between the two requests.
  assert.ok(after.value >= before.value + 50);
});

test('the carriers say which numbers are wrong and which nobody has', async (t) => {
  const { signInStaff } = await openService(t, { portal: { port: 0 } });
  const ask = await signInStaff();
  // In order: a number of the service, a foreign one with country code and punctuation, one ending
  // in 13, one too short, and one whose area begins with 0.
  const phoneNumbers = ['2025550142', '+1 (914) 555-0131', '9145550113', '555-01', '0145550101'];
  const { body } = await ask('POST', 'adminportal/carrierLookup', { phoneNumbers });
  const known = { phoneNumberType: '', carrier: '', numberInvalid: false, numberNotFound: false };
  // Numbers that are wrong come back as they were typed, the others as ten digits. The second
  // carrier is taken from the answer itself, so only its kind is tested.
  assert.deepEqual(body, [
    { ...known, phoneNumber: '2025550142', phoneNumberType: 'VoIP', carrier: 'Bandwidth' },
    { ...known, phoneNumber: '9145550131', phoneNumberType: 'Mobile', carrier: body[1].carrier },
    { ...known, phoneNumber: '9145550113', numberNotFound: true },
    { ...known, phoneNumber: '555-01', numberInvalid: true },
    { ...known, phoneNumber: '0145550101', numberInvalid: true },
  ]);
});
