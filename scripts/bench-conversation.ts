import type { Page } from 'playwright-core';
import { median, runs, slowDown } from './bench-start.ts';

const keys = 60;
/** So often the template with a merge field stands in the long text. */
const copies = 20;

/** Hears each key and tells how long its letter took to the screen; the median of them all. */
const paintTimes = `(() => {
  const times = [];
  const hear = () => {
    const start = performance.now();
    requestAnimationFrame(() => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => times.push(performance.now() - start);
      port2.postMessage(undefined);
    });
  };
  window.addEventListener('keydown', hear, true);
  window.takePaintTime = () => {
    window.removeEventListener('keydown', hear, true);
    times.sort((a, b) => a - b);
    return Math.round(times[Math.floor(times.length / 2)]);
  };
})()`;

async function typeInto(page: Page): Promise<number> {
  await page.evaluate(paintTimes);
  for (let i = 0; i < keys; i++) await page.keyboard.press(i % 6 === 5 ? 'Space' : 'e', { delay: 20 });
  await page.waitForTimeout(500);
  return page.evaluate<number>('takePaintTime()');
}

/** Types into the composer of the open conversation, and into a bare text area for comparison. */
export async function measureTyping(page: Page): Promise<void> {
  const box = page.locator('vlm-thread-compose3 [role=textbox]');
  await box.click();
  console.log(`  from a key to its letter on screen: ${await typeInto(page)} ms in a short text`);

  await page.keyboard.press('Control+A');
  await page.keyboard.press('Delete');
  await page.getByRole('button', { name: 'Templates' }).click();
  await page.getByText('Confirm a visit').click();
  await box.locator('.vlm-chip-tagify').waitFor();
  await box.click();
  await page.keyboard.press('Control+A');
  await page.keyboard.press('Control+C');
  await page.keyboard.press('End');
  for (let i = 1; i < copies; i++) await page.keyboard.press('Control+V');
  await page.waitForTimeout(1000);
  const length = (await box.innerText()).length;
  const chips = await box.locator('.vlm-chip-tagify').count();
  console.log(`    ${await typeInto(page)} ms in ${length} characters with ${chips} merge fields`);

  await page.setContent('<textarea></textarea>');
  await page.locator('textarea').click();
  console.log(`    ${await typeInto(page)} ms in a bare text area`);
}

/** Tells after a click how long the contact's name and the messages take to the screen. */
const openTimes = `new Promise((resolve) => {
  const begin = () => {
    const start = performance.now();
    let name;
    const look = () => {
      if (document.querySelector('vlm-thread-header .vlm-who')) name ??= performance.now() - start;
      if (!document.querySelector('vlm-thread-message')) return requestAnimationFrame(look);
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => resolve([name, performance.now() - start]);
      port2.postMessage(undefined);
    };
    requestAnimationFrame(look);
  };
  window.addEventListener('click', begin, { capture: true, once: true });
})`;

/** Clicks conversations of the queue, each as the first one since the page was loaded. */
export async function measureClick(page: Page): Promise<void> {
  const address = page.url();
  const times: number[][] = [];
  for (let run = 0; run < runs; run++) {
    await page.goto(address);
    const text = page.locator('vlm-queue-card vlm-message-text').nth(run);
    await text.hover();
    // The queue has become quiet by then.
    await page.waitForTimeout(3000);
    const devTools = await slowDown(page);
    const opened = page.evaluate<number[]>(openTimes);
    await text.click({ delay: 80 });
    times.push(await opened);
    await devTools.detach();
  }
  const [name, messages] = [0, 1].map((part) => median(times.map((each) => each[part])));
  console.log(`  from a click to the conversation: its contact after ${name} ms, its messages after ${messages} ms`);
  await page.goto(address);
}

/** Opens a conversation from its address: the time until its messages are there. */
export async function measureOpening(page: Page, address: string, name: string): Promise<void> {
  const times: number[] = [];
  for (let run = 0; run < runs; run++) {
    const loaded = page.waitForResponse(/webservices\/thread\//);
    await page.goto(address);
    await loaded;
    const start = performance.now();
    await page.locator('vlm-thread-message').first().waitFor();
    times.push(performance.now() - start);
  }
  console.log(`  ${name}: on screen ${median(times)} ms after the answer`);
}

/** Scrolls up through the open conversation and tells the longest frame on the way. */
export async function measureScrolling(page: Page): Promise<void> {
  const longest = await page.evaluate<number>(`(async () => {
    let list = document.querySelector('vlm-thread-message');
    while (list && !/auto|scroll/.test(getComputedStyle(list).overflowY)) list = list.parentElement;
    const start = await new Promise(requestAnimationFrame);
    let longest = 0;
    for (let last = start, now; last - start < 8000; last = now) {
      list.scrollTop -= 60;
      now = await new Promise(requestAnimationFrame);
      longest = Math.max(longest, now - last);
    }
    return Math.round(longest);
  })()`);
  console.log(`  scrolling up through a long conversation: longest frame ${longest} ms`);
}
