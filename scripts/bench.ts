import type { Browser, Page } from 'playwright-core';
import { launchBrowser, signIn } from '../e2e/client.ts';
import { startService } from '../service/main.ts';
import { measureClick, measureOpening, measureScrolling, measureTyping } from './bench-conversation.ts';
import { measureChart, measureSending } from './bench-features.ts';
import { measureLarge } from './bench-large.ts';
import type { Session } from './bench-start.ts';
import { measurePortal } from './bench-portal.ts';
import { longestFrame, measureSizes, measureStarts, runs, slowdown, slowDown } from './bench-start.ts';
import { build } from './build.ts';

const burst = { count: 5000, seconds: 10 };
const switches = 200;

async function openSession(browser: Browser, address: string): Promise<Session> {
  const page = await browser.newPage();
  await signIn(page, address, 'ada');
  await page.locator('vlm-queue-card').first().waitFor();
  const session = await page.context().storageState({ indexedDB: true });
  await page.context().close();
  return session;
}

/** Scrolls the queue to its end and back, by when it holds all conversations. */
const holdAll = `(async () => {
  const list = document.querySelector('vlm-queue-short-infinite') ?? document.querySelector('.queue-page');
  while (document.querySelector('.vlm-queue__more')) {
    list.scrollTop = list.scrollHeight;
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  list.scrollTop = 0;
  await new Promise((resolve) => setTimeout(resolve, 1000));
})()`;

async function measureBurst(page: Page, view: string): Promise<void> {
  await page.getByTitle(view).click();
  await page.locator('vlm-queue-row').first().waitFor();
  await page.evaluate(holdAll);
  const devTools = await slowDown(page);
  const longest = page.evaluate<number>(longestFrame(burst.seconds));
  await page.request.post(new URL('/simulate/burst', page.url()).href, { data: burst });
  const texts = `${burst.count} texts in ${burst.seconds} s`;
  console.log(`  ${view} queue with all conversations, ${texts}: longest frame ${await longest} ms`);
  await page.getByText(`Text ${burst.count} of ${burst.count}`).first().waitFor();
  await devTools.detach();
}

async function measureSwitches(page: Page): Promise<void> {
  const devTools = await page.context().newCDPSession(page);
  const heapMB = async () => {
    await devTools.send('HeapProfiler.collectGarbage');
    const { usedSize } = await devTools.send('Runtime.getHeapUsage');
    return (usedSize / 1e6).toFixed(1);
  };
  const change = async (times: number) => {
    for (let i = 0; i < times; i++) {
      const loaded = page.waitForResponse(/webservices\/queue\?/);
      await page.locator('vlm-numbers-selector > button').click();
      await page.getByRole('option', { selected: false }).first().click();
      await loaded;
    }
  };
  // Until then the page still gathers what it keeps for good.
  await change(50);
  const before = await heapMB();
  await change(switches);
  console.log(`  ${switches} changes of the dashboard: heap ${await heapMB()} MB, before ${before} MB`);
}

for (const program of ['web', 'desktop', 'admin'] as const) await build(program);
const portal = { port: 0, pages: 'out/admin' };
const service = await startService({ port: 0, pages: 'out/web', portal, log: () => undefined });
const browser = await launchBrowser();
const session = await openSession(browser, service.address);
console.log('\nWhat a start loads:');
await measureSizes(browser, service.address, session);
console.log(`\nProduction build, processor slowed ${slowdown} times, loading times as the median of ${runs}:`);
await measureStarts(browser, service.address, session);
const page = await browser.newPage({ storageState: session });
await page.goto(`${service.address}/app/queue`);
await measureClick(page);
await measureSwitches(page);
for (const view of ['Condensed', 'Combined']) await measureBurst(page, view);
const laboratory = `${service.address}/app/thread/1007`;
await slowDown(page);
await measureOpening(page, `${service.address}/app/thread/1001`, 'a short conversation');
await measureOpening(page, laboratory, 'a conversation of 5,000 messages');
await measureScrolling(page);
await measureTyping(page);
await page.close();
const features = await browser.newPage({ storageState: session });
await slowDown(features);
await measureSending(features, service.address);
await measureChart(features, service.address);
await measureLarge(features, service.address);
await measurePortal(browser, service.portalAddress!);
await browser.close();
await service.close();
