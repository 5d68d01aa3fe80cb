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
  (await request('10dlc/company')).flush({}, { status: 500, statusText: 'Down' });
  await openRequests();
  await enter('Street address', '12 Harbor Street');
  (await request('10dlc/company')).flush({ name: 'Harbor Dental', city: 'Oakville' });
  const draft = await request('10dlc/company');
  expect(draft.request.params.get('doComplete')).toBe('false');
  expect(draft.request.body).toMatchObject({
    name: 'Harbor Dental',
    city: 'Washington',
    streetAddress: '12 Harbor Street',
  });
});
