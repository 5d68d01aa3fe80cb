/*
 * Follows one template from its writing to a sent message. It is created with a merge field, moved
 * into a new folder by dragging, found there after a reload, and at last picked in a conversation.
 * Throughout, its field reads "First Name"; only the sent message carries the contact's own name.
 */
import { test } from 'node:test';
import { openClient } from './client.ts';

test('a template with a field is written, dragged into a new folder, and sent with the name of its contact', async (t) => {
  const { page } = await openClient(t, 'max');
  await page.getByRole('button', { name: 'Settings', exact: true }).click();
  await page.getByRole('button', { name: 'Templates', exact: true }).click();

  await page.getByRole('button', { name: 'NEW TEMPLATE' }).click();
  await page.getByLabel('Template Name').fill('Invoice');
  await page.keyboard.press('Enter');
  // Typed without choosing a field, so Enter in the name must have led the focus into the text.
  await page.keyboard.type('Your invoice is ready, ');
  await page.getByRole('button', { name: 'Merge fields' }).click();
  await page.getByRole('button', { name: 'First Name', exact: true }).click();
  await page.getByRole('button', { name: 'Add Template' }).click();
  await page.locator('vlm-notification', { hasText: 'The Template was added successfully.' }).waitFor();

  await page.getByRole('button', { name: 'Manage Folders' }).click();
  await page.getByRole('button', { name: 'NEW FOLDER' }).click();
  await page.getByLabel('Folder Name').fill('Billing');
  await page.keyboard.press('Enter');
  await page.locator('vlm-notification', { hasText: 'The Template Folder was added successfully.' }).waitFor();
  await page.keyboard.press('Escape');

  const folder = page.getByRole('region', { name: 'Billing' });
  // Searched within the folder, so it matches only once the template has been moved there.
  const template = folder.getByText('Your invoice is ready, First Name');
  const handle = page.getByRole('button', { name: 'Sort Invoice' });
  await folder.waitFor();
  await handle.hover();
  await page.mouse.down();
  // Measured after the button is down, so that the target fits the layout at the start of the
  // drag.
  const { x, y, height } = (await folder.boundingBox())!;
  // The first steps begin the drag, the last ones tell the folder.
  await page.mouse.move(x + 100, y + height / 2, { steps: 10 });
  const isStored = page.waitForResponse('**/presetresponses/reorder');
  await page.mouse.up();
  // The reload below must show the stored order, so it waits until the server has answered.
  await isStored;
  await template.waitFor();
  await page.reload();
  await template.waitFor();

  await page.getByRole('button', { name: 'Conversations', exact: true }).click();
  await page.getByText('Yes please! Can I bring my son too?').click();
  await page.getByRole('button', { name: 'Templates', exact: true }).click();
  await page.getByRole('button', { name: 'Billing', exact: true }).click();
  // Matches the beginning only, as the button's name may go on after the template's name.
  await page.getByRole('button', { name: /^Invoice/ }).click();
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  // The field has been filled in: "First Name" has become "Dana".
  await page.getByLabel('Messages', { exact: true }).getByText('Your invoice is ready, Dana').waitFor();
});
