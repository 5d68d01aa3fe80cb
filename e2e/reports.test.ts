/*
 * Opens one report after another and compares the number of entries stated on the page with the
 * lines of the file downloaded from it.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { test } from 'node:test';
import { openClient } from './client.ts';

test('each report leads to a file that holds all that it counts', async (t) => {
  const { page, service } = await openClient(t, 'ada');
  for (const name of ['Keywords', 'Logins', 'Message Tags', 'Opt-Outs', 'Payments', 'SMS Chat', 'Usage', 'Users']) {
    await page.goto(`${service.address}/app/reports`);
    await page.getByRole('main').getByRole('link', { name, exact: true }).click();
    // This report needs a tag to be chosen before it has anything to count.
    if (name === 'Message Tags') {
      await page.getByRole('button', { name: 'Select Message Tags' }).click();
      await page.getByRole('button', { name: 'Question' }).click();
    }
    const entries = await page.getByText(/^\d+ entr(y|ies)$/).textContent();
    const count = parseInt(entries ?? '');
    const [download] = await Promise.all([
      page.waitForEvent('download'),
      page.getByRole('button', { name: 'Download' }).click(),
    ]);
    const lines = (await readFile(await download.path(), 'utf8')).trim().split('\r\n');
    // A missing number fails here as well, since parseInt('') is NaN and NaN > 0 is false.
    assert.ok(count > 0, name);
    // One line is the header, so 3 entries need 4 lines.
    assert.equal(lines.length - 1, count, name);
  }
});
