/*
 * Runs the payments settings page against a test session and requests that are answered by hand.
 * Each test opens the page, flushes the settings it loads, works the controls, and checks the text
 * or the requests that follow. A save makes two requests to the same address, first a read of the
 * newest settings and then the write, so the order of the awaited requests matters.
 */
import { PaymentRequester } from '../../composer/payments/payment-requester';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { PaymentsSettingsPage } from './payments-settings-page';

/**
 * The settings as the server returns them, with no fee. Tests that need other values spread this
 * record and override single fields.
 */
const settings = {
  brandColor: '00596b',
  convenienceFee: null,
  convenienceFeePerc: null,
  convenienceFeeBehavior: 0,
  daysUntilDelinquent: 30,
  merchantName: 'Harbor Dental',
};

it('shows whether payments are on for the chosen dashboard, also after the switch of another was refused', async () => {
  const phoneNumbers = [1, 2].map((id) => ({ id, authViaEnabled: true }));
  const session = new TestSession({ isAdministrator: true, authViaIsLiveMode: true, phoneNumbers });
  const { text, request, openRequests, press } = openAnsweredPage(PaymentsSettingsPage, session, [
    { provide: PaymentRequester, useValue: {} },
    { provide: VlmNotificationService, useValue: { showFailure: vi.fn() } },
  ]);
  (await request('authvia/settings')).flush(settings);
  await openRequests();
  await press('Payments Enabled');
  // The refusal comes when the switch has already moved, and the stored state of the dashboard
  // must not follow it.
  (await request('settings/dashboard')).flush({}, { status: 500, statusText: 'Down' });
  await vi.waitFor(() => expect(text()).toContain('Payments Disabled'));
  expect(session.currentLocation?.authViaEnabled).toBe(true);
  // A text that waits there is no reason for the switch to jump back.
  session.changeLocation(1, { arrivedMessagesCount: 1 });
  await openRequests();
  expect(text()).toContain('Payments Disabled');

  // Another dashboard loads the settings again and puts the switch to its own stored value, which
  // is on.
  session.show(phoneNumbers[1]);
  (await request('authvia/settings')).flush(settings);
  await vi.waitFor(() => expect(text()).toContain('Payments Enabled'));
});

it('asks for the fee that contacts are to pay', async () => {
  const session = new TestSession({ isAdministrator: true, phoneNumbers: [{ id: 1, authViaEnabled: true }] });
  const { request, openRequests, press, text } = openAnsweredPage(PaymentsSettingsPage, session, [
    { provide: PaymentRequester, useValue: {} },
  ]);
  (await request('authvia/settings')).flush(settings);
  await openRequests();
  await press('Contacts pay the fee in addition');
  await openRequests();
  // With both fees null the page stops before its first read, so no request may be open
  // afterwards.
  await press('Save Changes');
  await vi.waitFor(() => expect(text()).toContain('Please enter a fixed fee or a percentage.'));
  expect(await openRequests()).toEqual([]);
});

it('saves a fee together with who pays it, and leaves the rest as others have set it', async () => {
  const phoneNumbers = [{ id: 1, authViaEnabled: true }];
  const session = new TestSession({ isAdministrator: true, authViaIsLiveMode: true, phoneNumbers });
  const { request, openRequests, press } = openAnsweredPage(PaymentsSettingsPage, session, [
    { provide: PaymentRequester, useValue: {} },
  ]);
  (await request('authvia/settings')).flush({ ...settings, convenienceFee: 2 });
  // The fields get their values a moment after they are drawn.
  await openRequests();
  await press('Contacts pay the fee in addition');
  await openRequests();
  await press('Save Changes');
  // The read before the write brings newer values. The user changed who pays, so the fee of 2 goes
  // with it instead of the newer 5, while the untouched days follow the server to 14.
  (await request('authvia/settings')).flush({ ...settings, convenienceFee: 5, daysUntilDelinquent: 14 });
  expect((await request('authvia/settings')).request.body).toEqual({
    merchantName: 'Harbor Dental',
    daysUntilDelinquent: 14,
    convenienceFee: 2,
    convenienceFeePerc: null,
    convenienceFeeBehavior: 1,
  });
});

it('keeps the box of the payment terms while it is empty, and refuses fees and days that are none', async () => {
  const session = new TestSession({
    isAdministrator: true,
    authViaIsLiveMode: true,
    phoneNumbers: [{ id: 1, authViaEnabled: true }],
  });
  const { request, openRequests, press, type } = openAnsweredPage(PaymentsSettingsPage, session, [
    { provide: PaymentRequester, useValue: {} },
  ]);
  (await request('merchant-set-up')).flush({ url: '' });
  (await request('authvia/settings')).flush({ ...settings, convenienceFeeBehavior: 1 });
  await openRequests();
  // Angular's form binding hears the input event and not the assignment to value, so both are
  // needed.
  const typeDays = async (days: string) => {
    const box = document.querySelector<HTMLInputElement>('[name="terms"] input')!;
    box.value = days;
    box.dispatchEvent(new Event('input'));
    await openRequests();
  };
  // Had the emptied box disappeared, the next typeDays would find no element and throw.
  await typeDays('');
  await typeDays('45');
  await type('Fixed fee', '5');
  await type('Percentage', '2.9');
  // One field is wrong at a time and is put right before the next, so that each wrong value alone
  // has to stop the save: 1.5 days, a fee of -5 and 500 percent.
  for (const [enterWrong, enterRight] of [
    [() => typeDays('1.5'), () => typeDays('45')],
    [() => type('Fixed fee', '-5'), () => type('Fixed fee', '5')],
    [() => type('Percentage', '500'), () => type('Percentage', '2.9')],
  ]) {
    await enterWrong();
    await press('Save Changes');
    expect(await openRequests()).toEqual([]);
    await enterRight();
  }
  await press('Save Changes');
  (await request('authvia/settings')).flush(settings);
  const right = { daysUntilDelinquent: 45, convenienceFee: 5, convenienceFeePerc: 2.9 };
  expect((await request('authvia/settings')).request.body).toMatchObject(right);
});
