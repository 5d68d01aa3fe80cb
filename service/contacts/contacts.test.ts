/*
 * Tests the contacts area through its HTTP routes against a service opened for each test.
 * `openContacts` signs a user in and returns helpers for requests and searches, which the tests
 * combine to set up data, change it and read it back. The figures rest on the sample data, above
 * all on the 80 contacts of dashboard 103. Within a test the steps build on each other, so their
 * order matters.
 */
import assert from 'node:assert/strict';
import type { TestContext } from 'node:test';
import { test } from 'node:test';
import type { ContactListItemDto } from '../../client/contacts/list/api/contacts-dto.ts';
import { openService } from '../testing.ts';

/**
 * A filter that shuts nobody out: active and archived contacts both count, and a page of 1000
 * holds the whole sample. The tests override single keys of it.
 */
const everybody = {
  active: true,
  archived: true,
  hasMessageHistory: false,
  hasNoMessageHistory: false,
  blocked: false,
  suppressed: false,
  optedOut: false,
  groupMembership: [],
  tags: [],
  orderBy: 'phoneNumber',
  IsOrderDesc: false,
  nameOrPhone: null,
  pageNum: 0,
  pageSize: 1000,
};

async function openContacts(t: TestContext, name = 'ada', locationId = 103) {
  const { signIn, request } = await openService(t);
  const token = await signIn(name);
  // Paths that begin with "functions" are used as they stand, and the others get the
  // "webservices/" prefix. `as` takes the token of another user; without it the request comes from
  // the one signed in above.
  const ws = async (method: string, path: string, body?: object, as = token) =>
    request(method, path.startsWith('functions') ? path : `webservices/${path}`, body, as);
  const search = async (wanted: object = {}) => {
    const body = { ...everybody, ...wanted };
    const { totalCount, contacts } = (await ws('POST', `contacts/search?locationId=${locationId}`, body)).body;
    return { totalCount: totalCount as number, contacts: (contacts ?? []) as ContactListItemDto[] };
  };
  const actions = 'functions/contacts-mass-action/webservices';
  return { signIn, ws, search, actions };
}

test('the list holds whom the filter and the search mean, in order and in pages', async (t) => {
  const { ws, search } = await openContacts(t);
  const all = (await search()).contacts;
  // Fixes the size of the sample, on which the later sums and pages depend.
  assert.equal(all.length, 80);
  const [group] = (await ws('GET', 'lookup/groups?locationId=103')).body;
  const members = (await ws('GET', `lookup/group-contacts?groupId=${group.id}`)).body;
  // Not all contacts need a display name, so this takes the first that has one for the search by
  // name.
  const named = all.find(({ displayName }) => displayName)!;

  // Pairs a filter with a test that picks the same contacts out of the full list. The last case
  // compares by identity, which works because `named` is itself an element of `all`.
  const cases: [wanted: object, isMeant: (contact: ContactListItemDto) => boolean][] = [
    [{ archived: false }, ({ isActive }) => isActive],
    [{ active: false }, ({ isActive }) => !isActive],
    [{ optedOut: true, archived: false }, ({ isActive, optedOutUTC }) => isActive && Boolean(optedOutUTC)],
    [{ suppressed: true }, ({ isSuppressed }) => isSuppressed],
    [{ groupMembership: [group.id] }, ({ id }) => members.some((each: { contactId: number }) => each.contactId === id)],
    [{ nameOrPhone: named.displayName.toUpperCase() }, ({ displayName }) => displayName === named.displayName],
    [{ nameOrPhone: `(${named.phoneNumber.slice(0, 3)}) ${named.phoneNumber.slice(3)}` }, (each) => each === named],
  ];
  for (const [wanted, isMeant] of cases) {
    // `all` is ordered by telephone number, and filtering keeps that order, so this checks the
    // order of the result as well as its members. The message names the filter that failed.
    assert.deepEqual((await search(wanted)).contacts, all.filter(isMeant), JSON.stringify(wanted));
  }
  // A contact either has messages or has none, so the two counts must add up to the whole sample.
  const [written, unwritten] = [await search({ hasMessageHistory: true }), await search({ hasNoMessageHistory: true })];
  assert.ok(unwritten.totalCount > 0);
  assert.equal(written.totalCount + unwritten.totalCount, 80);

  // Pages of 30 split the 80 contacts into 30, 30 and 20.
  const latest = { orderBy: 'lastMsgSentUTC', IsOrderDesc: true, pageSize: 30 };
  const pages = [];
  for (const pageNum of [0, 1, 2]) pages.push(...(await search({ ...latest, pageNum })).contacts);
  // A contact without messages gets an empty string, which sorts below every time and so belongs
  // at the end of a descending list.
  const times = pages.map(({ lastMsgSentUTC }) => lastMsgSentUTC ?? '');
  assert.deepEqual(times, times.toSorted().reverse());
  // Contacts with equal times could show up on two pages while others are missed. Then fewer than
  // 80 different ids would remain.
  assert.equal(new Set(pages.map(({ id }) => id)).size, 80);
});

test('many contacts are changed together, by managers only, and deleted only when none has messages', async (t) => {
  const { signIn, ws, search, actions } = await openContacts(t);
  const ids = async (wanted: object) => (await search(wanted)).contacts.map(({ id }) => id);
  // Two contacts without messages, because the test deletes them at its end.
  const contacts = (await ids({ hasNoMessageHistory: true })).slice(0, 2);
  const [written] = await ids({ hasMessageHistory: true });
  const many = { locationId: 103, contacts };

  const max = await signIn('max');
  // The same request that succeeds below, sent with the token of a user who may not make it.
  assert.equal((await ws('POST', `${actions}/contacts/archive`, many, max)).status, 403);
  // Each action is followed by its opposite, so the contacts leave the loop active and not
  // suppressed.
  for (const [path, isKept] of [
    ['archive', { isActive: false }],
    ['unarchive', { isActive: true }],
    ['suppress', { isSuppressed: true }],
    ['unsuppress', { isSuppressed: false }],
  ] as const) {
    assert.equal((await ws('POST', `${actions}/contacts/${path}`, many)).status, 200);
    const changed = (await search()).contacts.filter(({ id }) => contacts.includes(id));
    // Compares only the field that the action sets. The two entries demand that both contacts have
    // changed.
    assert.partialDeepStrictEqual(changed, [isKept, isKept]);
  }

  const created = { locationId: 103, groupName: 'Lost teeth', contacts };
  const group = (await ws('POST', `${actions}/contacts/create-group-add-contacts`, created)).body;
  const inGroup = { groupMembership: [group.id] };
  // The sorting goes by text and not by number, which does no harm as both sides are sorted alike.
  assert.deepEqual((await ids(inGroup)).toSorted(), contacts.toSorted());
  await ws('DELETE', `contacts/remove-from-group/${contacts[0]}/${group.id}`);
  assert.deepEqual(await ids(inGroup), [contacts[1]]);
  // The first contact has already left the group, so this also shows that removing it again is no
  // error.
  await ws('POST', `${actions}/contacts/remove-groups-from-contacts`, { ...many, groups: [group.id] });
  assert.deepEqual(await ids(inGroup), []);

  const withHistory = { locationId: 103, contacts: [...contacts, written] };
  // One contact with messages makes the whole request fail. The count after it is still 80, so the
  // two contacts that could have gone were kept as well.
  assert.equal((await ws('DELETE', `${actions}/contacts`, withHistory)).status, 412);
  assert.equal((await search()).totalCount, 80);
  assert.equal((await ws('DELETE', `${actions}/contacts`, many)).status, 202);
  // The two contacts without messages are gone: 80 - 2 = 78.
  assert.equal((await search()).totalCount, 78);
});

test('a contact with messages is deleted one at a time, by an Admin, and its conversation goes with it', async (t) => {
  const { signIn, ws, actions } = await openContacts(t);
  // Reads dashboard 101, whose queue holds conversations; the 103 in `openContacts` matters only
  // to `search`.
  const queue = async () => (await ws('GET', 'queue?phoneNumberId=101')).body;
  const { items, totalCount } = await queue();
  const path = `${actions}/contact/${items[0].contactId}`;
  // The refused attempt comes first, as the contact no longer exists after the successful one.
  assert.equal((await ws('DELETE', path, undefined, await signIn('max'))).status, 400);
  assert.equal((await ws('DELETE', path)).status, 200);
  const left = await queue();
  assert.equal(left.totalCount, totalCount - 1);
  // The second conversation has moved up to the first place, so the deleted one left no gap.
  assert.equal(left.items[0].contactId, items[1].contactId);
});

test('a saved list of tags keeps what a colleague added and drops what one deleted, in the new order', async (t) => {
  const { ws } = await openContacts(t);
  // The tags as one user's form shows them, before anyone else changes the list.
  const seen = (await ws('GET', 'contacts/tags?phoneId=103')).body;
  const tag = (name: string, sortIndex: number) => ({ tag: name, tagColor: '#056fc7', sortIndex });
  const save = (tags: object[]) => ws('PUT', 'contacts/tag', { locationId: 103, tags });
  await save([...seen, tag('Colleague', 90)]);
  const [deleted, ...rest] = seen;
  await ws('DELETE', `contact/tags/${deleted.id}`);

  // Built from the old list, so it still holds the deleted tag and knows nothing of the
  // colleague's. Reversing it and numbering it anew gives the wanted order.
  const turned = seen.toReversed().map((each: object, sortIndex: number) => ({ ...each, sortIndex }));
  const { body } = await save([...turned, tag('Mine', 80)]);
  const names = (list: { tag: string }[]) => list.map((each) => each.tag);
  // The deleted tag does not come back although it was sent, and "Colleague" stays although it was
  // not. With the index 90 it follows "Mine", which has 80.
  const expected = [...names(rest).toReversed(), 'Mine', 'Colleague'];
  assert.deepEqual(names(body), expected);
  assert.deepEqual(names((await ws('GET', 'lookup/contact-tags?locationId=103')).body), expected);

  // Differs from "Mine" only in case and has no id, so it counts as a new tag with a taken name.
  assert.equal((await save([tag('mine', 1)])).status, 409);
  assert.equal((await save([tag(' ', 1)])).status, 400);
});

test('a custom field that templates use cannot be deleted, and who asks learns of them', async (t) => {
  const { ws } = await openContacts(t);
  const [birth, insurance] = (await ws('GET', 'contacts/custom-fields?phoneId=103')).body;
  // The template names the field by its id in a placeholder, which is what makes the service
  // refuse the deletion.
  const form = new URLSearchParams({ LocationId: '103', Name: 'Born', Response: `Born on $[MF_${birth.id}]?` });
  const template = (await ws('POST', 'presetresponses', form)).body;
  const info = async (id: number) => (await ws('GET', `contact/custom-fields/delete-info/${id}`)).body;
  // Expects some sample contact to have a value for this field, as `isUsedByAnyContact` is true.
  assert.deepEqual(await info(birth.id), {
    id: birth.id,
    canBeDeleted: false,
    isUsedByAnyContact: true,
    templates: [{ id: template.Id, name: 'Born' }],
  });
  assert.equal((await ws('DELETE', `contact/custom-fields/${birth.id}`)).status, 400);
  assert.equal((await info(insurance.id)).canBeDeleted, true);
  // The deletion answers with the remaining fields, so the list need not be fetched again.
  const left = (await ws('DELETE', `contact/custom-fields/${insurance.id}`)).body;
  assert.ok(!left.some(({ id }: { id: number }) => id === insurance.id));
});

test('a group tells its figures, and takes no name that another has', async (t) => {
  const { ws, search, actions } = await openContacts(t);
  const add = (name: string) => ws('POST', `contacts/groups?${new URLSearchParams({ locationId: '103', name })}`);
  const group = (await add('Afternoons')).body;
  // Names that differ only in case count as the same.
  assert.equal((await add('AFTERNOONS')).status, 409);
  const rename = (query: object) =>
    ws('PUT', `contacts/groups?${new URLSearchParams({ id: group.id, name: 'Afternoons', ...query })}`);
  assert.equal((await rename({ name: 'parents' })).status, 409);
  assert.equal((await rename({ notes: 'After school' })).status, 200);
  // Sends no notes. The figures below still expect "After school", so notes left out of a request
  // are kept.
  await rename({});

  const contacts: number[] = [];
  // The first message to a number also yields the contact, whose id is collected for the group.
  for (const phoneNumber of ['907-555-0000', '907-555-0001']) {
    const sent = { locationId: 103, message: 'Are you free?', toPhoneNumber: phoneNumber };
    contacts.push((await ws('POST', 'messages', sent)).body.contactId);
  }
  // A second message to the first number, so that messages and contacts differ in count: three
  // messages went to two contacts.
  await ws('POST', 'messages', { locationId: 103, message: 'Hello?', toPhoneNumber: '907-555-0000' });
  // The leading "../" leads out of "webservices/". The text counts as a response and opts the
  // contact out.
  await ws('POST', '../simulate/text', { from: '907-555-0000', to: '303-555-0144', text: 'STOP' });
  await ws('POST', `${actions}/contacts/add-groups-to-contacts`, { locationId: 103, contacts, groups: [group.id] });
  // Of the two contacts added, the one that opted out counts under `optOuts` and not among the
  // members. One of two contacts has answered, which gives 50; counting by the three messages
  // would give 33.
  assert.partialDeepStrictEqual((await ws('GET', `contacts/groups/${group.id}`)).body, {
    notes: 'After school',
    groupMembers: 1,
    optOuts: 1,
    individualMessagesSent: 3,
    totalResponses: 1,
    responseRate: 50,
  });

  assert.equal((await ws('DELETE', `contacts/groups/${group.id}`)).status, 200);
  assert.equal((await search({ groupMembership: [group.id] })).totalCount, 0);
});
