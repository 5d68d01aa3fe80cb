import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openClient } from './client.ts';

test('a group is made of selected contacts, opened on a phone, renamed and left by a member', async (t) => {
  const { page } = await openClient(t, 'max', '/app/contacts');
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const dialog = page.getByRole('dialog');

  const boxes = page.getByRole('row').getByRole('checkbox');
  await boxes.nth(1).click();
  await boxes.nth(2).click();
  await press('More actions');
  await press('Create Group');
  await dialog.getByLabel('Name').fill('June offer');
  await page.keyboard.press('Enter');
  await page.locator('vlm-notification', { hasText: 'The group was created' }).waitFor();

  await page.setViewportSize({ width: 390, height: 844 });
  await page.getByRole('link', { name: 'Groups', exact: true }).click();
  await press('June offer');
  await dialog.getByRole('button', { name: 'MEMBERS' }).click();
  const members = dialog.getByRole('button', { name: /^Remove .* from the group$/ });
  await members.nth(1).click();
  await members.nth(1).waitFor({ state: 'detached' });
  assert.equal(await members.count(), 1);

  await dialog.getByRole('button', { name: 'DETAILS' }).click();
  await dialog.getByLabel('Name').fill('July offer');
  await dialog.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('row', { name: 'July offer' }).waitFor();
});
