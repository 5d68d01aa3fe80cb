/*
 * Drives the upload, listing and download of list cleanings through the service's own requests,
 * signed in as staff. One request with a good and a bad list is refused as a whole, then the good
 * list is sent twice under one identifier. The history is asked for until the job is done, and the
 * counts and the downloaded rows are compared.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('a list comes back with what the carriers know of each record, and bad ones are refused at once', async (t) => {
  const { signInStaff } = await openService(t, { portal: { port: 0 } });
  const ask = await signInStaff();
  // The name of a list is also its identifier, so sending a name again counts as a repeat. Files
  // and identifiers are paired by their order in the form.
  const upload = (...lists: [name: string, text: string][]) => {
    const form = new FormData();
    for (const [name, text] of lists) {
      form.append('file', new Blob([text]), name);
      form.append('requestUid', name);
    }
    return ask('POST', 'adminportal/listcleanings', form);
  };
  // One record for each outcome: Ada's number is known, Cy's is well formed but unknown, Di's is
  // too short, and Ed's row has no cell for it.
  const sheet = 'Name;Phone 1\r\nAda;(202) 555-0142\r\nCy;9145550113\r\nDi;555-01\r\nEd\r\n';
  const { status, body } = await upload(['Märchen 家.csv', sheet], ['notes.txt', 'Nothing']);
  assert.deepEqual([status, body.message], [400, 'notes.txt: No column of this file holds telephone numbers.']);
  // The answer to the first was lost.
  for (let tries = 2; tries; tries--) await upload(['Märchen 家.csv', sheet]);

  const history = async () => (await ask('GET', 'adminportal/listcleanings?page=0&pageSize=10')).body;
  // One, after three uploads: the refused request left nothing behind, and the last one repeated a
  // name already taken.
  assert.equal((await history()).count, 1);
  let cleaning;
  // The upload is answered before the cleaning is done, so the list is asked for until its status
  // is 2, complete.
  do [cleaning] = (await history()).collection;
  while (cleaning.status !== 2);
  const { totalRecordsNumber, updatedRecordsNumber, notFoundRecordsNumber, invalidRecordsNumber } = cleaning;
  assert.deepEqual(
    [totalRecordsNumber, updatedRecordsNumber, notFoundRecordsNumber, invalidRecordsNumber],
    [4, 1, 1, 2],
  );
  // Ed's short row gets an empty phone cell, so that its outcome still stands under "Result".
  const result = await ask('GET', `adminportal/listcleanings/download/${cleaning.id}?targetFile=output`);
  assert.deepEqual(result.body.trim().split('\r\n'), [
    '"Name","Phone 1","Result","Type","Carrier"',
    '"Ada","202-555-0142","Updated","VoIP","Bandwidth"',
    '"Cy","914-555-0113","Not found","",""',
    '"Di","555-01","Invalid","",""',
    '"Ed","","Invalid","",""',
  ]);
});
