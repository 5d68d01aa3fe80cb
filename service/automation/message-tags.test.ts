/*
 * Takes one message tag through creation, a refused renaming, reordering and deletion, comparing
 * the dashboard's list of names with the one read at the start.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('a message tag is known by one name on its dashboard, and new ones stand on top', async (t) => {
  const { request, signIn } = await openService(t);
  const token = await signIn('cleo');
  const send = (method: string, path: string, body?: object) => request(method, `webservices/${path}`, body, token);
  const names = async () =>
    (await send('GET', 'lookup/message-tags?locationId=101')).body.map(({ name }: { name: string }) => name);
  const before = await names();

  // Another case and a leading blank do not make a name new.
  const taken = await send('POST', 'tags/CreateTag?locationId=101', { Name: ` ${before[1].toUpperCase()}` });
  assert.deepEqual([taken.status, taken.body.ErrorMessage], [400, 'This tag already exists.']);
  assert.equal((await send('POST', 'tags/CreateTag?locationId=103', { Name: 'Lab' })).status, 403);
  const { Data: id } = (await send('POST', 'tags/CreateTag?locationId=101', { Name: 'Lab' })).body;
  // The new tag has to stand above the others without any of them being moved.
  assert.deepEqual(await names(), ['Lab', ...before]);

  // Renaming to a taken name gives a 409, unlike the 400 with its own message when creating.
  assert.equal((await send('PUT', `tags/UpdateTag?id=${id}`, { Name: before[0] })).status, 409);
  // Only the moved tag is sent; 99 puts it below the others.
  await send('PUT', 'tags/ReorderTags', { changedOrders: [{ id, sortKey: 99 }] });
  assert.deepEqual(await names(), [...before, 'Lab']);
  await send('DELETE', `tags/Delete?Id=${id}`);
  assert.deepEqual(await names(), before);
});
