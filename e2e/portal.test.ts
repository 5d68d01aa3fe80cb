import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setTimeout as delay } from 'node:timers/promises';
import { openClient, waitUntil } from './client.ts';

test('texts to another dashboard are counted until its queue is shown, and a phone has the same pages', async (t) => {
  const { page, service } = await openClient(t, 'ada');

  const dashboards = page.getByRole('banner').getByRole('button', { name: 'Harbor Dental' });
  await dashboards.filter({ hasText: 'Harbor Dental North' }).waitFor();
  const waiting = dashboards.filter({ hasText: 'New messages are waiting.' });
  const send = (to: string) =>
    page.request.post(`${service.address}/simulate/text`, { data: { from: '202-555-0131', to, text: 'Hello' } });
  // The queue on the screen shows its own texts.
  await send('202-555-0142');
  await send('202-555-0143');
  await send('202-555-0143');
  await waiting.waitFor();

  await dashboards.focus();
  await page.keyboard.press('Enter');
  await page.getByRole('option', { name: 'Harbor Dental South 202-555-0143 2' }).waitFor();
  // Tab leads from row to row, so the stars lie beside it.
  for (const key of ['Tab', 'Tab', 'ArrowLeft', 'Enter']) await page.keyboard.press(key);
  await page.getByRole('button', { name: 'Remove Harbor Dental Kids from favorites' }).waitFor();
  await page.keyboard.type('south');
  const told = page.waitForResponse('**/seen');
  await page.keyboard.press('Enter');
  await dashboards.filter({ hasText: 'Harbor Dental South' }).waitFor();
  await told;
  assert.equal(await waiting.count(), 0);
  const counts = page.waitForResponse('**/unread-counts');
  await page.reload();
  assert.deepEqual(await (await counts).json(), { 101: 0, 102: 0, 103: 0 });

  await page.setViewportSize({ width: 390, height: 800 });
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await page.getByRole('button', { name: 'Contacts', exact: true }).click();
  await page.getByRole('button', { name: 'Groups', exact: true }).click();
  await page.waitForURL('**/app/contacts/groups');
  await dashboards.click();
  await page.getByRole('option', { name: 'Harbor Dental North' }).click();
  await dashboards.filter({ hasText: 'Harbor Dental North' }).waitFor();
});

test('a text is counted while its dashboard shows something else, and nothing is loaded anew for it', async (t) => {
  const { page, service } = await openClient(t, 'ada');
  const waiting = page.getByRole('banner').getByText('New messages are waiting.');
  const data = { from: '202-555-0131', to: '202-555-0142', text: 'Hello' };
  const pages = ['contacts', 'contacts/tags', 'settings/keywords', 'payments', 'payments-settings', 'profile', 'users'];
  let heard = 0;
  const requests: string[] = [];
  page.on('websocket', (hub) => hub.on('framereceived', ({ payload }) => (heard += +payload.includes('newMessage'))));
  page.on('request', (request) => requests.push(request.url()));
  /** Sends a text, and waits until the page has done all that it does then or had put off before. */
  const send = async () => {
    const before = heard;
    await waitUntil(async () => {
      // Before the hub is there, the page hears of none.
      await page.request.post(`${service.address}/simulate/text`, { data });
      return heard > before;
    });
    await waitUntil(async () => {
      const known = requests.length;
      await delay(300);
      await page.evaluate('new Promise((done) => requestIdleCallback(done))');
      return requests.length === known;
    });
  };
  const requestsOfText = async () => {
    const known = requests.length;
    await send();
    return requests.slice(known);
  };
  for (const path of pages) {
    await page.goto(`${service.address}/app/${path}`);
    // What comes while the page still loads may not be counted.
    await waitUntil(async () => {
      await send();
      return (await waiting.count()) > 0;
    });
    // What a busy machine has put off for longer comes with the first of these texts.
    for (let tries = 0; tries < 3 && (await requestsOfText()).length; tries++);
    assert.deepEqual(await requestsOfText(), [], path);
  }
});
