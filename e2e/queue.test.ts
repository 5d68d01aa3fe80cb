/*
 * Drives the queue page in a real browser while the service's simulate routes play incoming texts
 * and failures. The tests post a text, then wait for what the page makes of it, since the page
 * hears of texts by itself and at its own pace. Steps within a test build on each other:
 * positions, focus and texts noted early are compared after later ones have arrived. Waits for a
 * response, request or socket are set up before the action that causes them, because an event that
 * comes before anyone listens is lost.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { addressAs, holdBack, openClient, waitUntil } from './client.ts';

test('a text from a contact comes to the top of the queue and is resolved, once the server agrees', async (t) => {
  const { page, service } = await openClient(t, 'cleo');
  const play = (what: string, data: object) => page.request.post(`${service.address}/simulate/${what}`, { data });
  // Locators are looked up anew at each use, so first() and nth() name a place in the list and not
  // a fixed conversation.
  const conversations = page.getByRole('article');

  await page.getByRole('button', { name: 'Condensed' }).click();
  await conversations.first().hover();
  const nextPage = page.waitForResponse(/queue\?.*pageNumber=1/);
  await page.mouse.wheel(0, 1500);
  await nextPage;
  await page.getByRole('button', { name: 'Back to top' }).waitFor();
  // Counting starts at zero, so this is the sixteenth visible row, well below the place where a
  // new text would push in.
  const inSight = conversations.filter({ visible: true }).nth(15);
  // It has come to rest by then.
  await inSight.hover();
  const before = (await inSight.boundingBox())!;
  await play('text', { from: '202-555-0177', to: '202-555-0142', text: 'Can I come at four?' });
  // What the user reads stays where it is.
  await page.getByRole('button', { name: 'New message' }).waitFor();
  // Asked again until it holds, as the row may shift for a moment. Only the very same height on
  // the screen passes.
  await waitUntil(async () => (await inSight.boundingBox())!.y === before.y);
  await page.getByRole('button', { name: 'New message' }).click();
  const luis = conversations.filter({ hasText: 'Luis Prado' });
  await conversations.first().filter({ hasText: 'Can I come at four?' }).waitFor();
  // Luis may be listed once only: his text has to move the conversation he has, not add a second
  // one beside it.
  assert.equal(await luis.count(), 1);

  // The failure is arranged and the answer held back before the click. This leaves time to see the
  // button say Resolved before the server has spoken; without the hold, the error could replace
  // that state too quickly to be observed.
  await play('fault', { path: '/resolved', status: 500 });
  const letFail = await holdBack(page, '**/resolved');
  await luis.getByRole('button', { name: 'Unresolved' }).click();
  await luis.getByRole('button', { name: 'Resolved', exact: true }).waitFor();
  // From here the failure reaches the page. Besides showing the message, the button has to return
  // to Unresolved, or the second click below would find nothing to press.
  letFail();
  await page.getByText('The conversation could not be resolved.', { exact: true }).waitFor();
  const isStored = page.waitForResponse('**/resolved');
  await luis.getByRole('button', { name: 'Unresolved' }).click();
  // The reload must not overtake the request, which might otherwise be cancelled before the change
  // is stored.
  await isStored;
  await page.reload();
  await luis.getByRole('button', { name: 'Resolved', exact: true }).hover();
  await page.getByText('Resolved by Cleo').waitFor();
});

test('a click meets the conversation that the pointer was led to, though others have moved up since', async (t) => {
  const { page, service } = await openClient(t, 'cleo');
  const conversations = page.getByRole('article');
  const play = (from: string) => {
    const data = { from, to: '202-555-0142', text: `I am ${from}` };
    return page.request.post(`${service.address}/simulate/text`, { data });
  };
  const sam = page.getByRole('article', { name: 'Sam Bell' });
  // Measured once, before any text arrives. All later moves and the click use this spot, wherever
  // the rows would like to go.
  const { x, y } = (await sam.getByRole('button', { name: 'Unresolved' }).boundingBox())!;
  // Each step shifts the pointer by one pixel, to x + 10, x + 11 and x + 12, so that the page sees
  // a moving mouse which stays on the same button.
  const aim = (step: number) => page.mouse.move(x + 10 + step, y + 10);
  await aim(0);
  await play('808-555-9801');
  await aim(1);
  // This one is listed, and shows its text where it stands.
  await play('303-555-0199');
  await aim(2);
  await conversations.getByText('I am 303-555-0199').waitFor();
  // Pressed with the bare mouse, because click() on a locator would look up where the button is
  // now and so hit it even if the row had moved.
  await page.mouse.down();
  await page.mouse.up();
  await sam.getByRole('button', { name: 'Resolved', exact: true }).waitFor();

  // Nobody waits for a mouse that lies still, also once other buttons have moved below it.
  const isSoon = { timeout: 10_000 };
  await conversations.first().getByText('I am 303-555-0199').waitFor(isSoon);
  await conversations.nth(1).getByText('I am 808-555-9801').waitFor(isSoon);
  await play('808-555-9802');
  await conversations.first().getByText('I am 808-555-9802').waitFor(isSoon);
});

test('the keyboard tags a message of the queue, and stays with its contact when that texts again', async (t) => {
  const { page, service } = await openClient(t, 'cleo');
  const conversation = page.getByRole('article', { name: 'Luis Prado' });
  // Returns once the words are shown in Luis's conversation, so the keys pressed next meet a page
  // that has already taken in the text.
  const text = async (words: string) => {
    const data = { from: '202-555-0177', to: '202-555-0142', text: words };
    await page.request.post(`${service.address}/simulate/text`, { data });
    await conversation.getByText(words).waitFor();
  };
  const button = conversation.getByRole('button', { name: 'Message tags' });
  await conversation.focus();
  // The number of controls before the tags button does not matter: the arrow is pressed until that
  // button has the focus.
  await waitUntil(async () => {
    await page.keyboard.press('ArrowRight');
    return (await button.and(page.locator(':focus')).count()) > 0;
  });
  await page.keyboard.press('Enter');
  await page.getByRole('checkbox').first().waitFor();
  // The text comes while the list of tags is open. Tab and Space must still reach a checkbox
  // afterwards, which fails if the update closes the list or takes the focus.
  await text('Are you there?');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Space');
  const isStored = page.waitForRequest(/tags/i);
  await page.getByRole('button', { name: 'Save' }).press('Enter');
  await isStored;
  await button.and(page.locator(':focus')).waitFor();

  await conversation.focus();
  // Luis has to be on top before the next text, otherwise it would not show that another
  // conversation can displace him while he has the focus.
  await page.getByRole('article').first().and(conversation).waitFor();
  await page.request.post(`${service.address}/simulate/text`, {
    data: { from: '202-555-0131', to: '202-555-0142', text: 'Good morning' },
  });
  await page.getByRole('article').first().getByText('Good morning').waitFor();
  await text('Hello?');
  // All three conditions must hold for one element: it is the first row, it is Luis's, and it has
  // the focus.
  await page.getByRole('article').first().and(conversation).and(page.locator(':focus')).waitFor();
});

test('the way back from a conversation leads to the search result that has opened it', async (t) => {
  const { page } = await openClient(t, 'cleo');
  const openSearch = () => page.getByRole('button', { name: 'Advanced search' }).click();
  await openSearch();
  await page.getByLabel('Keywords').fill('the');
  await page.keyboard.press('Enter');
  const hits = page.getByRole('button', { name: /^From / });
  await hits.first().waitFor();
  const secondPage = page.waitForResponse('**/advanced-search');
  await page.locator('vlm-pagination-edit').getByRole('button', { name: 'Next page' }).click();
  await secondPage;
  // Hits are counted by place, so the loading has to be over before the one at index 20 is read
  // and clicked.
  await page.getByRole('progressbar').waitFor({ state: 'detached' });
  // Kept before the click, since the list gives way to the conversation and the text is needed to
  // recognize the hit on return.
  const opened = await hits.nth(20).innerText();
  await hits.nth(20).click();
  await page.getByRole('button', { name: 'Back to the queue' }).click();
  await page
    .locator(':focus')
    .filter({ hasText: /^From / })
    .waitFor();
  assert.equal(await page.locator(':focus').innerText(), opened);
  assert.equal(await page.getByLabel('Keywords').inputValue(), 'the');

  await page.getByRole('button', { name: 'Clear', exact: true }).click();
  await page.getByRole('button', { name: 'Clear', exact: true }).click();
  await openSearch();
  assert.equal(await page.getByLabel('Keywords').inputValue(), '');
});

test('the queue makes up for the texts of an outage, and waits at its place for a user who opens one', async (t) => {
  const { page, service } = await openClient(t, 'cleo');
  const play = (what: string, data: object) => page.request.post(`${service.address}/simulate/${what}`, { data });
  const conversations = page.getByRole('article');
  // The route handler reads this flag at each request, so an outage begins and ends by setting it,
  // with no route added or removed.
  let isDown = false;
  let cut = async () => {};
  await page.route('**/signalr**', (route) => (isDown ? route.abort() : route.continue()));
  await page.routeWebSocket(/signalr/, (socket) => {
    const server = socket.connectToServer();
    // Replaced for each new socket, so it cuts the latest connection. Until a socket has passed
    // through the route, it does nothing.
    cut = async () => {
      await server.close();
      await socket.close();
    };
  });
  const isConnected = page.waitForEvent('websocket');
  // The routes were added after the page had opened. Loading it again makes it connect through
  // them, which cut() relies on.
  await page.reload();
  await page.getByRole('button', { name: 'Condensed' }).click();
  await conversations.first().waitFor();
  await isConnected;

  // The flag comes before the cut; the other way round, the page could connect again in between
  // and miss no text at all.
  isDown = true;
  await cut();
  for (let i = 1; i <= 40; i++) {
    // Two digits each, so 7 gives 808-555-9807 and 40 gives 808-555-9840: forty senders, and thus
    // forty conversations.
    const from = `808-555-98${String(i).padStart(2, '0')}`;
    await play('text', { from, to: '202-555-0142', text: `Text ${i} of 40` });
  }
  const isBack = page.waitForEvent('websocket');
  isDown = false;
  await isBack;
  await play('text', { from: '202-555-0177', to: '202-555-0142', text: 'One more' });
  // The rows are drawn a few at a time.
  await conversations.filter({ hasText: 'Text 38 of 40' }).waitFor();
  await conversations.first().filter({ hasText: 'One more' }).waitFor();
  // This reads the rows as they are and waits for none, hence the two waits before it. With "One
  // more" at index 0, text 40 stands at 41 - 40 = 1, text 39 at 2 and text 38 at 3.
  const shown = await conversations.allInnerTexts();
  for (const number of [40, 39, 38]) assert.match(shown[41 - number], new RegExp(`Text ${number} of 40`));

  await conversations.first().hover();
  await page.mouse.wheel(0, 900);
  await page.getByRole('button', { name: 'Back to top' }).waitFor();
  const name = await conversations.filter({ hasText: 'Text 20 of 40' }).getAttribute('aria-label');
  const opened = page.getByRole('article', { name: name!, exact: true });
  await opened.hover();
  const before = (await opened.boundingBox())!;
  await opened.click();
  // Whoever opens a conversation can write at once.
  await page.getByRole('textbox', { name: 'Message', exact: true }).and(page.locator(':focus')).waitFor();
  await page.getByRole('button', { name: 'Back to the queue' }).click();
  await opened.and(page.locator(':focus')).waitFor();
  // The row may be off by less than two pixels, as scrolling back need not restore fractions
  // exactly.
  await waitUntil(async () => Math.abs((await opened.boundingBox())!.y - before.y) < 2);
});

test('whoever is removed from a dashboard hears no more of it, and goes on with what is left', async (t) => {
  const { page, service } = await openClient(t, 'cleo');
  const conversations = page.getByRole('article');
  const text = async (to: string, words: string) => {
    await page.request.post(`${service.address}/simulate/text`, { data: { from: '202-555-0131', to, text: words } });
    await conversations.filter({ hasText: words }).waitFor();
  };
  // The removal is requested with Ada's token, taken from her sign-in address, while the page
  // itself stays signed in as Cleo.
  const ada = new URL(await addressAs('ada', service.address)).searchParams.get('access_token');
  const removeFrom = (locationId: number) =>
    page.request.delete(`${service.address}/webservices/users/RemoveUser?locationId=${locationId}&userId=3`, {
      headers: { Authorization: `Bearer ${ada}` },
    });

  await text('202-555-0142', 'To the North');
  await removeFrom(101);
  await page.getByRole('button', { name: 'Harbor Dental South' }).waitFor();
  await conversations.filter({ hasText: 'To the North' }).waitFor({ state: 'detached' });
  // Sent only after the North's text has gone. Its arrival shows that the page now listens to the
  // South without a reload.
  await text('202-555-0143', 'To the South');
  await removeFrom(102);
  // With the last dashboard gone, nothing is left to show and the page falls back to the sign-in.
  await page.getByLabel('Password', { exact: true }).waitFor();
});
