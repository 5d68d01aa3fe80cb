/*
 * Follows brands and campaigns from both sides: staff change them through the portal, and the
 * account's own users read them through the client's requests. The first test changes, adds,
 * approves and removes; the second completes a company that a user began. Approval by the carriers
 * is simulated by a request.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

const names = { name: 'Harbor Smiles', legalName: 'Harbor Smiles LLC', websiteUrl: 'https://smiles.example' };

test('what staff register is what the users of the account see', async (t) => {
  const { request, signIn, signInStaff } = await openService(t, { portal: { port: 0 } });
  const ask = await signInStaff();
  const ada = await signIn('ada');
  const root = 'adminportal/account/1/tendlc';
  const brands = async () => (await ask('GET', root)).body;
  const seen = async () => (await request('GET', 'webservices/10dlc/state', undefined, ada)).body.companies;
  // Stands in for the carriers' decision on what Ada's account has handed in.
  const decide = () => request('POST', 'simulate/registration', { user: 'ada@harbor.example', decision: 'approved' });

  const [{ id: tcrBrandId }] = await brands();
  const company = (await ask('GET', `${root}/brands/${tcrBrandId}`)).body;
  // The company is sent back with the `tcrBrandId` it came with, so it is renamed and no second
  // one is made.
  await ask('POST', `${root}/brands`, { ...company, name: 'Harbor Teeth' });
  await ask('POST', `${root}/brands/${tcrBrandId}/campaigns`, { useCaseId: 2, description: 'Offers' });
  const [{ name, stage, useCases }] = await seen();
  assert.deepEqual([name, stage], ['Harbor Teeth', 3]);
  // The campaign that was there keeps stage 3, while the new one waits at 2 until the decision.
  assert.deepEqual(
    useCases.map((each: { description: string; stage: number }) => [each.description.slice(0, 9), each.stage]),
    [
      ['We answer', 3],
      ['Offers', 2],
    ],
  );
  await decide();

  // The next campaign takes the place of the first.
  await ask('DELETE', `${root}/campaigns/${(await brands())[0].campaigns[0].campaignId}`);
  // This request shows one campaign. With the first deleted it is "Offers", which was approved
  // above, so the account still counts as registered.
  const { description } = (await request('GET', 'webservices/10dlc/useCase', undefined, ada)).body;
  assert.deepEqual([description, (await seen())[0].isRegistered], ['Offers', true]);

  // Refused for its EIN, and nothing may be left of it: the list below has two companies, not
  // three.
  assert.match((await ask('POST', `${root}/brands`, { ...names, ein: '00-1234567' })).body.message, /EIN/);
  // Without a `tcrBrandId`, and with a company already there, this adds another.
  await ask('POST', `${root}/brands`, names);
  await decide();
  assert.deepEqual(
    (await seen()).map((each: { name: string; stage: number }) => [each.name, each.stage]),
    [
      ['Harbor Teeth', 3],
      ['Harbor Smiles', 3],
    ],
  );
});

test('staff finish what the users of an account have begun', async (t) => {
  const { request, signIn, signInStaff } = await openService(t, { portal: { port: 0 } });
  const ask = await signInStaff();
  const owner = await signIn('new');
  const root = 'adminportal/account/3/tendlc';
  await request('POST', 'webservices/10dlc/company', { name: 'Harbor Bakery' }, owner);
  const [{ id: tcrBrandId, brandName, tenDLCBrandVerificationStatusId }] = (await ask('GET', root)).body;
  assert.deepEqual([brandName, tenDLCBrandVerificationStatusId], ['Harbor Bakery', 1]);
  // Naming the brand that the user began fills it in: still one company, under the new name and
  // now at stage 2.
  await ask('POST', `${root}/brands`, { ...names, tcrBrandId });
  const { companies } = (await request('GET', 'webservices/10dlc/state', undefined, owner)).body;
  assert.deepEqual([companies.length, companies[0].name, companies[0].stage], [1, 'Harbor Smiles', 2]);
  // A brand is found under its own account only, even by staff.
  assert.equal((await ask('GET', `adminportal/account/1/tendlc/brands/${tcrBrandId}`)).status, 404);
});
