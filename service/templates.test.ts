import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from './testing.ts';

test('templates and their folders come in the order that a manager gave them', async (t) => {
  const { signIn, request } = await openService(t);
  const token = await signIn('max');
  const lookup = async (path: string) =>
    (await request('GET', `webservices/lookup/${path}?locationId=101`, undefined, token)).body;
  const change = (path: string, body?: object) => request('PUT', `webservices/${path}`, body, token);

  const [first, second] = await lookup('template-folders');
  const order = [second, first].map(({ id }, sortInd) => ({ id, sortInd }));
  await change('template-folders/reorder', { reorder: order });
  const folders = await lookup('template-folders');
  assert.deepEqual(
    folders.map(({ id }: { id: number }) => id),
    [second.id, first.id],
  );

  const inFirst = async () =>
    (await lookup('preset-responses'))
      .filter(({ TemplateFolderId }: { TemplateFolderId: number }) => TemplateFolderId === first.id)
      .map(({ Id }: { Id: number }) => Id);
  const reversed = (await inFirst()).toReversed();
  assert.ok(reversed.length > 1);
  await change('presetresponses/reorder', {
    changedOrders: reversed.map((id: number, sortKey: number) => ({ id, sortKey })),
  });
  assert.deepEqual(await inFirst(), reversed);
});
