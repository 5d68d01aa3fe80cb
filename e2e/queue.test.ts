import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openClient } from './client.ts';

test('a text from a contact comes to the top of the queue and is resolved, once the server agrees', async (t) => {
  const { page, service } = await openClient(t, 'cleo');
  const play = (what: string, data: object) => page.request.post(`${service.address}/simulate/${what}`, { data });
  const conversations = page.getByRole('article');

  await page.getByRole('button', { name: 'Condensed' }).click();
  await conversations.first().hover();
  const nextPage = page.waitForResponse(/queue\?.*pageNumber=1/);
  await page.mouse.wheel(0, 1500);
  await nextPage;
  await page.getByRole('button', { name: 'Back to top' }).waitFor();
  const inSight = conversations.filter({ visible: true }).nth(15);
  const before = await inSight.boundingBox();
  await play('text', { from: '202-555-0177', to: '202-555-0142', text: 'Can I come at four?' });
  // What the user reads stays where it is.
  await page.getByRole('button', { name: 'New message' }).waitFor();
  assert.deepEqual(await inSight.boundingBox(), before);
  await page.getByRole('button', { name: 'New message' }).click();
  const luis = conversations.filter({ hasText: 'Luis Prado' });
  await conversations.first().filter({ hasText: 'Can I come at four?' }).waitFor();
  assert.equal(await luis.count(), 1);

  await play('fault', { path: '/resolved', status: 500, delay: 300 });
  await luis.getByRole('button', { name: 'Unresolved' }).click();
  await luis.getByRole('button', { name: 'Resolved', exact: true }).waitFor();
  await page.getByText('The conversation could not be resolved.', { exact: true }).waitFor();
  const isStored = page.waitForResponse('**/resolved');
  await luis.getByRole('button', { name: 'Unresolved' }).click();
  await isStored;
  await page.reload();
  await luis.getByRole('button', { name: 'Resolved', exact: true }).hover();
  await page.getByText('Resolved by Cleo').waitFor();
});
