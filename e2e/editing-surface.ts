import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { stripTypeScriptTypes } from 'node:module';
import { join } from 'node:path';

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

/** What a server answers for a page with the editing surface alone. */
export async function surfacePage(path: string): Promise<{ contentType: string; body: string }> {
  if (path === '/') return { contentType: 'text/html', body: html };
  const source = await readFile(join(sources, `${path}.ts`), 'utf8');
  return { contentType: 'text/javascript', body: stripTypeScriptTypes(source, { mode: 'transform' }) };
}

/** A browser that shows this page. */
export interface SurfaceBrowser {
  /** Presses a key, after others that are held down, as in "Control+z". */
  press(keys: string): Promise<unknown>;
  evaluate(script: string): Promise<unknown>;
  /** Writes 日本 by an input method. */
  compose?(): Promise<unknown>;
}

/**
 * Edits at many places in many ways, and takes it all back. Browsers lose characters and lines beside chips in ways
 * that only a real one shows, and that few would think of.
 */
export async function editAtRandom({ press, evaluate, compose }: SurfaceBrowser): Promise<void> {
  const readState = async () => (await evaluate('readState()')) as [text: string, from: number, to: number];
  let seed = 12;
  const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
  const ways = ['ArrowUp', 'ArrowDown', 'ArrowLeft', 'ArrowRight', 'Home', 'End'];
  const deletions = ['Backspace', 'Delete', 'Control+Delete', 'Control+Backspace'];
  const edits = ['x', 'add a chip', 'Enter', ...deletions, 'ArrowLeft', ...(compose ? ['compose'] : [])];

  const [start] = await readState();
  for (let i = 0; i < 200; i++) {
    for (let steps = random(8); steps > 0; steps--) {
      await press((random(3) ? '' : 'Shift+') + ways[random(ways.length)]);
    }
    const [text, from, to] = await readState();
    const edit = edits[random(edits.length)] ?? '';
    if (edit === 'compose') await compose?.();
    else if (edit === 'add a chip') await evaluate('insertChip()');
    else await press(edit);

    const [now, caret] = await readState();
    const what = `${edit} at ${from} to ${to} of ${JSON.stringify(text)}`;
    const put = { x: 'x', Enter: '\n', 'add a chip': '§', compose: '日本' }[edit] ?? '';
    let [before, after] = [text.slice(0, from), text.slice(to)];
    if (from === to) {
      if (edit === 'Backspace') before = text.slice(0, Math.max(from - 1, 0));
      if (edit === 'Delete') after = text.slice(to + 1);
      // How far a word goes is the browser's business.
      if (edit === 'Control+Backspace') before = text.slice(0, caret);
      if (edit === 'Control+Delete') after = text.slice(text.length - now.length + from);
      if (edit === 'ArrowLeft') assert.equal(caret, Math.max(from - 1, 0), what);
    }
    assert.equal(now, edit === 'ArrowLeft' ? text : before + put + after, what);
  }

  const [end] = await readState();
  for (let i = 0; i < 200; i++) await press('Control+z');
  assert.equal((await readState())[0], start);
  for (let i = 0; i < 200; i++) await press('Control+y');
  assert.equal((await readState())[0], end);

  // Whoever takes a deletion back writes on.
  await evaluate(`show('One two')`);
  for (const keys of ['Control+Backspace', 'Control+z', 'x']) await press(keys);
  assert.equal((await readState())[0], 'One twox');
}
