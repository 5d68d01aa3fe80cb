import { test } from 'node:test';
import { openClient } from './client.ts';

test('a contact is answered by a response that was just written, and joins the list of a new keyword', async (t) => {
  const { page, service } = await openClient(t, 'max', '/app/settings/autoresponder');
  const receive = (text: string) =>
    fetch(`${service.address}/simulate/text`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ from: '202-555-0131', to: '202-555-0142', text }),
    });

  await page.getByRole('button', { name: 'New Response' }).click();
  await page.getByRole('textbox', { name: 'Name' }).fill('Lunch');
  await page.getByRole('textbox', { name: 'Message', exact: true }).pressSequentially('We are back at two.');
  await page.getByRole('button', { name: 'When should this response send?' }).click();
  await page.getByRole('button', { name: 'When I manually set it' }).click();
  await page.getByRole('button', { name: 'Add Response' }).click();
  await page.getByRole('switch', { name: 'Status of Lunch' }).waitFor();

  await page.getByRole('link', { name: 'Keywords' }).click();
  await page.getByRole('button', { name: 'NEW KEYWORD' }).click();
  await page.getByRole('textbox', { name: 'Keyword' }).fill('FLOSS');
  await page.getByRole('button', { name: 'Add Keyword' }).click();
  await page.getByRole('button', { name: 'FLOSS', exact: true }).waitFor();

  await page.getByRole('button', { name: 'Conversations', exact: true }).click();
  await page.getByText('Yes please! Can I bring my son too?').click();
  const thread = page.getByLabel('Messages', { exact: true });
  await receive('Are you there?');
  await thread.getByText('We are back at two.').waitFor();
  await receive('floss');
  await thread.getByText('You have been subscribed to the FLOSS list.').waitFor();

  await page.goto(`${service.address}/app/settings/keywords`);
  await page.getByRole('button', { name: 'Actions on FLOSS' }).click();
  await page.getByRole('button', { name: 'Manage Subscribers' }).click();
  await page.getByText('202-555-0131').filter({ visible: true }).waitFor();
});
