/*
 * Runs the contact page against answered requests and checks two overlaps: typing that goes on
 * while contacts are being saved, and an address whose first save failed. Requests are answered in
 * the order the page sends them. A save reads the account again before it writes, so another
 * 'account/1' has to be answered ahead of each write.
 */
import { Component, inject } from '@angular/core';
import { openAnsweredPage } from '@client/testing/answered-page';
import { TestSession } from '@client/testing/test-session';
import { AdminAccountService } from '../admin-account-service';
import { AdminAccountContact } from './admin-account-contact';

@Component({
  imports: [AdminAccountContact],
  template: '<vlm-admin-account-contact />',
  providers: [AdminAccountService],
})
class Host {
  constructor() {
    // The host's constructor runs before its template creates the child, so the page finds an
    // account id from its start.
    inject(AdminAccountService).accountId.set(1);
  }
}

it('keeps what is typed while the contacts are saved, and no more than the digits of a number', async () => {
  const { request, press, type } = openAnsweredPage(Host, new TestSession());
  (await request('account/1')).flush({ accountId: 1, country: 'US' });
  await type('Phone Number', '(202) 555 0199');
  await press('Save contacts');
  // The customer has entered one, too.
  (await request('account/1')).flush({ accountId: 1, country: 'US', billingContactEmail: 'ada@harbor.example' });
  const save = await request('account/1/contacts');
  expect(save.request.body).toMatchObject({
    mainContactPhoneNumber: '2025550199',
    billingContactEmail: 'ada@harbor.example',
  });
  // Typed after the request body was made, so it is not part of this save and must still stand in
  // the field once the save is answered.
  await type('Last Name', 'Bell');
  save.flush(null);
  const valueOf = (label: string) => document.querySelector<HTMLInputElement>(`[label="${label}"] input`)!.value;
  await vi.waitFor(() => expect(valueOf('Phone Number')).toBe('202-555-0199'));
  expect(valueOf('Last Name')).toBe('Bell');
});

it('tries an address that could not be saved once more with the next field', async () => {
  const { request, type, leave } = openAnsweredPage(Host, new TestSession());
  const account = { accountId: 1, country: 'US', city: 'Washington' };
  (await request('account/1')).flush(account);
  await type('City', 'Norfolk');
  leave('City');
  (await request('account/1')).flush(account);
  // The failure leaves 'Norfolk' unsaved while the account goes on answering 'Washington', so the
  // next write has to carry the city along with the street.
  (await request('account/1/address')).flush({ message: 'Busy' }, { status: 500, statusText: 'Error' });
  (await request('account/1')).flush(account);

  await type('Street address', '12 Harbor Street');
  leave('Street address');
  (await request('account/1')).flush(account);
  const { body } = (await request('account/1/address')).request;
  expect(body).toMatchObject({ city: 'Norfolk', streetAddress: '12 Harbor Street' });
});
