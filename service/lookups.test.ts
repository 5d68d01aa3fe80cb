/*
 * Checks the lookup routes over HTTP as signed-in sample users: the search for contacts, the paged
 * list of groups, and the check for duplicate recipients. Each test opens a service of its own,
 * and small helpers build the query or body and pick out of the answer what is compared.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from './testing.ts';

test('contacts are found by number and by name, on dashboards that the user may open', async (t) => {
  const { signIn, request } = await openService(t);
  const token = await signIn('cleo');
  // URLSearchParams encodes the plus sign and the spaces. Put in bare, the plus would be read as a
  // space.
  const find = (search: string, locationId = 101) =>
    request(
      'GET',
      `webservices/lookup/contacts?${new URLSearchParams({ locationId: `${locationId}`, search })}`,
      undefined,
      token,
    );
  // Three ways to write one number, and a name in small letters, all have to lead to the same
  // contact.
  for (const search of ['(202) 555-0131', '+1 202 555 0131', '2025550131', 'dana okafor']) {
    const { body } = await find(search);
    assert.deepEqual(
      body.map((contact: { phoneNumber: string }) => contact.phoneNumber),
      ['2025550131'],
      search,
    );
  }
  // A search without a match is expected to arrive as null, not as an empty list.
  assert.equal((await find('no such name')).body, null);
  assert.equal((await find('dana', 103)).status, 403);
});

test('groups come in pages, ordered and filtered', async (t) => {
  const { signIn, request } = await openService(t);
  const token = await signIn('max');
  const names = async (query: string) => {
    const { body } = await request('GET', `webservices/contacts/101/groups?${query}`, undefined, token);
    // The total comes first, then the names on the page, so one comparison covers both.
    return [body.totalCount, ...body.items.map(({ name }: { name: string }) => name)];
  };
  // The total stays 5 although the page holds two.
  assert.deepEqual(await names('startpage=1&pageSize=2&orderBy=name&isOrderDesc=false'), [
    5,
    'Recall list, Mondays',
    'SMILE',
  ]);
  // A page size of 0 does not mean an empty page: the one keyword group is still listed.
  assert.deepEqual(await names('startpage=0&pageSize=0&orderBy=name&isOrderDesc=true&keywordsOnly=true'), [1, 'SMILE']);
  // Capitals make no difference, and the parameters for page and order may be left out.
  assert.deepEqual(await names('startWith=WHITE'), [1, 'Whitening offer']);
});

test('somebody in a group and named by number as well is a duplicate', async (t) => {
  const { signIn, request } = await openService(t);
  const token = await signIn('max');
  const get = async (path: string) => (await request('GET', `webservices/lookup/${path}`, undefined, token)).body;
  const [{ id }] = await get('groups?locationId=102');
  const members = await get(`group-contacts?groupId=${id}`);
  assert.equal(await get(`group-members-count?groupId=${id}`), members.length);

  const check = async (phoneNumber: string) => {
    const compared = {
      dashboardId: 102,
      individualPhoneNumbers: [phoneNumber],
      selectedGroupIds: [id],
      toAllEligibleContacts: false,
    };
    return (await request('POST', 'webservices/contacts/check-duplicates', compared, token)).body.containsDuplicates;
  };
  // The number is written with the country's 1 and a hyphen, and still has to be recognized as
  // that of the group's member.
  assert.equal(await check(`1-${members[0].phoneNumber}`), true);
  assert.equal(await check('202-555-0199'), false);
});
