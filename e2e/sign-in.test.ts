/*
 * Walks through the ways to sign in: password, reset link, second factor, Google's window, and a
 * change of user. The helpers type as a keyboard user would and wait for the focus first, so they
 * also check that the page puts it in the right field. Links and codes are read from what the
 * service logs, which must happen after the page has announced that they were sent.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { samplePassword } from '../service/business/sample/office.ts';
import { addressAs, openClient } from './client.ts';

/** Types and presses Enter, as a user does who never touches the mouse. */
async function enter(page: Page, label: string, text: string): Promise<void> {
  // Clicks nothing: if the page leaves the focus elsewhere, the wait fails before any text is
  // filled in.
  const field = page.getByLabel(label, { exact: true });
  await field.and(page.locator(':focus')).waitFor();
  await field.fill(text);
  await page.keyboard.press('Enter');
}

async function giveName(page: Page, name: string): Promise<void> {
  await enter(page, 'Email', `${name}@harbor.example`);
}

/** A wrong code is taken away, so that the right one is the next to be sent. */
async function enterWrongAndRight(page: Page, code: string): Promise<void> {
  // The wrong code has to differ from the right one: 000000 serves, unless that is the code
  // itself, in which case 111111 goes first.
  for (const each of [code === '000000' ? '111111' : '000000', code]) {
    // On the second round, the focus back on the first digit tells that the wrong code has been
    // taken away. Typing sooner would mix the two.
    await page.getByLabel('Digit 1 of 6').and(page.locator(':focus')).waitFor();
    await page.keyboard.type(each);
  }
}

/**
 * Six digits count only after a colon and a space at the very end, so "Code: 123456" gives 123456.
 * Without a match the result is an empty string.
 */
const codeIn = (line: string) => /: (\d{6})$/.exec(line)?.[1] ?? '';

test('a forgotten password is set anew, signs in, and lasts over a reload', async (t) => {
  const { page, logged } = await openClient(t);
  await giveName(page, 'max');
  await enter(page, 'Password', 'forgotten');
  await page.getByText('We couldn’t log you in').waitFor();

  await page.getByRole('link', { name: 'Forgot your password?' }).click();
  await enter(page, 'Email', 'max@harbor.example');
  await page.getByText('has been sent to your email address').waitFor();
  // The link is everything from "http" to the end of the logged text.
  await page.goto(logged().slice(logged().indexOf('http')));
  // The page puts the focus there after a moment, also from another field.
  await page.getByLabel('New password').and(page.locator(':focus')).fill('harbor-2027');
  await page.getByLabel('Confirm password').fill('harbor-2027');
  await page.keyboard.press('Enter');
  await page.getByRole('link', { name: 'Click here to go to your queue.' }).click();

  // Fails a single request, so the first sign-in stops at the error and the later one gets
  // through.
  const fault = { path: 'user/permissions', status: 500, times: 1 };
  await page.request.post(new URL('/simulate/fault', page.url()).href, { data: fault });
  await enter(page, 'Password', 'harbor-2027');
  await page.getByText('There was a problem loading your account.').first().waitFor();
  // Whoever changes the user here leaves no session for the next one to find.
  await page.getByRole('button', { name: 'Change user' }).click();
  await page.getByLabel('Email', { exact: true }).and(page.locator(':focus')).waitFor();
  // Asks for the queue directly. A session left behind would open it, and giveName would then find
  // no email field.
  await page.goto(new URL('/app/queue', page.url()).href);
  await giveName(page, 'max');
  await enter(page, 'Password', 'harbor-2027');
  await page.waitForURL('**/app/queue');
  await page.reload();
  await page.getByRole('button', { name: 'Compose Message' }).waitFor();
  // Somebody who is signed in is sent on from the login page to the queue.
  await page.goto(new URL('/app/login', page.url()).href);
  await page.waitForURL('**/app/queue');
});

test('a second factor is asked for, and set up where it is missing', async (t) => {
  const { page, logged } = await openClient(t);
  await giveName(page, 'eve');
  await enter(page, 'Password', samplePassword);
  await page.getByText('via SMS ***-***-0186').waitFor();
  await enterWrongAndRight(page, codeIn(logged()));
  await page.waitForURL('**/app/queue');

  // A page made by the browser itself has its own context, so Eve's session is not shared with
  // Mia.
  const other = await page.context().browser()!.newPage();
  await other.goto(new URL('/', page.url()).href);
  await giveName(other, 'mia');
  await enter(other, 'Password', samplePassword);
  await other.getByLabel('Phone Number').fill('202-555-0190');
  await other.getByLabel('Digit 1 of 6').focus();
  await other.keyboard.type(codeIn(logged()));
  await other.keyboard.press('Enter');
  await other.getByText('we sent via SMS to 202-555-0190').waitFor();
  // The log is read again after the text was announced, because a code from it has already been
  // used in the step before.
  await enterWrongAndRight(other, codeIn(logged()));
  await other.getByRole('button', { name: 'Close' }).last().click();
  await other.waitForURL('**/app/queue');
});

test('Google vouches for a user in a window of its own', async (t) => {
  const { page } = await openClient(t);
  await giveName(page, 'gus');
  const choose = async (account: string) => {
    // Both waits, for the opening and for the closing, start before the click that causes them.
    // The helper returns once the window has gone.
    const opened = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Google' }).click();
    const popup = await opened;
    const closed = popup.waitForEvent('close');
    await popup.getByRole('link', { name: account }).click();
    await closed;
  };
  await choose('Cancel');
  await page.getByText('The login was cancelled.').waitFor();
  // Imitates a blocked window once: the replacement puts the real open back and returns undefined,
  // so the first click gets no window and the next one works again.
  await page.evaluate(`{
    const { open } = window;
    window.open = () => void (window.open = open);
  }`);
  await page.getByRole('button', { name: 'Google' }).click();
  await page.getByText('blocked the window').waitFor();
  await choose('gus@harbor.example');
  await page.waitForURL('**/app/queue');
  assert.equal(await page.evaluate(() => localStorage.getItem('vlmSelectedUserStorageKey')), 'gus@harbor.example');
});

test('a computer where a locked account is open lets somebody else sign in', async (t) => {
  const { page } = await openClient(t, 'lou');
  // The account is locked, yet logging out and changing the user have to remain within reach.
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('button', { name: 'Change user' }).click();
  await giveName(page, 'cleo');
  await enter(page, 'Password', samplePassword);
  await page.waitForURL('**/app/queue');
});

test('a tab starts afresh when an address signs somebody else in beside it', async (t) => {
  const { page, service } = await openClient(t, 'max', '/app/queue');
  const popup = page.waitForEvent('popup');
  // Listens on the first tab, not on the popup, and before the popup exists, since the reload
  // follows from what happens there.
  const loadedAnew = page.waitForEvent('load');
  // With void, the script returns nothing, so Playwright need not hand over the new window as a
  // result.
  await page.evaluate(`void open('${await addressAs('cleo', service.address)}')`);
  await (await popup).getByText('You are logged in as max@harbor.example').waitFor();
  await (await popup).getByRole('button', { name: 'Change user' }).click();
  await (await popup).waitForURL('**/app/queue');
  await loadedAnew;
});
