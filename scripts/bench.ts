import { gzipSync } from 'node:zlib';
import type { Browser } from 'playwright-core';
import { chromium } from 'playwright-core';
import { startService } from '../service/main.ts';
import { build } from './build.ts';
import { findBrowser } from './tools.ts';

/** How many times slower than this machine the figures are taken. */
const slowdown = 4;

interface Figures {
  scriptKB: number;
  milliseconds: number;
}

/** Opens a page as a new visitor: its compressed scripts, and the time until the element is on screen. */
async function measureLoad(browser: Browser, address: string, element: string): Promise<Figures> {
  const context = await browser.newContext();
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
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

await build('web');
const service = await startService({ port: 0, pages: 'out/web', log: () => undefined });
const browser = await chromium.launch({ executablePath: findBrowser() });
const runs: Figures[] = [];
for (let run = 0; run < 5; run++) runs.push(await measureLoad(browser, `${service.address}/app/login`, 'vlm-md-input'));
const [, , median] = runs.sort((a, b) => a.milliseconds - b.milliseconds);
console.log(`\nProduction build, processor slowed ${slowdown} times, median of ${runs.length} runs:`);
console.log(
  `  sign-in page  ${median?.scriptKB} kB of compressed JavaScript, on screen after ${median?.milliseconds} ms`,
);
await browser.close();
await service.close();
