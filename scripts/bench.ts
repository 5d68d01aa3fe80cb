import { gzipSync } from 'node:zlib';
import type { Browser, BrowserContextOptions, CDPSession, Page } from 'playwright-core';
import { launchBrowser, signIn } from '../e2e/client.ts';
import { startService } from '../service/main.ts';
import { measureOpening, measureScrolling, measureTyping } from './bench-conversation.ts';
import { build } from './build.ts';

/** How many times slower than this machine the figures are taken. */
const slowdown = 4;
const runs = 5;
const burst = { count: 5000, seconds: 10 };
const switches = 200;

type Session = BrowserContextOptions['storageState'];

interface Figures {
  scriptKB: number;
  milliseconds: number;
}

async function slowDown(page: Page): Promise<CDPSession> {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  return devTools;
}

/** Opens a page with nothing in the cache: its compressed scripts, and the time until the element is on screen. */
async function loadOnce(browser: Browser, address: string, element: string, storageState?: Session): Promise<Figures> {
  const context = await browser.newContext({ storageState });
  const page = await context.newPage();
  await slowDown(page);
  const scripts: Promise<number>[] = [];
  page.on('response', (response) => {
    if (response.request().resourceType() !== 'script') return;
    scripts.push(response.body().then((body) => gzipSync(body).length));
  });
  const start = performance.now();
  await page.goto(address);
  await page.locator(element).first().waitFor();
  const milliseconds = Math.round(performance.now() - start);
  await page.waitForLoadState('networkidle');
  const bytes = (await Promise.all(scripts)).reduce((sum, size) => sum + size, 0);
  await context.close();
  return { scriptKB: Math.round(bytes / 1000), milliseconds };
}

async function measureLoad(name: string, ...load: Parameters<typeof loadOnce>): Promise<void> {
  const figures: Figures[] = [];
  for (let run = 0; run < runs; run++) figures.push(await loadOnce(...load));
  const median = figures.sort((a, b) => a.milliseconds - b.milliseconds)[Math.floor(runs / 2)];
  const { scriptKB, milliseconds } = median;
  console.log(`  ${name}  ${scriptKB} kB of compressed JavaScript, on screen after ${milliseconds} ms`);
}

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

/** The longest time between two frames of the next seconds. */
const longestFrame = `(async () => {
  const start = await new Promise(requestAnimationFrame);
  let longest = 0;
  for (let last = start, now; last - start < ${burst.seconds * 1000}; last = now) {
    now = await new Promise(requestAnimationFrame);
    longest = Math.max(longest, now - last);
  }
  return Math.round(longest);
})()`;

async function measureBurst(page: Page, view: string): Promise<void> {
  await page.getByTitle(view).click();
  await page.locator('vlm-queue-row').first().waitFor();
  await page.evaluate(holdAll);
  const devTools = await slowDown(page);
  const longest = page.evaluate(longestFrame);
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

await build('web');
const service = await startService({ port: 0, pages: 'out/web', log: () => undefined });
const browser = await launchBrowser();
console.log(`\nProduction build, processor slowed ${slowdown} times, loading times as the median of ${runs}:`);
await measureLoad('sign-in page', browser, `${service.address}/app/login`, 'vlm-md-input');
const session = await openSession(browser, service.address);
await measureLoad('queue', browser, `${service.address}/app/queue`, 'vlm-queue-card', session);
const page = await (await browser.newContext({ storageState: session })).newPage();
await page.goto(`${service.address}/app/queue`);
await measureSwitches(page);
for (const view of ['Condensed', 'Combined']) await measureBurst(page, view);
const laboratory = `${service.address}/app/thread/1007`;
await slowDown(page);
await measureOpening(page, `${service.address}/app/thread/1001`, 'a short conversation');
await measureOpening(page, laboratory, 'a conversation of 5,000 messages');
await measureScrolling(page);
await measureTyping(page);
await browser.close();
await service.close();
