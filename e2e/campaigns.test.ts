import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openClient } from './client.ts';

test('two people who hold Enter text each number of a campaign once, while a batch and a text fail', async (t) => {
  const { page, openAs, service } = await openClient(t, 'ada', '/app/p2p-campaigns');
  const wizard = page.getByRole('dialog');
  const press = (name: string) => wizard.getByRole('button', { name, exact: true }).click();

  await page.getByRole('button', { name: 'New Campaign' }).click();
  await wizard.getByRole('textbox').fill('Spring check-ups');
  await press('Next');
  await wizard.getByRole('textbox', { name: 'Message' }).fill('Time for your check-up!');
  await press('Upload or paste a list');
  await wizard.getByText('I only need phone numbers').click();
  const numbers = Array.from({ length: 60 }, (_, i) => `90755500${String(i).padStart(2, '0')}`);
  const list = { name: 'list.csv', mimeType: 'text/csv', buffer: Buffer.from(numbers.join('\n')) };
  await wizard.locator('vlm-file-loader input').setInputFiles(list);
  await wizard.getByText('60 total recipients').waitFor();
  await press('Next');
  for (const box of await wizard.getByRole('checkbox').all()) await box.click();
  await press('Create Campaign');
  await page.getByText('Your campaign is being set up').waitFor();

  // By then the service has set it up.
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() + 20_000 });
  const { pathname } = new URL(page.url());
  const people = [page, await openAs('max', pathname)];
  await people[1].getByText('Hold Enter').waitFor();
  const texted: string[] = [];
  page.context().on('request', (request) => {
    if (request.url().endsWith('/send')) texted.push(request.url());
  });
  for (const path of ['/recipients', '/send']) {
    const body = JSON.stringify({ path, status: 500, times: 1, delay: 0 });
    const headers = { 'Content-Type': 'application/json' };
    await fetch(`${service.address}/simulate/fault`, { method: 'POST', headers, body });
  }
  await page.reload();
  await page.getByRole('button', { name: 'Try again' }).click();
  await Promise.all(
    people.map(async (person) => {
      const done = person.getByText('Analytics Report');
      const ready = person.getByText('Hold Enter');
      for (;;) {
        await done.or(ready).first().waitFor({ timeout: 30_000 });
        if (await done.isVisible()) return;
        // A text has failed: only a new press goes on.
        await person.locator('h2').first().click();
        await person.keyboard.up('Enter');
        await person.keyboard.down('Enter');
        // It may fail at once.
        await person.waitForTimeout(200);
      }
    }),
  );
  assert.equal(new Set(texted).size, 60);
  await page.getByText('Sent', { exact: true }).first().waitFor();
});
