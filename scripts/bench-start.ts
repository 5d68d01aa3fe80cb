import type { Browser, BrowserContextOptions, CDPSession, Page } from 'playwright-core';
import { startService } from '../service/main.ts';
import { scriptSize } from './script-size.ts';

export type Session = BrowserContextOptions['storageState'];

/** How many times slower than this machine the figures are taken. */
export const slowdown = 4;
export const runs = 5;

const megabit = 1e6 / 8;
/** A line as many offices have it. */
const slowLine = { offline: false, latency: 100, downloadThroughput: 10 * megabit, uploadThroughput: 10 * megabit };

export const median = (figures: number[]) => Math.round(figures.sort((a, b) => a - b)[Math.floor(figures.length / 2)]);

export async function slowDown(page: Page): Promise<CDPSession> {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  return devTools;
}

/** The longest time between two frames of the next seconds. */
export const longestFrame = (seconds: number) => `(async () => {
  const start = await new Promise(requestAnimationFrame);
  let longest = 0;
  for (let last = start, now; last - start < ${seconds * 1000}; last = now) {
    now = await new Promise(requestAnimationFrame);
    longest = Math.max(longest, now - last);
  }
  return Math.round(longest);
})()`;

async function takeSlowLine(page: Page): Promise<void> {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Network.enable');
  await devTools.send('Network.emulateNetworkConditions', slowLine);
}

interface Start {
  browser: Browser;
  address: string;
  /** The page counts as loaded when this is on screen. */
  element: string;
  session?: Session;
}

/**
 * Tells how long after the page's start an element is painted. It is looked for in each frame: a look from outside comes
 * up to half a second late, and takes time of its own.
 */
const paintTime = (element: string) => `new Promise((resolve) => {
  const look = () => {
    if (!document.querySelector('${element}')) return requestAnimationFrame(look);
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => resolve(performance.now());
    port2.postMessage(undefined);
  };
  requestAnimationFrame(look);
})`;

/** Opens a page with nothing in the cache: the time until it is on screen. */
async function measureStart(
  { browser, address, element, session }: Start,
  prepare: (page: Page) => Promise<unknown>,
): Promise<number> {
  const times: number[] = [];
  for (let run = 0; run < runs; run++) {
    const page = await browser.newPage({ storageState: session });
    await prepare(page);
    await page.goto(address, { waitUntil: 'commit' });
    times.push(await page.evaluate<number>(paintTime(element)));
    await page.close();
  }
  return median(times);
}

export async function measureStarts(browser: Browser, address: string, session: Session): Promise<void> {
  const signIn = { browser, address: `${address}/app/login`, element: 'vlm-md-input' };
  const queue = { browser, address: `${address}/app/queue`, element: 'vlm-queue-card', session };
  console.log(`  sign-in page: on screen after ${await measureStart(signIn, slowDown)} ms`);
  console.log(`  queue: on screen after ${await measureStart(queue, slowDown)} ms`);
  const time = await measureStart(queue, takeSlowLine);
  console.log(`    ${time} ms at full speed, on a line with ${slowLine.latency} ms of delay and 10 Mbit/s`);
}

/** Tells how much JavaScript each program loads before anybody has signed in, and the client with its queue. */
export async function measureSizes(browser: Browser, address: string, session: Session): Promise<void> {
  const measure = async (name: string, url: string, storageState?: Session) => {
    const page = await browser.newPage({ storageState });
    const size = scriptSize(page);
    await page.goto(url);
    await page.waitForLoadState('networkidle');
    console.log(`  ${name}: ${await size()} kB of compressed JavaScript`);
    await page.close();
  };
  for (const { name, pages, path } of [
    { name: 'browser client', pages: 'out/web', path: '/app/login' },
    { name: 'desktop program', pages: 'out/VelmoraEL', path: '/index-el.html#/app/login' },
    { name: 'staff portal', pages: 'out/admin', path: '/admin/login' },
  ]) {
    const service = await startService({ port: 0, pages, log: () => undefined });
    await measure(name, service.address + path);
    await service.close();
  }
  await measure('queue, with what it loads for later', `${address}/app/queue`, session);
}
