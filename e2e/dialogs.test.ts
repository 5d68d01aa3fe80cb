import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openClient } from './client.ts';

test('going back acts on the dialogs of a page first, and loses nothing that was typed', async (t) => {
  // By its address, so that there is nothing of the client behind it.
  const { page } = await openClient(t, 'ada', '/app/contacts/tags');
  const form = page.getByRole('dialog', { name: 'Add a Contact Tag' });
  const question = page.getByRole('dialog', { name: 'Discard Changes?' });
  const type = async () => {
    await page.getByRole('button', { name: 'New Contact Tag' }).click();
    await form.getByLabel('Tag Name').fill('Recall');
  };

  await page.setViewportSize({ width: 390, height: 800 });
  await page.getByRole('button', { name: 'New Contact Tag' }).click();
  await form.waitFor();
  await page.goBack();
  await form.waitFor({ state: 'detached' });
  await type();
  await page.goBack();
  await question.waitFor();
  await page.goBack();
  await question.waitFor({ state: 'detached' });
  assert.equal(await form.getByLabel('Tag Name').inputValue(), 'Recall');
  await page.goBack();
  await question.getByRole('button', { name: 'Discard' }).click();
  await form.waitFor({ state: 'detached' });
  assert.match(page.url(), /contacts\/tags$/);

  await page.setViewportSize({ width: 1440, height: 900 });
  await page.getByTestId('nav-menu-conversations').click();
  await page.waitForURL(/queue$/);
  await page.getByTestId('nav-menu-contacts').click();
  await page.getByTestId('nav-submenu-contact-tags').click();
  await type();
  await page.goBack();
  await question.getByRole('button', { name: 'Keep Editing' }).click();
  await question.waitFor({ state: 'detached' });
  assert.match(page.url(), /contacts\/tags$/);
  await page.goBack();
  await question.getByRole('button', { name: 'Discard' }).click();
  await page.waitForURL(/contacts$/);
  await form.waitFor({ state: 'detached' });
});

test('a deleted contact takes its form and its conversation along, and the notice of it stays', async (t) => {
  const { page } = await openClient(t, 'ada');
  await page.setViewportSize({ width: 390, height: 800 });
  await page.locator('vlm-queue-card', { hasText: 'Luis Prado' }).click();
  await page.waitForURL(/thread/);
  await page.getByRole('button', { name: 'Luis Prado' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await page.getByRole('button', { name: 'Delete Contact' }).click();
  await page.waitForURL(/queue$/);
  await page.getByRole('dialog', { name: 'Luis Prado' }).waitFor({ state: 'detached' });
  await page.getByText('has been permanently deleted').waitFor();
  await page.goBack();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  assert.match(page.url(), /queue$/);
});

test('a file or a field that is put into a text counts as much as what is typed', async (t) => {
  const { page } = await openClient(t, 'ada', '/app/templates');
  const form = page.getByRole('dialog', { name: 'Edit Template' });
  const leave = async () => {
    await form.getByLabel('Template Name').press('Escape');
    await page.getByRole('button', { name: 'Discard', exact: true }).click();
    await form.waitFor({ state: 'detached' });
  };

  await page.getByRole('button', { name: 'Insurance card', exact: true }).click();
  await form.getByRole('button', { name: 'Review request' }).click();
  await page.getByRole('button', { name: 'After a visit' }).click();
  await leave();

  await page.getByRole('button', { name: 'Insurance card', exact: true }).click();
  await form.getByRole('button', { name: 'Attachments' }).click();
  await page.locator('input[type="file"]').first().setInputFiles('vlm-assets/images/favicon.png');
  await page.locator('vlm-attachment-list img').first().waitFor();
  // Closes the panel of the files alone.
  await page.keyboard.press('Escape');
  await leave();
});
