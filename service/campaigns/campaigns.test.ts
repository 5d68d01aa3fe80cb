/*
 * Tests campaigns over HTTP, from uploaded list to counted answers. Each test calls openCampaigns
 * for a service of its own, with two users signed in and short functions for uploading, creating,
 * listing and sending. Creation has to come before the clock is moved, because a campaign counts
 * its set-up time and its schedule from real timestamps. Only Date is mocked, so real timers keep
 * running.
 */
import assert from 'node:assert/strict';
import type { TestContext } from 'node:test';
import { test } from 'node:test';
import type { ThreadDataDto } from '../../client/business/messages/thread-dto.ts';
import type { P2pCampaignRecipient, P2pCampaignUploadKind } from '../../client/campaigns/campaign-records.ts';
import { openService } from '../testing.ts';

const locationId = 101;
const minute = 60_000;

async function openCampaigns(t: TestContext) {
  const { address, signIn, request } = await openService(t);
  const tokens = { ada: await signIn('ada'), max: await signIn('max') };
  const ws = (method: string, path: string, body?: object) => request(method, `webservices/${path}`, body, tokens.ada);
  // Posts the file, then asks for the state of the upload every 20 ms until it is no longer
  // 'running', and answers that last state with its blobId or error.
  const upload = async (kind: P2pCampaignUploadKind, text: string) => {
    const form = new FormData();
    form.append('locationId', String(locationId));
    form.append('kind', kind);
    form.append('file', new Blob([text]), 'list.csv');
    const { body } = await request('POST', 'functions/upload-campaign/campaign-upload', form, tokens.ada);
    // The service answers a full address, while request takes a path, so the address and its slash
    // are cut off.
    const path = body.statusQueryGetUri.slice(address.length + 1);
    // An upload can be followed only by the user who made it; to the other one it does not exist.
    assert.equal((await request('GET', path, undefined, tokens.max)).status, 404);
    for (;;) {
      const { body: status } = await request('GET', path, undefined, tokens.ada);
      if (status.status !== 'running') return status;
      await new Promise((resolve) => setTimeout(resolve, 20));
    }
  };
  // Whatever is in wanted replaces these defaults, since it is spread last.
  const create = (wanted: object) =>
    ws('POST', 'p2p-campaigns', {
      name: 'Spring',
      locationId,
      toEligibleContacts: false,
      groupIds: [],
      blobIds: [],
      message: 'Hello',
      ...wanted,
    });
  // Lists only those still waiting for their text, so ids must be read before sending.
  const recipients = async (id: number): Promise<P2pCampaignRecipient[]> =>
    (await ws('GET', `p2p-campaigns/${id}/recipients?page=0&pageSize=300`)).body.recipients;
  // The id in the path is the recipient's, not the campaign's.
  const send = (user: 'ada' | 'max', { id }: P2pCampaignRecipient) =>
    request('POST', `functions/p2p-send/campaign-recipients/${id}/send`, undefined, tokens[user]);
  return { ws, request, upload, create, recipients, send };
}

test('lists give their numbers, names and columns, and say what they lack', async (t) => {
  const { upload } = await openCampaigns(t);
  // The two numbers are written differently and the second row lacks a last name; both rows must
  // still count.
  const sheet = 'Phone,First Name,Last Name,City\n907-555-0001,Noa,Lind,Rome\n(907) 555 0002,Bo,,Oslo\n';
  const figures = async (kind: P2pCampaignUploadKind, text = sheet) => {
    const { status, contactCount, mergeFields, error } = await upload(kind, text);
    return [status, contactCount, mergeFields?.map(({ fieldName }: { fieldName: string }) => fieldName), error];
  };
  assert.deepEqual(await figures('phones'), ['success', 2, undefined, undefined]);
  assert.deepEqual(await figures('names'), ['success', 2, undefined, undefined]);
  // Only a merge list reports its columns, and the one with the numbers is not among them.
  assert.deepEqual(await figures('merge'), ['success', 2, ['First Name', 'Last Name', 'City'], undefined]);
  assert.deepEqual(await figures('phones', 'nobody'), ['error', 0, undefined, 'This file holds no telephone numbers.']);
});

test('whoever sends, each number gets one text, as its campaign was confirmed', async (t) => {
  const { ws, request, upload, create, recipients, send } = await openCampaigns(t);
  // This number opts out before the campaign exists, so it must be missing from the recipients
  // although the list below names it.
  await request('POST', 'simulate/text', { from: '907-555-0003', to: '202-555-0142', text: 'STOP' });
  const list = await upload('merge', 'Phone,City\n9075550001,Rome\n9075550002,Oslo\n9075550003,Bonn\n');
  // Has no header row, and repeats one number of the first list to show that it is kept once.
  const names = await upload('names', 'Noa Lind,9075550001\nBo Berg,9075550004\n');
  const signature = (await ws('GET', 'lookup/signatures')).body[0];
  const wanted = { blobIds: [list.blobId, names.blobId], message: 'Hi [City]', signatureId: signature.id };
  const uniqueIdentifier = crypto.randomUUID();
  const { body: id } = await create({ ...wanted, uniqueIdentifier });
  // The same request with the same identifier answers the first campaign's id; with another
  // message it is a conflict.
  assert.equal((await create({ ...wanted, uniqueIdentifier })).body, id);
  assert.equal((await create({ ...wanted, uniqueIdentifier, message: 'Bye' })).status, 409);
  const found = await recipients(id);
  // Three rows and two rows make three recipients: one number has opted out and one is a
  // duplicate.
  assert.deepEqual(
    found.map(({ recipientPhone }) => recipientPhone),
    ['9075550001', '9075550002', '9075550004'],
  );
  assert.equal(found[2].recipientName, 'Bo Berg');
  // Refused because the campaign is still being set up, which takes 12 seconds.
  assert.equal((await send('max', found[0])).status, 409);

  // A minute is well past the set-up time, without waiting for it.
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() + minute });
  // Six requests for three recipients, from two users at once: the second request for a recipient
  // must send nothing.
  await Promise.all(found.flatMap((each) => [send('max', each), send('ada', each)]));
  const { totalSent, totalProcessed, totalRecipients } = (await ws('GET', `p2p-campaigns/${id}`)).body;
  assert.deepEqual([totalSent, totalProcessed, totalRecipients], [3, 3, 3]);
  const [known] = (await ws('GET', `lookup/contacts?locationId=${locationId}&search=9075550001`)).body;
  const { messages } = (await ws('GET', `thread/${known.contactId}`)).body as ThreadDataDto;
  // A single text proves that the duplicate was dropped. Its city comes from the first list, and
  // its signature is ada's, whichever user's request sent it.
  assert.deepEqual(
    messages.map(({ message }) => message),
    [`Hi Rome ${signature.signature}`],
  );

  // One recipient opts out and one answers. The opt-out must not show among the responses or the
  // sentiments.
  await request('POST', 'simulate/text', { from: '907-555-0001', to: '202-555-0142', text: 'Stop' });
  await request('POST', 'simulate/text', { from: '907-555-0002', to: '202-555-0142', text: 'Yes, please' });
  const { totalOptOuts, totalResponseAndNotClick, sentimentTotals } = (await ws('GET', `p2p-campaigns/${id}`)).body;
  assert.deepEqual([totalOptOuts, totalResponseAndNotClick, sentimentTotals], [1, 1, 1]);
});

test('nobody is texted before the time that a campaign is scheduled for', async (t) => {
  const { upload, create, recipients, send } = await openCampaigns(t);
  const { blobId } = await upload('phones', '9075550001');
  const start = Date.now();
  const { body: id } = await create({ blobIds: [blobId], scheduledFor: new Date(start + 3 * minute).toISOString() });
  const [recipient] = await recipients(id);
  // Two minutes are past the set-up but before the schedule at three, so only the schedule can
  // cause this 409. At four minutes the same request succeeds.
  t.mock.timers.enable({ apis: ['Date'], now: start + 2 * minute });
  assert.equal((await send('ada', recipient)).status, 409);
  t.mock.timers.setTime(start + 4 * minute);
  assert.equal((await send('ada', recipient)).status, 200);
});

test('a list in VoteBuilder gets a campaign with the names of its voters', async (t) => {
  const { ws, recipients } = await openCampaigns(t);
  const root = 'integrations/ngpvan';
  assert.equal((await ws('GET', root)).status, 204);
  assert.equal((await ws('POST', root, { applicationName: 'harbor', applicationKey: '' })).status, 400);
  // From here on the lists can be read; before it, the same path answered 204.
  await ws('POST', root, { applicationName: 'harbor', applicationKey: 'key' });
  const query = new URLSearchParams({ sortBy: 'listCount', desc: 'false', searchQuery: 'volunteers' });
  const { lists, listCount } = (await ws('GET', `${root}?${query}`)).body;
  assert.deepEqual([lists.length, listCount, lists[0].listCount], [1, 1, 18]);

  const campaign = { campaignName: 'Vote', phoneNumberId: locationId, message: 'Hi [FirstName]', attachments: [] };
  const wanted = { ...campaign, listId: lists[0].savedListId, uniqueIdentifier: 'vote' };
  const { body: id } = await ws('POST', `${root}/campaign`, wanted);
  assert.equal((await ws('POST', `${root}/campaign`, wanted)).body, id);
  const found = await recipients(id);
  // As many recipients as the list's own count said, so none was lost or merged.
  assert.equal(found.length, 18);
  assert.ok(found.every(({ recipientName }) => recipientName.includes(' ')));
  await ws('DELETE', root);
  // Leaves out the identifier, so this is no repeat of the campaign above, and fails because the
  // connection was deleted.
  assert.equal((await ws('POST', `${root}/campaign`, { ...campaign, listId: lists[0].savedListId })).status, 404);
});
