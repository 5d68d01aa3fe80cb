import assert from 'node:assert/strict';
import { mkdirSync, readFileSync, symlinkSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import type { ShellBridge } from '../app/bridge.ts';
import { samplePassword } from '../service/business/sample/office.ts';
import type { Desktop } from './desktop.ts';
import { openMachine } from './desktop.ts';

type ShellWindow = typeof globalThis & { velmoraShell: ShellBridge };

async function giveName(page: Page, name: string): Promise<void> {
  await page.getByLabel('Email', { exact: true }).fill(`${name}@harbor.example`);
  await page.keyboard.press('Enter');
}

test('a text that the user would miss is shown by the system, and a click leads to its conversation', async (t) => {
  const { address, folder, startProgram } = await openMachine(t);
  const { shell, page, nextNotification, clickNotification } = await startProgram();
  const receive = (text: string) =>
    page.request.post(`${address}/simulate/text`, {
      data: { from: '202-555-0131', to: '202-555-0142', text },
    });
  const registered = async () => {
    const response = await page.waitForResponse('**/push-registrations');
    return (response.request().postDataJSON() as { registrationId: string }).registrationId;
  };
  const lookElsewhere = 'document.hasFocus = () => false';
  await page.addInitScript({ content: lookElsewhere });
  await page.evaluate(lookElsewhere);

  const registration = registered();
  await giveName(page, 'max');
  await page.getByLabel('Password', { exact: true }).fill(samplePassword);
  await page.keyboard.press('Enter');
  await page.waitForURL('**/index-el.html#/app/queue');
  const token = await registration;
  const stored = readFileSync(join(folder, 'config.json'), 'utf8');
  assert.match(stored, /"credentials"/);
  assert.ok(!stored.includes(token));

  await receive('Fish & chips');
  // On Linux a notification is markup.
  const body = process.platform === 'linux' ? 'Fish &amp; chips' : 'Fish & chips';
  assert.deepEqual(await nextNotification(), { title: 'Message from Dana Okafor', body });
  await clickNotification();
  await page.waitForURL('**/index-el.html#/app/thread/*');
  const conversation = page.url();

  const again = registered();
  await page.reload();
  assert.equal(await again, token, 'the connection outlives the page');
  assert.equal(page.url(), conversation);

  const anew = registered();
  await shell.evaluate(() => {
    const now = Date.now;
    Date.now = () => now() + 30_000;
  });
  assert.notEqual(await anew, token, 'a machine that slept registers anew');
  for (const text of ['One', 'Two']) await receive(text);
  assert.equal((await nextNotification()).body, 'One');
  assert.equal((await nextNotification()).body, 'Two', 'each text is shown once');
});

test('Google and Microsoft vouch for a user, and a second instance has its own session', async (t) => {
  const { startProgram } = await openMachine(t);
  const first = await startProgram();
  const openProvider = async ({ shell, page }: Desktop, name: string) => {
    const window = shell.waitForEvent('window');
    await page.getByRole('button', { name }).click();
    return window;
  };
  await giveName(first.page, 'gus');
  const closed = await openProvider(first, 'Google');
  await closed.getByRole('link', { name: 'gus@harbor.example' }).waitFor();
  assert.equal(await closed.evaluate(() => 'velmoraShell' in globalThis), false);
  await closed.close();
  await first.page.getByText('The login was cancelled.').waitFor();
  await (await openProvider(first, 'Google')).getByRole('link', { name: 'gus@harbor.example' }).click();
  await first.page.waitForURL('**/index-el.html#/app/queue');

  const second = await startProgram();
  await giveName(second.page, 'gus');
  await (await openProvider(second, 'Microsoft')).getByRole('link', { name: 'gus@harbor.example' }).click();
  await second.page.waitForURL('**/index-el.html#/app/queue');
});

test('the page reaches its own files alone, and outside only web, mail and call addresses, also with a full disk', async (t) => {
  const { folder, startProgram } = await openMachine(t);
  mkdirSync(join(folder, 'config.json'));
  mkdirSync(join(folder, 'logs'));
  symlinkSync('/dev/full', join(folder, 'logs/main.log'));
  const { shell, page, nextOpened } = await startProgram();
  const address = page.url();
  await page.evaluate(() => {
    const { velmoraShell } = globalThis as ShellWindow;
    for (const url of ['file:///etc/passwd', 'smb://host/share', 'no address', 'mailto:ann@harbor.example']) {
      velmoraShell.send('openBrowser', url);
    }
  });
  assert.equal(await nextOpened(), 'mailto:ann@harbor.example');
  assert.equal(await page.evaluate('open("https://outside.example/new")'), null);
  assert.equal(await nextOpened(), 'https://outside.example/new');
  await page.evaluate('location.assign("https://outside.example/here")');
  assert.equal(await nextOpened(), 'https://outside.example/here');
  assert.equal(page.url(), address);
  await page.evaluate(`for (const src of ['smb://host/share', 'mailto:bob@harbor.example'])
    document.body.append(Object.assign(document.createElement('iframe'), { src }));`);
  assert.equal(await nextOpened(), 'mailto:bob@harbor.example');
  const read = (url: string) => page.evaluate(`fetch(${JSON.stringify(url)}).then(() => 'read', () => 'refused')`);
  assert.equal(await read(page.url()), 'read');
  assert.equal(await read(import.meta.url), 'refused');

  // Only on macOS does the program outlive its window, until somebody wants it back.
  await shell.evaluate(() => Object.defineProperty(process, 'platform', { value: 'darwin' }));
  await page.close();
  const opening = shell.waitForEvent('window');
  await shell.evaluate(async ({ app, BrowserWindow }) => {
    while (BrowserWindow.getAllWindows().length > 0) await new Promise((resolve) => setTimeout(resolve, 20));
    app.emit('activate');
  });
  const next = await opening;
  await next.waitForURL('**/index-el.html#/app/login');
  await next.evaluate(() => {
    for (const url of ['tel:2025550131', 'sms:2025550131']) {
      (globalThis as ShellWindow).velmoraShell.send('openBrowser', url);
    }
  });
  assert.deepEqual([await nextOpened(), await nextOpened()], ['tel:2025550131', 'sms:2025550131']);
});
