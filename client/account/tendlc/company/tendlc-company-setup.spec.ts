/*
 * Runs the company page against answered requests and checks what it sends. One test follows
 * drafts through a failure and a colleague's change, the other a submission held back by a wrong
 * field.
 */
import { openAnsweredPage } from '../../../testing/answered-page';
import { provoked } from '../../../testing/provoked';
import { TestSession } from '../../../testing/test-session';
import { TendlcCompanySetup } from './tendlc-company-setup';

it('keeps as a draft what was entered, also what was refused before, and what a colleague has entered', async () => {
  provoked('The draft was not saved.');
  const session = new TestSession({ accountId: 1 });
  const { request, openRequests, type, leave } = openAnsweredPage(TendlcCompanySetup, session);
  const enter = async (label: string, text: string) => {
    await type(label, text);
    leave(label);
  };
  (await request('10dlc/company')).flush({ name: 'Harbor', city: 'Oakville' });
  await openRequests();
  await enter('City', 'Washington');
  // This fails the fresh read that comes before a draft is sent, so the city has not been stored
  // and must go along with the next change.
  (await request('10dlc/company')).flush({}, { status: 500, statusText: 'Down' });
  await openRequests();
  await enter('Street address', '12 Harbor Street');
  // The colleague's new name arrives with this read. The draft must take it over, yet keep the
  // user's city against the server's Oakville.
  (await request('10dlc/company')).flush({ name: 'Harbor Dental', city: 'Oakville' });
  const draft = await request('10dlc/company');
  expect(draft.request.params.get('doComplete')).toBe('false');
  expect(draft.request.body).toMatchObject({
    name: 'Harbor Dental',
    city: 'Washington',
    streetAddress: '12 Harbor Street',
  });
});

it.each([
  { label: 'Phone number of the brand', wrong: { brandPhoneNumber: '617-555-01' }, right: '617-555-0110' },
  { label: 'Email', wrong: { email: 'new@harbor' }, right: 'new@harbor.example' },
])('submits no draft whose "$label" is none, also when nobody has touched it', async ({ label, wrong, right }) => {
  const session = new TestSession({ accountId: 1 });
  const { request, openRequests, press, type } = openAnsweredPage(TendlcCompanySetup, session);
  // The wrong value is spread last, so it replaces the right one above it.
  (await request('10dlc/company')).flush({
    ...{ tenDlcEntityTypeId: 1, tenDlcVerticalId: 1, legalName: 'Harbor', name: 'Harbor' },
    ...{ einCountryCode: 'US', ein: '12-3456789', countryCode: 'US', state: 'MA', city: 'Boston', postalCode: '02110' },
    ...{ streetAddress: '12 Harbor Street', brandPhoneNumber: '617-555-0110', email: 'new@harbor.example' },
    ...{ websiteUrl: 'https://harbor.example', ...wrong },
  });
  await openRequests();
  // All three are needed: without them submit returns early, and the absence of requests would say
  // nothing about the field.
  for (const confirmation of ['The details above', 'I may register', 'We only text']) await press(confirmation);
  await press('Submit Company');
  expect(await openRequests()).toEqual([]);
  await type(label, right);
  // The field is typed in but not left, so the one request expected next belongs to the
  // submission.
  await press('Submit Company');
  expect(await openRequests()).toHaveLength(1);
});
