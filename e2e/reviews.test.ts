import assert from 'node:assert/strict';
import { test } from 'node:test';
import { addressAs, openClient } from './client.ts';

test('a platform is connected in a window of its own, and a bad rating is answered in the contact’s conversation', async (t) => {
  const { page, service } = await openClient(t, 'max', '/app/reviews/settings');
  // The first platform of the list has been taken away, so that there is one to connect.
  await page.getByRole('button', { name: 'Connected Platforms' }).click();
  await page.getByRole('button', { name: 'Delete Google' }).click();
  await page.getByRole('button', { name: 'Delete Platform' }).click();
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Google', exact: true }).click();
  await (await opened).getByRole('button', { name: 'Allow' }).click();
  await page.getByRole('button', { name: 'Select Location' }).click();
  await page.getByRole('dialog').getByText('Harbor Dental South').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Select Location' }).click();
  await page.getByText('480 Quay Street').waitFor();

  const token = new URL(await addressAs('max', service.address)).searchParams.get('access_token');
  const ask = async (path: string, body?: object) => {
    const headers = { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' };
    const request = body ? { method: 'POST', headers, body: JSON.stringify(body) } : { headers };
    return (await fetch(`${service.address}/webservices/${path}`, request)).json();
  };
  const { campaigns } = await ask('reviews/campaigns/101?archivedMode=false');
  const text = { locationId: 101, toPhoneNumber: '202-555-0131', message: `[review:${campaigns[0].id}]` };
  await page.goto((await ask('messages', text)).message);
  await page.getByRole('button', { name: /Could be better/ }).click();
  await page.getByRole('radio').last().check();
  await page.getByRole('textbox').fill('Nobody called me back.');
  await page.getByRole('button', { name: 'Send' }).click();
  await page.getByText('Thank you').waitFor();

  await page.goto(`${service.address}/app/reviews`);
  const card = page.locator('vlm-review-card', { hasText: 'Nobody called me back.' });
  await card.getByRole('button', { name: 'Expand' }).click();
  await card.getByRole('button', { name: 'Reply' }).click();
  await card.getByRole('textbox', { name: 'Message' }).fill('Sorry! We will call you at noon.');
  await card.getByRole('button', { name: 'Send Message' }).click();
  await card.getByText('Replied as: Max Ferrer').waitFor();
  assert.equal(await card.getByText('Needs Reply').count(), 0);
  await card.getByRole('button', { name: 'Actions on the review' }).click();
  await page.getByRole('button', { name: 'View Thread' }).click();
  await page.waitForURL('**/app/thread/*');
  await page.getByText('Sorry! We will call you at noon.').first().waitFor();
});
