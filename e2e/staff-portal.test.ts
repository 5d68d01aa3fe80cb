/*
 * Runs the client's page and the staff portal side by side on one service. In the first test, what
 * staff change in the portal has to reach the open client page without a reload, and what its user
 * was writing has to survive. The second test leaves the browser after signing in and asks both
 * addresses directly, to show that users and tokens of one are refused by the other.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openClient } from './client.ts';

test('staff find an account by one of its users, lock it and free it again, and its client follows', async (t) => {
  const { page, openPortal } = await openClient(t, 'ada', '/app/thread/1001');
  const reply = page.getByRole('textbox', { name: 'Message', exact: true });
  const portal = await openPortal();
  // The login page has a banner, too.
  const accounts = portal.getByRole('link', { name: 'Accounts' });
  await accounts.waitFor();
  assert.equal((await portal.getByRole('banner').boundingBox())?.y, 0);
  await accounts.click();
  // Part of a user's address is enough, although the list shows accounts and not users.
  await portal.getByRole('searchbox', { name: 'Search accounts' }).fill('ada@harbor');
  await portal.keyboard.press('Enter');
  await portal.getByRole('button', { name: 'Status' }).click();
  await portal.waitForURL('**field=status');
  await portal.getByRole('button', { name: 'Open Harbor Dental' }).press('Enter');
  // The keyboard goes on in the page that it has opened.
  await portal.locator('h1:focus', { hasText: 'Harbor Dental' }).waitFor();

  await portal.getByRole('switch', { name: 'Lock Account' }).press('Space');
  const dialog = portal.getByRole('dialog');
  await dialog.getByText('Under review').click();
  // Half a sentence is typed before the lock takes hold; the rest follows once it is lifted.
  await reply.pressSequentially('The impressions are');
  await dialog.getByRole('button', { name: 'Lock Account' }).click();
  const lock = portal.getByRole('switch', { name: 'Locked - Under review', checked: true });
  await lock.waitFor();
  // Any PUT will do, as the switch pressed next is what saves the account. Saving another setting
  // must leave the lock in place.
  const saved = portal.waitForResponse((response) => response.request().method() === 'PUT');
  await portal.getByRole('switch', { name: 'Sales Qualified' }).press('Space');
  await saved;
  await page.getByRole('heading', { name: 'Your account is being reviewed' }).waitFor();

  await lock.press('Space');
  await page.getByRole('heading', { name: 'Your account is being reviewed' }).waitFor({ state: 'hidden' });
  // Typed at the focus and not into a named field. The whole sentence appears only if both the
  // draft and the focus have come back.
  await page.keyboard.type(' ready.');
  await reply.getByText('The impressions are ready.').waitFor();
  // The way back leads to what was searched for, in the same order.
  await portal.goBack();
  await portal.getByRole('cell', { name: 'Harbor Dental', exact: true }).waitFor();
  await portal.getByRole('columnheader', { name: 'Status' }).and(portal.locator('[aria-sort="ascending"]')).waitFor();
});

test('staff sign in with a second factor, and neither door knows the sign-ins of the other', async (t) => {
  const { service, openPortal, logged } = await openClient(t);
  const portal = await openPortal('tess@velmora.example');
  await portal.locator('vlm-code-input input').first().waitFor();
  await portal.locator('vlm-code-input input').first().focus();
  // Takes the six digits at the end of the log and fails at once if there are none.
  await portal.keyboard.type(/\d{6}$/.exec(logged())![0]);
  await portal.getByRole('link', { name: 'Home' }).waitFor();

  // Signs in without a browser. A refusal carries no token, so callers that expect one look at the
  // status alone.
  const tokenAt = async (address: string, username: string) => {
    const body = new URLSearchParams({ grant_type: 'password', username, password: 'velmora-sample' });
    const response = await fetch(`${address}/api/token`, { method: 'POST', body });
    const answer = (await response.json()) as { access_token: string };
    return { status: response.status, token: answer.access_token };
  };
  const statusOf = async (url: string, token: string) =>
    (await fetch(url, { headers: { Authorization: `Bearer ${token}` } })).status;
  const [client, staff] = [service.address, service.portalAddress!];
  const ada = await tokenAt(client, 'ada@harbor.example');
  const sam = await tokenAt(staff, 'sam@velmora.example');
  // Both tokens are genuine, each at its own address. The 401 therefore comes from using them at
  // the other one.
  assert.equal(await statusOf(`${staff}/webservices/adminportal/account/1`, ada.token), 401);
  assert.equal(await statusOf(`${client}/webservices/user/permissions`, sam.token), 401);
  // The same holds a step earlier: neither address gives a token to a user of the other.
  assert.equal((await tokenAt(staff, 'ada@harbor.example')).status, 401);
  assert.equal((await tokenAt(client, 'sam@velmora.example')).status, 401);
});
