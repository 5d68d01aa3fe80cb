/*
 * Measures how long the staff portal takes to show a further page of accounts and a single
 * account, counted from the end of the server's answer. A watcher in the page looks at one element
 * in each frame until its text differs from before. Signing in and setting the page size come
 * before the slowdown and stay out of the figures.
 */
import type { Browser, Page } from 'playwright-core';
import { signInStaff } from '../e2e/client.ts';
import { median, runs, slowDown } from './bench-start.ts';

/** Tells how long after the end of the last answer an element of that kind holds something else than before. */
const timeToShow = (selector: string) => `(async () => {
  const text = () => document.querySelector('${selector}')?.textContent;
  const before = text();
  let now;
  do now = await new Promise(requestAnimationFrame);
  while (!text() || text() === before);
  const { port1, port2 } = new MessageChannel();
  await new Promise((resolve) => { port1.onmessage = resolve; port2.postMessage(undefined); });
  const answers = performance.getEntriesByType('resource').filter(({ name }) => name.includes('/webservices/'));
  return performance.now() - answers.at(-1).responseEnd;
})()`;

/**
 * The watcher must start before act, as it first notes the old text; awaited at once, it would
 * never end. Then undo prepares the next run.
 */
async function measure(page: Page, selector: string, act: () => Promise<unknown>, undo: () => Promise<unknown>) {
  const times: number[] = [];
  for (let run = 0; run < runs; run++) {
    const time = page.evaluate<number>(timeToShow(selector));
    await act();
    times.push(await time);
    await undo();
    await page.waitForTimeout(500);
  }
  return median(times);
}

/** How long the portal takes for what its staff do most, from the server's answer to the screen. */
export async function measurePortal(browser: Browser, address: string): Promise<void> {
  const page = await browser.newPage();
  await signInStaff(page, address);
  await page.waitForURL('**/home');
  await page.goto(`${address}/admin/accounts?search=a`);
  await page.locator('.page-size__selected').click();
  await page.getByText('50 entries per page').click();
  await page.locator('.vlm-grid__row').nth(49).waitFor();
  await slowDown(page);
  // Nothing is undone here: each run goes one page further, so the list needs enough accounts for
  // all of them.
  const next = await measure(
    page,
    '.vlm-grid__row:nth-of-type(51)',
    () => page.getByRole('button', { name: 'Next page' }).first().click(),
    () => page.waitForTimeout(0),
  );
  console.log(`  staff portal: a further page of 50 accounts ${next} ms after its answer`);
  // Going back takes the overview away, so the next run again begins without a text.
  const open = await measure(
    page,
    'vlm-admin-account-overview dl',
    () => page.locator('.vlm-grid__row').first().locator('[vlmGridCell]').nth(1).click(),
    () => page.goBack(),
  );
  console.log(`    an account ${open} ms after its answer`);
  await page.close();
}
