import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('a request that names records of another business learns nothing of them', async (t) => {
  const { request, signIn } = await openService(t);
  const as = (token: string) => async (method: string, path: string, body?: object) =>
    (await request(method, path, body, token)).body;
  const token = await signIn('ada');
  const [ada, ivy] = [as(token), as(await signIn('ivy'))];
  const idsOf = async (kind: string): Promise<number[]> =>
    (await ivy('GET', `webservices/lookup/${kind}?locationId=105`)).map(({ id }: { id: number }) => id);
  const [groupIds, tags, tagIds] = [await idsOf('groups'), await idsOf('contact-tags'), await idsOf('message-tags')];

  const [{ messageId }] = (await ada('GET', 'webservices/queue?phoneNumberId=101&pageSize=1')).items;
  const before = await ada('GET', `webservices/messages/${messageId}/tags`);
  await ada('POST', `webservices/messages/${messageId}/tags`, { tagIds });
  assert.deepEqual(await ada('GET', `webservices/messages/${messageId}/tags`), before);

  await ada('POST', 'functions/contacts-export/webservices/contacts/export2', {
    ...{ active: true, archived: true, hasMessageHistory: false, hasNoMessageHistory: false, blocked: false },
    ...{ suppressed: false, optedOut: false, groupMembership: groupIds, tags, orderBy: 'displayName' },
    ...{ IsOrderDesc: false, locationId: 101, exportContactsOptions: [] },
  });
  const { exports } = await ada('GET', 'webservices/contacts/export/history?phoneId=101');
  assert.deepEqual([exports[0].groupFilters, exports[0].tagFilters], ['', '']);

  const campaign = {
    name: 'Spring',
    locationId: 101,
    message: 'Hello',
    toEligibleContacts: true,
    groupIds,
    blobIds: [],
  };
  const id = await ada('POST', 'webservices/p2p-campaigns', campaign);
  assert.equal((await ada('GET', `webservices/p2p-campaigns/${id}`)).recipientsStr, 'All active, eligible contacts');
});
