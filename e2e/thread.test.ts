/*
 * Drives the client in a browser against a service and checks what a reader or writer of a
 * conversation would notice: which requests go out, where messages stay while older ones load, and
 * what becomes of a reply that was not sent. Each test opens its client through openClient, as the
 * user it names. Incoming texts and failures are brought about by posts to the service's /simulate
 * addresses, while requests are counted, held or cut short in the page. Layout settles over
 * several frames, so positions are polled with waitUntil instead of being compared once.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { holdBack, openClient, waitUntil } from './client.ts';

test('a long conversation opens from its address, is answered once, and goes on while older messages load', async (t) => {
  const { page, service } = await openClient(t, 'cleo');
  await page.getByText('Thanks! We have two impressions').click();
  await page.waitForURL('**/app/thread/*');
  const messages = page.getByRole('region', { name: 'Messages' });
  await messages.getByText('Thanks! We have two impressions').first().waitFor();

  /** The older ones: the first is asked for again when the hub is there. */
  const pages: string[] = [];
  let replies = 0;
  // Set before the reload, so that the fresh page is heard from its first request on. Page 0 is
  // left out, which leaves the older pages in the order they are asked for.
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
  // The double click on Send must end in one request and one message, and the simulated answer
  // must be shown once.
  assert.deepEqual([await own.count(), await answer.count(), replies], [1, 1, 1]);

  await messages.hover();
  while (pages.length < 3) {
    await page.mouse.wheel(0, -500);
    await page.waitForTimeout(50);
  }
  // Pages count from 0, so page 3 of 10 messages begins behind the first 30.
  assert.deepEqual(pages, ['?pageNumber=3&pageSize=10', '?pageNumber=4&pageSize=10', '?pageNumber=5&pageSize=10']);

  // This one never comes.
  await page.route('**/webservices/thread/**', () => undefined);
  // The route handler neither answers nor aborts, so the request stays open; the page still
  // reports it, and that fourth entry ends the loop. The text posted next has to appear while the
  // older page is pending.
  while (pages.length < 4) {
    await page.mouse.wheel(0, -500);
    await page.waitForTimeout(50);
  }
  data.text = 'Are you still there?';
  await page.request.post(`${service.address}/simulate/text`, { data });
  await messages.getByText(data.text).waitFor();
});

test('what is read stays in its place while older messages come, and the end is kept while the composer grows', async (t) => {
  const { page } = await openClient(t, 'ada', '/app/thread/1007');
  const box = page.getByRole('textbox', { name: 'Message', exact: true });
  await box.waitFor();
  const messages = page.getByRole('region', { name: 'Messages' });
  const height = () => messages.evaluate((list) => list.scrollHeight);
  // The answer with page 3 waits until letOlderCome is called, so the height and the place below
  // are taken before anything is put in above.
  const letOlderCome = await holdBack(page, /pageNumber=3&/);
  const before = await height();
  // One leap can end a little below the start, where the heights on the way were guessed.
  await waitUntil(async () => {
    await messages.press('Home');
    await page.waitForTimeout(500);
    return (await messages.evaluate((list) => list.scrollTop)) === 0;
  });
  await page.getByRole('progressbar', { name: 'Loading older messages' }).waitFor();
  // A handle stays with this one element. A locator would look up the first message anew and find
  // an older one after the load.
  const first = await messages.locator('vlm-thread-message').first().elementHandle();
  const place = await first.boundingBox();
  letOlderCome();
  // Growth is awaited first, as the comparison of places would hold at once if nothing had come
  // yet. If 600 pixels are put in above, scrollTop has to rise by 600 for the message to stay
  // where it was.
  await waitUntil(async () => (await height()) > before + 500);
  await waitUntil(async () => Math.abs((await first.boundingBox())!.y - place!.y) < 2);

  await messages.hover();
  // Far more than the list is long; the browser stops at the end.
  await page.mouse.wheel(0, 100_000);
  await box.click();
  for (let line = 0; line < 4; line++) await page.keyboard.press('Shift+Enter');
  const last = messages.locator('vlm-thread-message').last();
  await waitUntil(async () => {
    const [end, list] = [await last.boundingBox(), await messages.boundingBox()];
    return Math.abs(end!.y + end!.height - list!.y - list!.height) < 2;
  });
});

test('a key takes its reader the whole way while older messages come', async (t) => {
  const { page } = await openClient(t, 'ada', '/app/thread/1007');
  await page.getByRole('textbox', { name: 'Message', exact: true }).waitFor();
  const messages = page.getByRole('region', { name: 'Messages' });
  // The length is the greatest possible scrollTop. With a scrollHeight of 3000, a clientHeight of
  // 600 and a scrollTop of 0, both figures are 2400.
  const measure = () =>
    messages.evaluate(({ scrollHeight, clientHeight, scrollTop }) => {
      const length = scrollHeight - clientHeight;
      return { length, fromEnd: length - scrollTop };
    });
  const { length } = await measure();
  await messages.press('Home');
  await waitUntil(async () => (await measure()).length > length + 500);
  // Measured from the end, because older messages lengthen the list at its start. If the length
  // was 2400, the reader must get more than 2300 pixels away from the end, however much has come
  // above.
  await waitUntil(async () => (await measure()).fromEnd > length - 100);
});

test('the menu of the last message opens upwards and whole each time', async (t) => {
  const { page } = await openClient(t, 'ada');
  await page.getByText('Yes please! Can I bring my son too?').click();
  const message = page.locator('vlm-thread-message', { hasText: 'Yes please! Can I bring my son too?' });
  const button = message.getByRole('button', { name: 'Message actions' });
  for (let opening = 0; opening < 2; opening++) {
    await button.click();
    const last = message.getByRole('button', { name: 'Cancel' });
    await last.waitFor();
    // The lower edge of the last entry may touch the upper edge of the button but not pass it.
    await waitUntil(async () => {
      const [entry, host] = [await last.boundingBox(), await button.boundingBox()];
      return entry!.y + entry!.height <= host!.y;
    });
    await last.click();
    // Without this wait the second round could find the entry of the menu that is just closing.
    await last.waitFor({ state: 'detached' });
  }
});

test('a reply is neither lost nor doubled by a failure, a lost answer or a reload', async (t) => {
  const { page, service } = await openClient(t, 'cleo');
  await page.getByText('Thanks! We have two impressions').click();
  const box = page.getByRole('textbox', { name: 'Message', exact: true });
  const own = page.locator('vlm-thread-message', { hasText: 'The driver is here.' });
  await box.pressSequentially('The driver is here.');
  // One failure and no more, so the second attempt below reaches the service.
  const data = { path: 'messages/reply', status: 500, times: 1, delay: 0 };
  await page.request.post(`${service.address}/simulate/fault`, { data });
  await page.keyboard.press('Enter');
  await page.getByText('Error Sending Message').waitFor();
  await page.reload();
  await box.getByText('The driver is here.').waitFor();

  // The server has it, but the page is gone before it hears so.
  await page.route('**/messages/reply', (route) => route.fetch().then(() => page.reload()), { times: 1 });
  await box.click();
  await box.press('Enter');
  await own.waitFor();
  // The text has to leave the composer too: a draft that came back after the reload would invite
  // its user to send it twice.
  await box.getByText('The driver is here.').waitFor({ state: 'detached' });
  assert.equal(await own.count(), 1);
});

test('an unsent reply comes back with its file, also after a quick reply that its user gives up', async (t) => {
  const { page } = await openClient(t, 'cleo');
  let replies = 0;
  // A comparison turned into a number adds 1 for a reply and 0 for any other request.
  page.on('request', (request) => (replies += Number(request.url().endsWith('/messages/reply'))));
  const luis = page.getByRole('article').filter({ hasText: 'Luis Prado' });
  const box = page.getByRole('textbox', { name: 'Message', exact: true });
  const file = page.getByRole('button', { name: 'View plan.png' }).first();
  await luis.getByText('Perfect, see you Thursday at 2 then.').click();
  await box.pressSequentially('Here is the plan');
  await page.getByRole('button', { name: 'Attachments' }).click();
  const plan = { name: 'plan.png', mimeType: 'image/png', buffer: Buffer.from('plan') };
  await page.locator('input[type=file]').first().setInputFiles(plan);
  await file.waitFor();
  await page.getByRole('button', { name: 'Back to the queue' }).click();

  await luis.getByRole('button', { name: 'Quick reply' }).click();
  await file.waitFor();
  await box.pressSequentially(', or not');
  await page.getByRole('button', { name: 'Cancel Message' }).press('Enter');
  // The key presses below go to whatever has the focus, so it must be back on the card of Luis
  // first.
  await luis.and(page.locator(':focus')).waitFor();
  // One opens the next quick reply, and the other meets the draft there.
  await page.keyboard.press('Enter');
  // The match is exact, so the words added in the cancelled quick reply must be gone while the
  // earlier draft is kept.
  await box.getByText('Here is the plan', { exact: true }).waitFor();
  await page.keyboard.press('Enter');
  await file.waitFor();
  assert.equal(replies, 0);
});
