/*
 * Follows reviews from the request to the figures, with a staff page and a separate customer page.
 * The campaign yields one link per contact, each link is rated by the customer page, and the staff
 * page then answers both ratings. The steps depend on each other: the platform must be connected
 * before the first rating can go there, and the final figures count what was sent and rated
 * before.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openClient } from './client.ts';

test('a platform is connected, two customers are asked, and both answers get their reply', async (t) => {
  const { page, service } = await openClient(t, 'ada', '/app/reviews/settings');
  // Takes a page or a part of one, so the same helper presses buttons in the dialog and on the
  // customer's page.
  const press = (name: string, within: Pick<typeof page, 'getByRole'> = page) =>
    within.getByRole('button', { name, exact: true }).click();

  await page.getByRole('banner').getByRole('button', { name: 'Harbor Dental North' }).click();
  await page.getByRole('option', { name: 'Harbor Dental Kids' }).click();
  await press('Connected Platforms');
  const window = page.waitForEvent('popup');
  await press('Google');
  await (await window).getByRole('button', { name: 'Allow' }).click();
  await page.getByText('No location selected').waitFor();

  await page.goto(`${service.address}/app/reviews/campaign/new`);
  await page.getByLabel('Campaign Name').fill('Spring');
  await press('Create Campaign');
  await page.getByText('you’re on your way to more 5').waitFor();
  // The last part of the path is the id of the new campaign, needed for its figures at the end.
  const campaignId = new URL(page.url()).pathname.split('/').at(-1);
  const links: string[] = [];
  for (const number of ['303-555-0171', '303-555-0172']) {
    await press('Use this campaign in');
    await press('Message to a Contact');
    const dialog = page.getByRole('dialog');
    await dialog.getByRole('combobox').fill(number);
    await page.keyboard.press('Enter');
    const sending = page.waitForResponse((response) => response.url().endsWith('/webservices/messages'));
    await press('Send', dialog);
    // The link is read from the server's answer to the sending, so no phone has to receive it.
    links.push(((await (await sending).json()) as { message: string }).message);
    await dialog.waitFor({ state: 'hidden' });
  }

  const customer = await page.context().browser()!.newPage();
  const rate = async (link: string, steps: string[], text: string) => {
    await customer.goto(link);
    // The match is exact, as '★★' would otherwise also fit the button with five stars.
    for (const step of steps) await customer.getByText(step, { exact: true }).click();
    await customer.getByRole('textbox').fill(text);
    await press('Send', customer);
    await customer.getByText('Thank you').waitFor();
  };
  await rate(links[0], ['👍 Good', 'Google', '★★★★★'], 'Wonderful');
  await rate(links[1], ['👎 Could be better', '★★'], 'I had to wait');

  await page.goto(`${service.address}/app/reviews`);
  const answer = async (review: string, text: string, send: string) => {
    await page.getByText(review, { exact: true }).click();
    await press('Reply');
    await page.getByRole('textbox', { name: 'Message' }).fill(text);
    // The text outlives the closing of its card.
    await page.getByText(review, { exact: true }).click();
    await page.getByRole('textbox', { name: 'Message' }).waitFor({ state: 'hidden' });
    await page.getByText(review, { exact: true }).click();
    await press(send);
    await page.getByText('Replied as').waitFor();
    // Closes the card again, so that the next round finds a single Reply button and message field.
    await page.getByText(review, { exact: true }).click();
  };
  await answer('Wonderful', 'Thank you!', 'Post to Google');
  await answer('I had to wait', 'We are sorry.', 'Send Message');

  await page.goto(`${service.address}/app/queue`);
  // The second answer went out as a message, so it must also appear in that customer's
  // conversation.
  await page.getByText('303-555-0172').first().click();
  await page.getByText('We are sorry.').first().waitFor();
  await page.goto(`${service.address}/app/reviews/performance?campaignId=${campaignId}`);
  const figure = (name: string) => page.locator('vlm-review-figures div', { hasText: name }).locator('dd').first();
  await figure('Requests Sent').waitFor();
  // Two requests and two reviews, with 5 and 2 stars: (5 + 2) / 2 = 3.5.
  assert.deepEqual(
    await Promise.all(['Requests Sent', 'Reviews Gained', 'Average Score'].map((name) => figure(name).innerText())),
    ['2', '2', '3.5'],
  );
});
