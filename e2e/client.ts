import assert from 'node:assert/strict';
import type { TestContext } from 'node:test';
import { setTimeout as delay } from 'node:timers/promises';
import type { Browser, LaunchOptions, Page } from 'playwright-core';
import { chromium } from 'playwright-core';
import { findBrowser } from '../scripts/tools.ts';
import { samplePassword } from '../service/business/sample/office.ts';
import type { Service } from '../service/main.ts';
import { startService } from '../service/main.ts';

/** Those who can sign in with their password alone. */
export type SampleUser = 'ada' | 'max' | 'cleo' | 'gus' | 'lou' | 'new';

export interface Client {
  service: Service;
  page: Page;
  /** Opens another page as somebody else, in a browser session of its own. */
  openAs(user: SampleUser, path?: string): Promise<Page>;
  /** Opens the staff portal, where somebody signs in with the password alone. */
  openPortal(userName?: string): Promise<Page>;
  /** What the service's log said last, such as a code that it would have texted. */
  logged(): string;
}

/** Waits for what the page shows only after its next frames, which come late on a busy machine. */
export async function waitUntil(isShown: () => Promise<boolean>): Promise<void> {
  const start = Date.now();
  while (!(await isShown())) {
    assert.ok(Date.now() - start < 30_000, `Never came true: ${isShown}`);
    await delay(50);
  }
}

/** Lets the next request to an address wait until the function that this gives is called. */
export async function holdBack(page: Page, address: string | RegExp): Promise<() => void> {
  const { promise, resolve } = Promise.withResolvers<void>();
  await page.route(address, (route) => promise.then(() => route.continue()), { times: 1 });
  return resolve;
}

/** Where the users sit. The server's clock is another one, as it will be in earnest. */
export const place = { TZ: 'America/New_York' };

export function launchBrowser(options: LaunchOptions = {}): Promise<Browser> {
  return chromium.launch({ executablePath: findBrowser(), env: { ...process.env, ...place }, ...options });
}

/** The address by which a page outside the client opens it as a user who is signed in there. */
export async function addressAs(user: SampleUser, address: string): Promise<string> {
  const username = `${user}@harbor.example`;
  const body = new URLSearchParams({ grant_type: 'password', username, password: samplePassword });
  const response = await fetch(`${address}/api/token`, { method: 'POST', body });
  const { access_token, refresh_token, expires_in } = (await response.json()) as Record<string, string>;
  return `${address}/app?${new URLSearchParams({ access_token, refresh_token, expires_in, username })}`;
}

/** Opens the client as a user, and then a path of it, where one is given. */
export async function signIn(page: Page, address: string, user: SampleUser, path?: string): Promise<void> {
  await page.goto(await addressAs(user, address));
  // The client has left the address by the time it knows who the user is.
  await page.waitForURL(({ pathname }) => pathname !== '/app');
  if (path) await page.goto(address + path);
}

/** Signs in to the staff portal, as far as the password leads. */
export async function signInStaff(page: Page, address: string, userName = 'sam@velmora.example'): Promise<void> {
  await page.goto(address);
  await page.getByLabel('Email').fill(userName);
  await page.keyboard.press('Enter');
  await page.getByLabel('Password', { exact: true }).fill(samplePassword);
  await page.keyboard.press('Enter');
  // Whoever left the page before would not be signed in.
  await page.getByRole('link', { name: 'Home' }).or(page.locator('vlm-code-input')).first().waitFor();
}

/**
 * Opens the built browser client on a service of its own, where a user is signed in, or at the login page when none is
 * named. An error in a page fails the test.
 */
export async function openClient(t: TestContext, user?: SampleUser, path?: string): Promise<Client> {
  const lines: string[] = [];
  // First, since a service left running would keep the test from ending where there is no browser.
  // No user presses the next button before the last one has shown anything: a frame has to pass in between.
  const browser = await launchBrowser({ slowMo: 50 });
  const portal = { port: 0, pages: 'out/admin' };
  const service = await startService({ port: 0, pages: 'out/web', portal, log: (line) => lines.push(line) });
  const errors: Error[] = [];
  t.after(async () => {
    await browser.close();
    await service.close();
    if (errors[0]) throw errors[0];
  });

  async function openPage(): Promise<Page> {
    const page = await browser.newPage({ viewport: { width: 1440, height: 900 } });
    // Enough for a busy machine.
    page.setDefaultTimeout(30_000);
    page.on('pageerror', (error) => errors.push(error));
    return page;
  }
  async function openAs(...as: [user: SampleUser, path?: string]): Promise<Page> {
    const page = await openPage();
    await signIn(page, service.address, ...as);
    return page;
  }

  async function openPortal(userName?: string): Promise<Page> {
    const page = await openPage();
    await signInStaff(page, service.portalAddress!, userName);
    return page;
  }

  const page = user ? await openAs(user, path) : await openPage();
  if (!user) await page.goto(service.address);
  return { service, page, openAs, openPortal, logged: () => lines.at(-1) ?? '' };
}
