/*
 * Checks that a toast leaves free the controls its user needs next, in a wide and in a narrow
 * window. For each size the test walks from the queue through the contact dialog to a conversation
 * and its attachments, and compares the toast's box with the control's at each stop.
 */
import { test } from 'node:test';
import { openClient, waitUntil } from './client.ts';

test('toasts cover no pager, no composer and no field of a dialog', async (t) => {
  const { page } = await openClient(t, 'ada');
  // Without a word of the server the toast is at its longest.
  await page.route('**/reviews/unread/**', (route) => route.fulfill({ status: 500 }));
  const covered = async (...names: string[]) => {
    for (const name of names) {
      await waitUntil(async () => {
        const toast = (await page.locator('vlm-notification:not(.vlm-notification--new)').boundingBox())!;
        const box = (await page.locator(name).locator('visible=true').first().boundingBox())!;
        // Just the heights are compared, so a toast beside a control fails as well. A toast from
        // 700 to 760 passes with a box that begins at 760.
        return toast.y + toast.height <= box.y || box.y + box.height <= toast.y;
      });
    }
  };
  for (const size of [
    { width: 1440, height: 900 },
    { width: 390, height: 800 },
  ]) {
    await page.setViewportSize(size);
    await page.goto(new URL('/app/queue', page.url()).href);
    await page.locator('.vlm-queue__pages').waitFor();
    await covered('vlm-pagination-edit, vlm-mobile-pagination');
    await page.getByRole('button', { name: 'Dana Okafor' }).first().click();
    await page.getByRole('textbox', { name: 'Display Name' }).waitFor();
    await covered('vlm-contact-edit input', 'vlm-dialog3-footer');
    await page.getByRole('button', { name: 'Cancel' }).click();
    await page.getByText('Yes please! Can I bring my son too?').click();
    await page.locator('vlm-thread-compose3').waitFor();
    await page.reload();
    await page.locator('vlm-thread-compose3').waitFor();
    await covered('vlm-thread-compose3');
    await page.getByRole('button', { name: 'Attachments' }).click();
    await covered('vlm-compose-panel');
  }
});
