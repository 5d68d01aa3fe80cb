/*
 * Measures two features under load: sending a campaign's texts with Enter held down, and drawing a
 * year of hourly figures as a chart. Both start the frame watch in the page before they act and
 * await its result afterwards, so the work falls within the watched seconds.
 */
import { setTimeout as delay } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { longestFrame } from './bench-start.ts';

const sendingSeconds = 10;
/** Milliseconds between two repeats of a held key. */
const keyRepeat = 33;
const hour = 3_600_000;
const hoursOfYear = 8760;

/** Texts the sample's campaign as its users do, by holding Enter. */
export async function measureSending(page: Page, address: string): Promise<void> {
  await page.goto(`${address}/app/p2p-campaigns`);
  await page.getByRole('link', { name: 'Spring cleaning', exact: true }).click();
  await page.locator('vlm-p2p-campaign-sending li').first().waitFor();
  // Enter shall belong to no control.
  await page.locator('h2').first().click();
  await page.waitForTimeout(1000);
  let sent = 0;
  page.on('request', (request) => {
    if (request.url().endsWith('/send')) sent += 1;
  });
  // Not awaited here, since the keys have to be pressed while it runs.
  const longest = page.evaluate<number>(longestFrame(sendingSeconds));
  const end = Date.now() + sendingSeconds * 1000;
  // Repeated downs without an up are what a held key sends. They are not awaited, so a slow page
  // does not stretch the pause between them.
  for (; Date.now() < end; await delay(keyRepeat)) void page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  const perSecond = (sent / sendingSeconds).toFixed(1);
  console.log(`  a campaign with Enter held: ${perSecond} texts a second, longest frame ${await longest} ms`);
}

/** Draws a chart of as many points as a report can have. */
export async function measureChart(page: Page, address: string): Promise<void> {
  const start = Date.parse('2026-01-01T00:00:00Z');
  // The remainder spreads the counts over 0 to 40 without chance, so each run draws the same
  // chart: 0, 6, 12 and so on. The slice cuts off milliseconds and the Z.
  const items = Array.from({ length: hoursOfYear }, (_, i) => ({
    ...{ keywordId: 1, keywordName: 'open', contactsCount: 1, inboundMsgCount: (i * 7919) % 41 },
    dateTime: new Date(start + i * hour).toISOString().slice(0, 19),
  }));
  const report = { keywordsInUse: 1, inboundMsgCount: 9, contactsCount: 1, totalCount: hoursOfYear, items };
  await page.route('**/reports/keywords/by-keyword?*', (route) => route.fulfill({ json: report }));
  await page.goto(`${address}/app/reports/keywords`);
  await page.getByRole('button', { name: 'By Keyword' }).click();
  await page.locator('vlm-dropdown-combobox button').first().click();
  const longest = page.evaluate<number>(longestFrame(4));
  await page.locator('.combobox__items .vlm-menu-item').first().click();
  await page.locator('vlm-keyword-series svg').first().waitFor();
  console.log(`  a chart of a year by the hour: longest frame ${await longest} ms`);
}
