import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { stripTypeScriptTypes } from 'node:module';
import { join } from 'node:path';
import type { TestContext } from 'node:test';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { launchBrowser } from './client.ts';

const sources = join(import.meta.dirname, '../client/kit/inputs/tagify');
const html = `<!doctype html><meta charset="utf-8">
<style>.vlm-tagify { white-space: pre-wrap } .vlm-chip-tagify { display: inline-flex }</style>
<script type="module">
  import { EditingSurface } from './editing-surface';
  import { MergeTagList } from './merge-tag-list';
  import { SurfaceInput } from './surface-input';
  const surface = new EditingSurface(new MergeTagList(), () => undefined);
  new SurfaceInput(surface);
  surface.element.contentEditable = 'plaintext-only';
  document.body.append(surface.element);
  const chip = { value: 'chip' };
  surface.show(['Hi\\n\\n', chip, chip, '\\n', chip, '\\nyou ', chip, chip, '\\n\\n', chip, '\\n']);
  surface.focus();
  window.insertChip = () => surface.insert([chip]);
  window.show = (text) => surface.show([text]);
  window.readState = () => [surface.content.map((part) => part.value ? '§' : part).join(''), ...surface.selection];
</script>`;

/** The editing surface alone, on an empty page. */
async function openSurface(t: TestContext): Promise<Page> {
  const browser = await launchBrowser();
  t.after(() => browser.close());
  const page = await browser.newPage();
  await page.route('http://editor.example/**', async (route) => {
    const { pathname } = new URL(route.request().url());
    if (pathname === '/') return route.fulfill({ contentType: 'text/html', body: html });
    const source = await readFile(join(sources, `${pathname}.ts`), 'utf8');
    return route.fulfill({
      contentType: 'text/javascript',
      body: stripTypeScriptTypes(source, { mode: 'transform' }),
    });
  });
  await page.goto('http://editor.example/');
  await page.waitForFunction('window.readState');
  return page;
}

// Browsers lose characters and lines beside chips in ways that only a real one shows, and that few would think of.
test('the merge-field editor changes what was selected and nothing else, and takes it all back', async (t) => {
  const page = await openSurface(t);
  const { keyboard } = page;
  const inputMethod = await page.context().newCDPSession(page);
  const readState = () => page.evaluate<[text: string, from: number, to: number]>('readState()');

  let seed = 12;
  const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
  const ways = ['ArrowUp', 'ArrowDown', 'ArrowLeft', 'ArrowRight', 'Home', 'End'];
  const edits = [
    'type',
    'compose',
    'add a chip',
    'Enter',
    'Backspace',
    'Delete',
    'Control+Delete',
    'Control+Backspace',
    'ArrowLeft',
  ];

  const [start] = await readState();
  for (let i = 0; i < 200; i++) {
    for (let steps = random(8); steps > 0; steps--) {
      await keyboard.press((random(3) ? '' : 'Shift+') + ways[random(ways.length)]);
    }
    const [text, from, to] = await readState();
    const edit = edits[random(edits.length)] ?? '';
    let expected = [text.slice(0, from), text.slice(to)];
    if (edit === 'type') {
      await keyboard.insertText('x');
      expected.splice(1, 0, 'x');
    } else if (edit === 'compose') {
      await inputMethod.send('Input.imeSetComposition', { text: 'に', selectionStart: 1, selectionEnd: 1 });
      await inputMethod.send('Input.imeSetComposition', { text: 'にほ', selectionStart: 2, selectionEnd: 2 });
      await inputMethod.send('Input.insertText', { text: '日本' });
      expected.splice(1, 0, '日本');
    } else if (edit === 'add a chip') {
      await page.evaluate('insertChip()');
      expected.splice(1, 0, '§');
    } else {
      await keyboard.press(edit);
      if (edit === 'Enter') expected.splice(1, 0, '\n');
      if (edit === 'ArrowLeft') expected = [text];
      if (edit === 'Backspace' && from === to) expected = [text.slice(0, Math.max(from - 1, 0)), text.slice(to)];
      if (edit === 'Delete' && from === to) expected = [text.slice(0, from), text.slice(to + 1)];
    }
    const [now, caret] = await readState();
    if (edit === 'Control+Delete' && from === to) {
      expected = [text.slice(0, from), text.slice(text.length - now.length + from)];
    }
    if (edit === 'Control+Backspace' && from === to) expected = [text.slice(0, caret), text.slice(to)];
    const what = `${edit} at ${from} to ${to} of ${JSON.stringify(text)}`;
    assert.equal(now, expected.join(''), what);
    if (edit === 'ArrowLeft' && from === to) assert.equal(caret, Math.max(from - 1, 0), what);
  }

  const [end] = await readState();
  for (let i = 0; i < 200; i++) await keyboard.press('Control+z');
  assert.equal((await readState())[0], start);
  for (let i = 0; i < 200; i++) await keyboard.press('Control+y');
  assert.equal((await readState())[0], end);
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
