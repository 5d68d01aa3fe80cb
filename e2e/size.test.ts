/*
 * Measures how much script three pages load and holds each to a limit in kB. The page is emptied
 * first, then the count starts, and only then is the address opened, so that the sum belongs to
 * that address alone.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { scriptSize } from '../scripts/script-size.ts';
import { openClient } from './client.ts';

test('the sign-in pages and the queue need little JavaScript', async (t) => {
  const { page, openAs, service } = await openClient(t);
  const { address } = service;
  const load = async (at: Page, url: string, element: string) => {
    // Neither what the last page still loads nor what waits for an idle moment counts: none comes.
    await at.goto('about:blank');
    // Callbacks for idle moments are accepted but never run, which keeps postponed loading out of
    // the count.
    await at.addInitScript('requestIdleCallback = () => 0');
    const size = scriptSize(at);
    await at.goto(url);
    await at.locator(element).first().waitFor();
    // The element may appear before the last scripts are in, so the network has to fall silent
    // too.
    await at.waitForLoadState('networkidle');
    return size();
  };
  const signIn = await load(page, address + '/app/login', 'vlm-md-input');
  assert.ok(signIn <= 170, `The sign-in page loads ${signIn} kB.`);
  const staff = await load(page, service.portalAddress + '/admin/login', 'vlm-md-input');
  assert.ok(staff <= 150, `The staff portal's sign-in page loads ${staff} kB.`);
  const queue = await load(await openAs('ada'), address + '/app/queue', 'vlm-queue-card');
  assert.ok(queue <= 275, `The queue loads ${queue} kB.`);
});
