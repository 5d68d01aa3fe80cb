// Edits a text with merge fields in Firefox or in WebKit, which is Safari's engine: beside fields each browser errs in
// its own way, and the tests know Chromium alone. Who wants to try it installs the drivers.
import { spawn } from 'node:child_process';
import { createServer } from 'node:http';
import { createRequire } from 'node:module';
import type { AddressInfo } from 'node:net';
import { waitUntil } from '../e2e/client.ts';
import type { SurfaceBrowser } from '../e2e/editing-surface.ts';
import { editAtRandom, surfacePage } from '../e2e/editing-surface.ts';
import { freePort } from '../scripts/tools.ts';

type Browser = SurfaceBrowser & { close(): Promise<void> };

const require = createRequire(import.meta.url);

async function openFirefox(address: string): Promise<Browser> {
  const puppeteer = require('puppeteer-core');
  const browser = await puppeteer.launch({ browser: 'firefox', executablePath: '/usr/bin/firefox-esr' });
  const page = await browser.newPage();
  await page.goto(address);
  return {
    async press(keys) {
      const held = keys.split('+');
      const last = held.pop();
      for (const key of held) await page.keyboard.down(key);
      await page.keyboard.press(last);
      for (const key of held) await page.keyboard.up(key);
    },
    evaluate: (script) => page.evaluate(script),
    close: () => browser.close(),
  };
}

async function openWebKit(address: string): Promise<Browser> {
  const { Builder, Capabilities, Key } = require('selenium-webdriver');
  const port = await freePort();
  const server = spawn('WebKitWebDriver', [`--port=${port}`], { stdio: 'inherit' });
  await waitUntil(() =>
    fetch(`http://127.0.0.1:${port}/status`).then(
      ({ ok }) => ok,
      () => false,
    ),
  );
  // It never tells that a page has loaded.
  const capabilities = new Capabilities({ browserName: 'MiniBrowser', pageLoadStrategy: 'none' });
  const driver = await new Builder().usingServer(`http://127.0.0.1:${port}`).withCapabilities(capabilities).build();
  await driver.get(address);
  return {
    async press(keys) {
      // "ArrowLeft" is ARROW_LEFT there, and "Backspace" BACK_SPACE.
      const codes = keys.split('+').map(
        (key) =>
          Key[
            key
              .replace('Backs', 'BackS')
              .replace(/\B[A-Z]/g, '_$&')
              .toUpperCase()
          ] ?? key,
      );
      const actions = driver.actions({ async: false });
      for (const code of codes) actions.keyDown(code);
      for (const code of codes) actions.keyUp(code);
      await actions.perform();
    },
    evaluate: (script) => driver.executeScript(`return ${script}`),
    async close() {
      await driver.quit();
      server.kill();
    },
  };
}

const open = { firefox: openFirefox, webkit: openWebKit }[process.argv[2] ?? ''];
if (!open) throw new Error('Which browser? "firefox" or "webkit".');
const server = createServer(async ({ url = '/' }, response) => {
  const { contentType, body } = await surfacePage(url).catch(() => ({ contentType: 'text/plain', body: '' }));
  response.setHeader('Content-Type', contentType).end(body);
});
await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
const browser = await open(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`);
try {
  await waitUntil(async () => !!(await browser.evaluate('!!window.readState')));
  await editAtRandom(browser);
  console.log('Every edit changed what it should, and nothing else.');
} finally {
  await browser.close();
  server.close();
}
