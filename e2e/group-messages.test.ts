import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openClient } from './client.ts';

test('a message goes to a group and a pasted list, as many as its writer was told, and keeps its text meanwhile', async (t) => {
  const { page, service } = await openClient(t, 'ada', '/app/contacts/groups');
  const wizard = page.getByRole('dialog');
  const press = (name: string) => wizard.getByRole('button', { name, exact: true }).click();
  const rows = wizard.locator('vlm-recipient-rows li');

  await page.getByRole('button', { name: 'Compose a message to Parents' }).click();
  await wizard.getByRole('button', { name: 'Parents' }).first().click();
  await rows.first().getByRole('button').click();
  await press('SAVE');

  await press('Upload or paste a list');
  await page.evaluate(`
    const clipboardData = new DataTransfer();
    clipboardData.setData('text/plain', '(907) 555-0001 +1 907.555.0001 907-555-0002');
    document
      .querySelector('vlm-paste-box textarea')
      .dispatchEvent(new ClipboardEvent('paste', { clipboardData, cancelable: true }));
  `);
  await rows.nth(1).waitFor();
  assert.equal(await rows.count(), 2);
  await press('ADD RECIPIENTS');
  const [total] = (await wizard.getByText(/recipients in total/).innerText()).split(' ');

  await wizard.getByRole('checkbox').click();
  await press('Next');
  await wizard.getByRole('textbox', { name: 'Message' }).fill('We are closed on Friday.');
  // A visit to the recipients leaves the text alone.
  await press('Recipients');
  await press('Next');
  await press('Next');
  await press('Next');
  await press('Send');
  await press('Close window');

  await page.goto(`${service.address}/app/groupmessages`);
  const sent = page.locator('vlm-group-message-row', { hasText: 'We are closed on Friday.' });
  await sent.getByText(`${total} Recipients`).waitFor();
});
