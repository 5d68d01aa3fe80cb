import assert from 'node:assert/strict';
import { test } from 'node:test';
import { addressAs, openClient } from './client.ts';

test('scheduled group messages that are opened and saved untouched stay as they were', async (t) => {
  // Another user than the one whose signature stands below the first of them.
  const { page, service } = await openClient(t, 'ada', '/app/scheduled-group-messages');
  const dialog = page.getByRole('dialog');
  const press = (name: string | RegExp) => dialog.getByRole('button', { name, exact: true }).last().click();
  const token = new URL(await addressAs('ada', service.address)).searchParams.get('access_token');
  const headers = { Authorization: `Bearer ${token}` };

  const readAll = async () => {
    const read = async (path: string) => {
      const response = await fetch(`${service.address}/webservices/group-messages/scheduled${path}`, { headers });
      return (await response.json()) as { GroupMessageBriefs: { Id: number }[] };
    };
    const { GroupMessageBriefs } = await read('?locationId=101&page=1&pageSize=9');
    return Promise.all(GroupMessageBriefs.map(({ Id }) => read(`/${Id}`)));
  };
  const before = await readAll();
  assert.equal(before.length, 3);
  for (const recipients of [230, 205, 3]) {
    // By its recipients, since a message that is saved anew may change its place in the list.
    const row = page.locator('vlm-scheduled-row', { hasText: `to ${recipients} recipients` });
    await row.getByRole('button', { name: 'Edit' }).click();
    await dialog.getByText('I understand that each').waitFor();
    for (const consent of await dialog.getByRole('checkbox').all()) await consent.click();
    await press('Next');
    const hasFields = recipients === 230;
    if (hasFields) {
      await press('Update Fields');
      await dialog.getByText('Skip this field').click();
      await press('Update Field');
    }
    await press('Next');
    await press(/^(Next|Continue Anyway)$/);
    await press('Schedule');
    await press('Close window');
    await dialog.waitFor({ state: 'detached' });
  }
  assert.deepEqual(await readAll(), before);
});
