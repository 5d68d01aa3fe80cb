import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { scriptSize } from '../scripts/script-size.ts';
import { openClient } from './client.ts';

test('the sign-in page and the queue need little JavaScript', async (t) => {
  const { page, openAs } = await openClient(t);
  const load = async (at: Page, path: string, element: string) => {
    const size = scriptSize(at);
    await at.goto(new URL(path, page.url()).href);
    await at.locator(element).first().waitFor();
    return size();
  };
  const signIn = await load(page, '/app/login', 'vlm-md-input');
  assert.ok(signIn <= 170, `The sign-in page loads ${signIn} kB.`);
  const queue = await load(await openAs('ada'), '/app/queue', 'vlm-queue-card');
  assert.ok(queue <= 300, `The queue loads ${queue} kB.`);
});
