import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openClient } from './client.ts';

const sheet =
  'Mobile no.;Full name;Insurer\n(907) 555-0101;"Odd; Ann";Delta\n907.555.0102;Zoë Odd;\nnone;Nobody Odd;\n';

test('a sheet with columns of its own is imported into a group, found by its name, and exported again', async (t) => {
  const { page } = await openClient(t, 'max', '/app/contacts');
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const dialog = page.getByRole('dialog');
  const confirm = (name: string) => dialog.getByRole('button', { name, exact: true }).click();

  await press('Import');
  await dialog.getByRole('button', { name: 'Detailed Import' }).click();
  await dialog.getByRole('checkbox').click();
  const file = { name: 'odd.csv', mimeType: 'text/csv', buffer: Buffer.from(sheet) };
  await dialog.locator('input[type=file]').setInputFiles(file);
  for (const [column, field] of [
    ['Full name', 'Display Name'],
    ['Insurer', 'Insurance'],
  ]) {
    await dialog.getByRole('button', { name: `Field for ${column}` }).click();
    await page.getByRole('option', { name: field, exact: true }).click();
  }
  await confirm('Confirm Mapping');
  await press('Add to a Group');
  await page.getByRole('checkbox', { name: 'Parents' }).click();
  await press('Add');
  await confirm('Import');
  await dialog.getByText('2 contacts imported').waitFor();
  await confirm('Close');

  await page.getByPlaceholder('Search contacts').fill('Odd');
  await page.keyboard.press('Enter');
  await page.getByRole('row', { name: 'Zoë Odd' }).waitFor();
  await press('Export');
  await dialog.getByRole('checkbox', { name: 'Group Memberships' }).click();
  await dialog.getByRole('checkbox', { name: 'Custom Fields' }).click();
  await confirm('Export');
  await confirm('EXPORT COMPLETE');

  const address = await page.getByRole('link', { name: 'Download' }).getAttribute('href');
  const lines = (await (await fetch(address!)).text()).trim().split('\r\n');
  assert.match(lines[1], /^"907-555-0101",.*"Odd; Ann","Parents".*"Delta"/);
  assert.equal(lines.length, 3);
});
