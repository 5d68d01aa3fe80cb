import assert from 'node:assert/strict';
import type { TestContext } from 'node:test';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { launchBrowser } from './client.ts';
import { editAtRandom, surfacePage } from './editing-surface.ts';

/** The editing surface alone, on an empty page. */
async function openSurface(t: TestContext): Promise<Page> {
  const browser = await launchBrowser();
  t.after(() => browser.close());
  const page = await browser.newPage();
  await page.route('http://editor.example/**', async (route) => {
    await route.fulfill(await surfacePage(new URL(route.request().url()).pathname));
  });
  await page.goto('http://editor.example/');
  await page.waitForFunction('window.readState');
  return page;
}

test('the merge-field editor changes what was selected and nothing else, and takes it all back', async (t) => {
  const page = await openSurface(t);
  const inputMethod = await page.context().newCDPSession(page);
  await editAtRandom({
    press: (keys) => page.keyboard.press(keys),
    evaluate: (script) => page.evaluate(script),
    async compose() {
      await inputMethod.send('Input.imeSetComposition', { text: 'に', selectionStart: 1, selectionEnd: 1 });
      await inputMethod.send('Input.imeSetComposition', { text: 'にほ', selectionStart: 2, selectionEnd: 2 });
      await inputMethod.send('Input.insertText', { text: '日本' });
    },
  });
});

test('what is dropped into the merge-field editor goes there, and takes nothing with it', async (t) => {
  const page = await openSurface(t);
  const { keyboard, mouse } = page;
  const drag = async (fromX: number, from: string, toX: number) => {
    const [source, surface] = await Promise.all([from, '.vlm-tagify'].map((name) => page.locator(name).boundingBox()));
    assert.ok(source && surface);
    await mouse.move(source.x + fromX, source.y + 5);
    await mouse.down();
    await mouse.move(source.x + fromX + 5, source.y + 5);
    await mouse.move(surface.x + toX, surface.y + 5, { steps: 3 });
    await mouse.up();
  };
  await page.evaluate(`show('one two'); document.body.insertAdjacentHTML('beforeend', '<p>new</p>')`);

  await page.locator('.vlm-tagify').dblclick({ position: { x: 5, y: 5 } });
  await drag(5, '.vlm-tagify', 300);
  const moved = await page.evaluate('readState()');
  await keyboard.press('Control+a');
  await page.locator('p').dblclick({ position: { x: 5, y: 5 } });
  await drag(5, 'p', 0);
  assert.deepEqual(
    [moved, await page.evaluate('readState()')],
    [
      [' twoone', 7, 7],
      ['new twoone', 3, 3],
    ],
  );
});
