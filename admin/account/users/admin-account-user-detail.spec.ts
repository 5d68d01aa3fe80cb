/*
 * Checks that the user detail follows its inputs and the stored data, even when answers arrive
 * late or a save is refused. A small host component supplies the inputs, so the user can be
 * switched while a request is still open.
 */
import { Component, signal } from '@angular/core';
import { openAnsweredPage } from '@client/testing/answered-page';
import { TestSession } from '@client/testing/test-session';
import { AdminAccountUserDetailView } from './admin-account-user-detail';

/**
 * The dashboards are left out on purpose or not needed: the test expects 'No Rows' for them.
 */
const detailOf = (id: number, firstName: string) => ({
  user: { id, firstName, lastName: 'Ferrer', email: `${firstName}@harbor.example` },
  activeDashboardCount: 0,
  deletedDashboardCount: 0,
  mfaEnabled: true,
  mfaPhoneNumber: '2025550186',
});

it('shows only the user of the address, and after a refused phone number the stored one', async () => {
  // Lives outside the host, so the test can switch the user.
  const userId = signal(7);
  @Component({
    imports: [AdminAccountUserDetailView],
    template: '<vlm-admin-account-user-detail [accountId]="1" [list]="list" [userId]="userId()" />',
  })
  class Host {
    protected readonly userId = userId;
    protected readonly list = { reload: vi.fn() };
  }
  const { request, press, type, text } = openAnsweredPage(Host, new TestSession());
  const late = await request('accountusers/1/7');
  userId.set(8);
  const wanted = await request('accountusers/1/8');
  wanted.flush(detailOf(8, 'Max'));
  // The answer for user 7 arrives after the one for user 8 and must not replace it.
  late.flush(detailOf(7, 'Ada'));
  await vi.waitFor(() => expect(text()).toContain('Max Ferrer'));
  expect(text()).not.toContain('Ada');
  expect(text()).toContain('No Rows');

  await type('MFA Phone Number', '202-555-0199');
  await press('Save phone number');
  const save = await request('accountusers/1/8/mfa-phone');
  expect(save.request.body).toEqual({ phoneNumber: '202-555-0199' });
  save.flush({ message: 'No texts there' }, { status: 400, statusText: 'Refused' });
  // The refusal is followed by a new read of the user, which has to be answered.
  (await request('accountusers/1/8')).flush(detailOf(8, 'Max'));
  const box = document.querySelector<HTMLInputElement>('[label="MFA Phone Number"] input')!;
  // The box drops the refused 0199 and shows the stored number, with dashes added to 2025550186.
  await vi.waitFor(() => expect(box.value).toBe('202-555-0186'));
});
