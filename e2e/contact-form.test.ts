import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openClient } from './client.ts';

test('a contact is made of its number, tagged and named beside its conversation, and deleted', async (t) => {
  const { page } = await openClient(t, 'ada', '/app/contacts');
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const row = page.getByRole('row', { name: '202-555-9876' });

  await press('Add Contact');
  await page.getByLabel('Phone Number').fill('(202) 555-9876');
  await page.keyboard.press('Enter');
  await page.getByLabel('Display Name').waitFor();
  await press('Cancel');
  await row.getByRole('button').click();
  await press('Conversation');
  await page.waitForURL('**/app/thread/*');
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  await press('Contact');
  const form = page.locator('vlm-contact-panel');
  await form.getByLabel('Display Name').fill('Noor Haddad');
  await press('Tags');
  await press('Add Tags');
  await press('VIP');
  await press('Add');
  await press('Save Contact');
  const header = page.locator('vlm-thread-header');
  await header.getByText('Noor Haddad').waitFor();
  await header.getByText('VIP').waitFor();

  await press('Delete');
  await press('Delete Contact');
  await page.waitForURL('**/app/queue');
  await page.goto(new URL('/app/contacts', page.url()).href);
  await page.getByRole('row').nth(5).waitFor();
  assert.equal(await row.count(), 0);
});
