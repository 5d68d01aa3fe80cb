/*
 * Follows one keyword through the HTTP interface: a manager creates it, a contact joins its group
 * by texting it and leaves again with STOP. Group members and the contact's thread are read after
 * the texts to see what each one did.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('whoever texts a keyword joins its group and is answered, until they text STOP with it', async (t) => {
  const { signIn, request } = await openService(t);
  const token = await signIn('max');
  const get = async (path: string) => (await request('GET', `webservices/${path}`, undefined, token)).body;
  const formOf = (fields: Record<string, string>) => {
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    return form;
  };
  // The & and # have a meaning in addresses, so this key also shows that the check route receives
  // it whole when encoded.
  const wanted = formOf({ locationId: '101', keywordValue: 'a&b#', response: 'Welcome!', sendResponse: 'true' });
  // This user may not manage the dashboard, which creating a keyword requires.
  assert.equal((await request('POST', 'webservices/keyword', wanted, await signIn('cleo'))).status, 403);
  const { body: keyword } = await request('POST', 'webservices/keyword', wanted, token);
  const check = (key: string) => get(`keyword/check?locationId=101&keyword=${encodeURIComponent(key)}`);
  // Case does not matter but the whole word does: the first letter alone finds nothing, and the
  // body is then blank.
  assert.deepEqual([(await check('A&B#')).id, await check('a')], [keyword.id, '']);

  const text = (to: string, words: string) =>
    request('POST', 'simulate/text', { from: '202-555-0131', to, text: words });
  const members = async () =>
    ((await get(`lookup/group-contacts?groupId=${keyword.groupId}`)) ?? []).map(
      ({ phoneNumber }: { phoneNumber: string }) => phoneNumber,
    );
  // The text goes to another number, and a keyword works only on its own dashboard.
  await text('202-555-0143', 'a&b#');
  assert.deepEqual(await members(), []);
  await text('202-555-0142', ' A&b# ');
  assert.deepEqual(await members(), ['2025550131']);
  const [{ contactId }] = await get('lookup/contacts?locationId=101&search=2025550131');
  // The newest message comes first, so the answer stands before the text that caused it.
  const [answer, question] = (await get(`thread/${contactId}`)).messages;
  assert.deepEqual([question.message, answer.messageDirection], [' A&b# ', 'S']);
  assert.match(answer.message, /^Welcome!\nYou have been subscribed to the a&b# list\..* STOP a&b#\.$/);

  await text('202-555-0142', 'Stop a&b#');
  assert.deepEqual(await members(), []);
  // STOP with a keyword leaves that one list and does not opt the contact out of all texts.
  assert.equal((await get(`thread/${contactId}`)).contact.optedOutUTC, null);
});
