import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openClient } from './client.ts';

test('a long conversation opens from its address, is answered once, and goes on while older messages load', async (t) => {
  const { page, service } = await openClient(t, 'cleo');
  await page.getByText('Thanks! We have two impressions').click();
  await page.waitForURL('**/app/thread/*');
  const messages = page.getByRole('region', { name: 'Messages' });
  await messages.getByText('Thanks! We have two impressions').first().waitFor();

  /** The older ones: the first is asked for again when the hub is there. */
  const pages: string[] = [];
  let replies = 0;
  page.on('request', (request) => {
    const { pathname, search } = new URL(request.url());
    if (pathname.startsWith('/webservices/thread/') && !search.includes('pageNumber=0')) pages.push(search);
    if (pathname.endsWith('/messages/reply')) replies += 1;
  });
  await page.reload();
  await page.getByRole('textbox', { name: 'Message', exact: true }).pressSequentially('The impressions are ready.');
  await page.getByRole('button', { name: 'Send', exact: true }).dblclick();
  const own = messages.locator('vlm-thread-message', { hasText: 'The impressions are ready.' });
  await own.getByRole('img', { name: 'Delivered' }).waitFor();
  const data = { from: '212-555-0150', to: '202-555-0142', text: 'We will fetch them at five.' };
  await page.request.post(`${service.address}/simulate/text`, { data });
  const answer = messages.getByText('We will fetch them at five.');
  await answer.waitFor();
  assert.deepEqual([await own.count(), await answer.count(), replies], [1, 1, 1]);

  await messages.hover();
  while (pages.length < 3) {
    await page.mouse.wheel(0, -500);
    await page.waitForTimeout(50);
  }
  assert.deepEqual(pages, ['?pageNumber=3&pageSize=10', '?pageNumber=4&pageSize=10', '?pageNumber=5&pageSize=10']);

  // This one never comes.
  await page.route('**/webservices/thread/**', () => undefined);
  while (pages.length < 4) {
    await page.mouse.wheel(0, -500);
    await page.waitForTimeout(50);
  }
  data.text = 'Are you still there?';
  await page.request.post(`${service.address}/simulate/text`, { data });
  await messages.getByText(data.text).waitFor();
});
