import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { addressAs, openClient } from './client.ts';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();

test('what a contact, a colleague and a carrier change while others type stays as they have made it', async (t) => {
  const { page, service, openAs, openPortal } = await openClient(t, 'max');
  const token = new URL(await addressAs('new', service.address)).searchParams.get('access_token');
  const headers = { Authorization: `Bearer ${token}` };
  const post = (path: string, data: object) => page.request.post(`${service.address}/${path}`, { data, headers });
  const receive = (text: string) => post('simulate/text', { from: '617-555-0110', to: '202-555-0142', text });

  await receive('SMILE');
  await page.getByText('You have been subscribed to the SMILE list.').click();
  await press(page, 'Contact');
  const form = page.locator('vlm-contact-panel');
  await form.getByRole('button', { name: 'Groups' }).click();
  await form.getByText('SMILE').waitFor();
  await receive('STOP SMILE');
  await form.getByRole('button', { name: 'Notes' }).click();
  await form.getByLabel('Notes').fill('Prefers mornings');
  const [saved] = await Promise.all([
    page.waitForRequest((request) => request.method() === 'PUT' && request.url().includes('/contacts/')),
    press(page, 'Save Contact'),
  ]);
  const { notes, groupIds } = saved.postDataJSON();
  assert.deepEqual({ notes, groupIds }, { notes: 'Prefers mornings', groupIds: [] });

  const colleague = await openAs('ada', '/app/users');
  await page.goto(`${service.address}/app/users`);
  await press(page, 'Actions on Cleo Marsh');
  await press(page, 'Edit User');
  await press(colleague, 'Actions on Cleo Marsh');
  await press(colleague, 'Delete User');
  await colleague.getByRole('dialog').getByRole('button', { name: 'Delete User' }).click();
  await colleague.locator('vlm-notification', { hasText: 'The user was deleted' }).waitFor();
  await page.getByLabel('Last name').fill('Marsh-Bell');
  await press(page, 'Save Changes');
  await page.locator('vlm-notification', { hasText: 'It has been deleted meanwhile.' }).waitFor();
  await press(page, 'Cancel');
  await page.getByRole('row', { name: 'Cleo' }).waitFor({ state: 'detached' });
  // The focus has no row to go back to.
  await page.locator('tr :focus').waitFor();

  const number = '617-555-0123';
  const order = { countryCode: 'US', phoneNumber: number };
  const { locationId } = await (await post('functions/onboarding/api/webservices/hostedPhoneNumber', order)).json();
  await post('simulate/hosting', { number, status: 'carrierProcessing' });
  const portal = await openPortal();
  await portal.goto(`${service.portalAddress}/admin/accounts/3/dashboards/${locationId}`);
  await portal.locator('dd', { hasText: 'Carrier processing' }).waitFor();
  await press(portal, 'Edit dashboard');
  await post('simulate/hosting', { number, status: 'completed' });
  await portal.getByLabel('Name', { exact: true }).fill('Bakery');
  await press(portal, 'Save');
  await portal.getByRole('heading', { name: 'Bakery', exact: true }).waitFor();
  await portal.locator('dd', { hasText: 'Completed' }).waitFor();
});
