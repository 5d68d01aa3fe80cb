import assert from 'node:assert/strict';
import { test } from 'node:test';
import { holdBack, openClient, waitUntil } from './client.ts';

test('the keyboard finds what is missing in a form, and goes on after a row that it has deleted', async (t) => {
  const { page } = await openClient(t, 'max', '/app/contacts/tags');
  const focused = page.locator(':focus');
  const press = async (name: string) => {
    await page.getByRole('button', { name, exact: true }).focus();
    await page.keyboard.press('Enter');
  };

  await press('New Contact Tag');
  await press('Save');
  await waitUntil(async () => (await focused.getAttribute('aria-invalid')) === 'true');
  await page.keyboard.type('Aligners');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Aligners', exact: true }).waitFor();

  await press('Delete New patient');
  await press('Delete Tag');
  await waitUntil(async () => (await focused.textContent())?.trim() === 'Recall');
});

test('no key presses what a save covers, nor takes the focus from it', async (t) => {
  const { page } = await openClient(t, 'ada', '/app/integrations/sharp-spring');
  await page.getByLabel('Account ID').fill('7');
  await page.getByLabel('Secret Key').fill('key');
  await page.keyboard.press('Enter');
  // Once it is connected, the page leads on to its first button.
  await page.locator('main button:focus').waitFor();
  await page.getByRole('checkbox').focus();

  const letSave = await holdBack(page, '**/archive-unsubscribed*');
  await page.keyboard.press('Space');
  await page.getByRole('progressbar').waitFor();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  letSave();
  await page.getByRole('progressbar').waitFor({ state: 'detached' });
  assert.equal(await page.getByRole('dialog').count(), 0);
  assert.equal((await page.locator(':focus').textContent())?.trim(), 'NEW AUTOMATION');
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').waitFor();
});

test('a few keys answer a conversation and lead back to the list beside it', async (t) => {
  const { page } = await openClient(t, 'ada', '/app/queue');
  const focused = page.locator(':focus');
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  await page.getByRole('button', { name: 'Combined' }).click();
  await page.getByText('Choose a conversation').waitFor();
  await page.reload();
  await page.getByRole('article').nth(2).waitFor();
  // Only the list scrolls, not the page around it.
  assert.ok(await page.locator('main').evaluate((main) => main.scrollHeight <= main.clientHeight));
  await press('Tab', 'Enter', 'ArrowDown', 'ArrowDown');
  const name = await focused.getAttribute('aria-label');
  await press('Enter');
  await waitUntil(async () => (await focused.getAttribute('aria-label')) === 'Message');
  await page.keyboard.type('See you');
  // The key with which an input method ends a word sends nothing.
  const key = { key: 'Enter', code: 'Enter', windowsVirtualKeyCode: 229 };
  await (await page.context().newCDPSession(page)).send('Input.dispatchKeyEvent', { type: 'rawKeyDown', ...key });
  await page.keyboard.type(' then.');
  await press('Enter');
  await page.locator('vlm-thread-message', { hasText: 'See you then.' }).waitFor();
  await press('Shift+Tab', 'ArrowRight', 'Enter');
  await waitUntil(async () => (await focused.textContent())?.trim() === 'Forward');
  await press('Escape', 'Escape');
  await waitUntil(async () => (await focused.getAttribute('aria-label')) === name);

  // The menu is one stop, and another page begins at its heading.
  await page.getByRole('button', { name: 'Menu', exact: true }).focus();
  await press('Tab', 'Tab', 'Tab', 'Tab', 'Tab', 'ArrowDown', 'Enter');
  await waitUntil(async () => (await focused.textContent())?.trim() === 'All Contacts');
  // From there the page can be scrolled.
  await press('ArrowDown');
  await press('Tab');
  assert.equal((await focused.textContent())?.trim(), 'Import');
  await press('Shift+Tab');
  assert.equal((await focused.textContent())?.trim(), 'All Contacts');

  // After a click no link takes the keys that a page has for itself.
  await page.getByRole('link', { name: 'Groups' }).click();
  await waitUntil(async () => (await focused.and(page.locator('h1')).textContent())?.trim() === 'Groups');
});

test('the keyboard goes on in what it has opened, and is back at its tool or in the text afterwards', async (t) => {
  const { page } = await openClient(t, 'ada', '/app/queue');
  const focused = page.locator(':focus');
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  const arriveAt = (name: string) =>
    waitUntil(
      async () => ((await focused.getAttribute('aria-label')) ?? (await focused.textContent()))?.trim() === name,
    );

  await page.getByRole('button', { name: 'Compose Message' }).focus();
  await press('Enter');
  await arriveAt('Name or number');
  await page.keyboard.type('202-555-0177');
  await press('Enter', 'Tab');
  await arriveAt('Message');
  await press('Tab', 'ArrowRight', 'ArrowRight', 'Enter');
  await arriveAt('Search by title or keyword');
  await press('Escape');
  await arriveAt('Templates');
  await press('Enter');
  await arriveAt('Search by title or keyword');
  await press('Tab', 'Tab', 'ArrowDown', 'Enter');
  await arriveAt('Message');
  assert.match((await focused.textContent()) ?? '', /^Hello! This is/);
  await press('Tab', 'Tab', 'Tab');
  await arriveAt('Send');
});

test('the arrow keys choose in a filter that stands in a bar', async (t) => {
  const { page } = await openClient(t, 'ada', '/app/reviews');
  await page.getByRole('button', { name: 'Time: ALL' }).focus();
  await page.keyboard.press('Enter');
  await waitUntil(async () => (await page.locator(':focus').getAttribute('type')) === 'radio');
  await page.keyboard.press('ArrowDown');
  assert.ok(await page.getByRole('radio', { name: 'Last 7 days' }).isChecked());
});
