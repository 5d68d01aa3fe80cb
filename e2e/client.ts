import type { TestContext } from 'node:test';
import type { Page } from 'playwright-core';
import { chromium } from 'playwright-core';
import type { Service } from '../service/main.ts';
import { startService } from '../service/main.ts';

export interface Client {
  service: Service;
  page: Page;
  /** What the service's log said last, such as a code that it would have texted. */
  logged(): string;
}

/** Opens the built browser client on a service of its own; an error in the page fails the test. */
export async function openClient(t: TestContext, path = '/'): Promise<Client> {
  const lines: string[] = [];
  // First, since a service left running would keep the test from ending where there is no browser.
  const browser = await chromium.launch({ executablePath: process.env['CHROME_BIN'] });
  const service = await startService({ port: 0, pages: 'out/web', log: (line) => lines.push(line) });
  const errors: Error[] = [];
  t.after(async () => {
    await browser.close();
    await service.close();
    if (errors[0]) throw errors[0];
  });
  const page = await browser.newPage({ viewport: { width: 1440, height: 900 } });
  page.setDefaultTimeout(10_000);
  page.on('pageerror', (error) => errors.push(error));
  await page.goto(service.address + path);
  return { service, page, logged: () => lines.at(-1) ?? '' };
}
