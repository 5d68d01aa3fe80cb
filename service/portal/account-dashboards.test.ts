/*
 * Runs two stories against a freshly opened service with its staff portal on. In each one a staff
 * request changes a dashboard, and ordinary client requests then check that the change reaches the
 * account's users. The first story adds and edits a dashboard; the second hides group texts from
 * the queue and needs a real group message to go out first. Steps within a story build on each
 * other, so their order matters.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('a dashboard that staff add is there for its administrators, and what they change of it shows', async (t) => {
  const { request, signIn, signInStaff } = await openService(t, { portal: { port: 0 } });
  const [ada, cleo, ask] = [await signIn('ada'), await signIn('cleo'), await signInStaff()];
  const dashboards = 'adminportal/accountdashboards/1';
  const wanted = { phoneNumber: '(202) 555-0177', phoneNumberTypeId: 1, p2PEnabled: true, stopMessage: 'Stop2End' };
  // Looks the dashboard up in the user's own permissions, so undefined means that this user has no
  // access to it.
  const seenBy = async (token: string, id: number) => {
    const { body } = await request('GET', 'webservices/user/permissions', undefined, token);
    return body.phoneNumbers.find((each: { id: number }) => each.id === id);
  };

  // Each wrong field is spread last and so replaces the good one. The first number already belongs
  // to another dashboard, the second lacks ten digits, and the blank name is empty once trimmed.
  for (const wrong of [{ phoneNumber: '202-555-0142' }, { phoneNumber: '12' }, { dashboard: ' ' }]) {
    const { status } = await ask('POST', dashboards, { dashboard: 'West', ...wanted, ...wrong });
    assert.equal(status, 400, JSON.stringify(wrong));
  }
  const { id } = (await ask('POST', dashboards, { dashboard: 'West', ...wanted })).body;
  // The number typed as (202) 555-0177 comes back as bare digits, and p2PEnabled shows up here as
  // isHighVolume.
  const usual = { description: 'West', phoneNumber: '2025550177', isHostingCompleted: true, isHighVolume: true };
  assert.partialDeepStrictEqual(await seenBy(ada, id), usual);
  assert.equal(await seenBy(cleo, id), undefined);

  const changes = { description: 'Far West', phoneNumberStatusId: 7, stopMessage: 'Remove2End' };
  const rest = { resolveConversationByApiMessage: true, authViaMerchantId: 'm1' };
  // The unchanged phone number is sent again and must pass, because a dashboard doesn't count as
  // the other owner of its own number.
  await ask('PUT', `${dashboards}/${id}`, { ...wanted, ...changes, ...rest });
  const expected = { description: 'Far West', phoneNumberStatusId: 7, isHostingCompleted: false };
  assert.partialDeepStrictEqual(await seenBy(ada, id), expected);
  const { body: footer } = await request('GET', `webservices/lookup/stop-message?locationId=${id}`, undefined, ada);
  assert.equal(footer, 'Remove2End');
  assert.partialDeepStrictEqual((await ask('GET', `${dashboards}/${id}`)).body, { ...changes, ...rest });
  // The dashboard exists, but not under account 2, so the pair of ids is refused.
  assert.equal((await ask('GET', `adminportal/accountdashboards/2/${id}`)).status, 404);
});

test('where staff hide group messages, only an answer brings a conversation into the queue', async (t) => {
  const { request, signIn, signInStaff } = await openService(t, { portal: { port: 0 } });
  const [ada, ask] = [await signIn('ada'), await signInStaff()];
  const client = async (method: string, path: string, body?: object) =>
    (await request(method, `webservices/${path}`, body, ada)).body;
  const kids = 'adminportal/accountdashboards/1/103';
  // Reading and writing name two fields differently. They are taken out here and sent back as
  // phoneNumberTypeId and p2PEnabled, with the rest returned as it was read.
  const { phoneNumberType, isP2pEnabled, ...details } = (await ask('GET', kids)).body;
  const settings = { phoneNumberTypeId: phoneNumberType, p2PEnabled: isP2pEnabled, groupMessagesInQueue: false };
  assert.equal((await ask('PUT', kids, { ...details, ...settings })).status, 200);

  const phoneNumber = '9075550001';
  await client('POST', 'group-messages', {
    LocationId: 103,
    Message: 'Zebra',
    GroupIds: [],
    GroupMessageItems: [{ PhoneNumber: phoneNumber }],
    ExcludedPhoneNumbers: [],
    GroupMessageMergeFields: [],
    ToEligibleContacts: false,
    IsRecurring: false,
  });
  const isSent = async () => {
    const { GroupMessageBriefs } = await client('GET', 'group-messages?locationId=103');
    return (await client('GET', `group-messages/${GroupMessageBriefs[0].Id}`)).CompletedDate;
  };
  // The queue is checked after the sending has completed. Otherwise an empty queue could just mean
  // that the text had not gone out yet.
  while (!(await isSent())) await new Promise((resolve) => setTimeout(resolve, 50));
  const rows = async () => (await client('GET', `queue?phoneNumberId=103&search=${phoneNumber}`)).items;
  // An empty result has null for its items, not an empty list.
  assert.equal(await rows(), null);
  await request('POST', 'simulate/text', { from: phoneNumber, to: '303-555-0144', text: 'Yes' });
  assert.deepEqual(
    (await rows()).map(({ message }: { message: string }) => message),
    ['Yes'],
  );
});
