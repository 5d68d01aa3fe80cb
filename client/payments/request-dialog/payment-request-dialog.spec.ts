import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import type { PaymentDialogOptions } from '../../composer/payments/payment-requester';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { PaymentRequestDialogComponent } from './payment-request-dialog';

function open(options: PaymentDialogOptions) {
  // A spy, so that a test can tell whether the dialog has closed itself.
  const closeDialog = vi.fn();
  const dialogs = {
    getData: () => ({ data: options }),
    getModalSafe: () => undefined,
    // NEVER emits nothing, yet subscribing gives a real subscription that can be ended like any
    // other.
    subscribeDialogEvent: () => NEVER.subscribe(),
    closeDialog,
  };
  const session = new TestSession({ authViaIsLiveMode: true });
  const providers = [
    { provide: DialogService, useValue: dialogs },
    { provide: VlmNotificationService, useValue: { showFailure: vi.fn(), showSuccess: vi.fn() } },
  ];
  return { ...openAnsweredPage(PaymentRequestDialogComponent, session, providers), closeDialog, session };
}

// The fee is 30 cents plus 2.9 percent. For $75 that is 30 + 217.5 = 247.5 cents, which rounds up
// to $2.48; for $1.15 it is 33.335 cents, which rounds down to $0.33.
it.each([
  ['75', '$2.48'],
  ['1.15', '$0.33'],
  ['0.01', '$0.30'],
  ['1000.5', '$29.31'],
])('tells of the fee for $%s to the cent, half a cent up', async (amount, fee) => {
  const { request, type, text } = open({ phoneNumber: '2025550131' });
  const settings = { convenienceFee: 0.3, convenienceFeePerc: 2.9, convenienceFeeBehavior: 1 };
  (await request('authvia/settings')).flush(settings);
  await type('Amount', amount);
  await vi.waitFor(() => expect(text()).toContain(`a fee of ${fee} in addition`));
});

it('asks once for an amount above zero, and after a failure once more for the same payment, corrected or not', async () => {
  const { request, openRequests, press, type, text, closeDialog } = open({ phoneNumber: '2025550131' });
  // Left unanswered until the first try has failed, so that the contact becomes known between the
  // two tries.
  const lookup = await request('lookup/contacts');
  await openRequests();
  await type('Amount', '0');
  await press('Send Request');
  // An amount of 0 is stopped in the dialog, before anything is sent.
  expect(await openRequests()).toEqual([]);
  expect(text()).toContain('The amount must be more than $0.');

  await type('Amount', '1234.5');
  await press('Send Request');
  // Pressed again while the first request is still unanswered, which must not send a second one.
  await press('Send Request');
  const lost = await request('authvia/payments');
  expect(lost.request.body).toMatchObject({ customerPhone: '2025550131', amount: 1234.5, scheduleFor: null });
  lost.flush({}, { status: 500, statusText: 'Down' });
  await openRequests();
  expect(closeDialog).not.toHaveBeenCalled();
  // Only now it is known who that is.
  lookup.flush([{ contactId: 1, phoneNumber: '2025550131', friendlyName: 'Nora Bell' }]);
  await vi.waitFor(() => expect(text()).toContain('Nora Bell'));

  await type('Description', 'Cleaning');
  await press('Send Request');
  const second = await request('authvia/payments');
  // The whole body is compared: apart from the corrected description nothing may differ from the
  // first try, although the contact has become known since.
  expect(second.request.body).toEqual({ ...(lost.request.body as object), description: 'Cleaning' });
  second.flush({});
  await vi.waitFor(() => expect(closeDialog).toHaveBeenCalledOnce());
});

it('asks from the dashboard that it was written for, also when its user has lost that since', async () => {
  const { request, press, type, session } = open({ phoneNumber: '2025550131' });
  await type('Amount', '75');
  // Signs in with dashboard 2 alone while the dialog is open. The request must still name
  // dashboard 1, where it was written.
  session.signIn({ phoneNumbers: [{ id: 2 }] });
  await press('Send Request');
  expect((await request('authvia/payments')).request.body).toMatchObject({ dashboardId: 1 });
});

it('asks whoever leaves only while nobody knows whether the contact was asked', async () => {
  const { component, request, press, type } = open({ phoneNumber: '2025550131' });
  // The user answers no, so mayClose comes out false where it asks and true where it lets go
  // without a question.
  vi.spyOn(TestBed.inject(StandardDialogService), 'showDestructiveDialog').mockResolvedValue(false);
  await type('Amount', '75');
  const questions = [];
  // The answers follow each other in one dialog. After the 500 the request may have arrived or
  // not, and the 403 to the next try does not settle that, so both times the dialog asks. After
  // the 409 it no longer does.
  for (const status of [500, 403, 409]) {
    await press('Send Request');
    (await request('authvia/payments')).flush({}, { status, statusText: 'Not taken' });
    // Waits until mayClose gives something other than a plain false; the answer itself, which may
    // be a promise, is awaited below.
    await vi.waitFor(() => expect(component.mayClose(true)).not.toBe(false));
    questions.push(await component.mayClose(true));
  }
  expect(questions).toEqual([false, false, true]);
});
