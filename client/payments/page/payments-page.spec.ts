/*
 * Runs the payments page with its lists against requests that the test answers by hand.
 * openAnsweredPage puts the page up for a TestSession, request waits for a call by part of its
 * path, flush answers it, and then the visible text is checked. The cases cover a custom date
 * range, the two clocks that dates are told by, and the row actions from button to outcome.
 */
import { TestBed } from '@angular/core/testing';
import { PaymentStatus } from '../../business/payments/payment-status';
import { PaymentRequester } from '../../composer/payments/payment-requester';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { PaymentsService } from '../payments-service';
import { PaymentsPage } from './payments-page';

// One test sets TZ to Tokyo; without this, the tests after it would run in that time zone too.
afterEach(() => vi.unstubAllEnvs());

it('lists a chosen range to the end of its last day, and asks for nothing where payments are off', async () => {
  // Payments are on for dashboard 1 and off for dashboard 2, which the test moves to at its end.
  const phoneNumbers = [1, 2].map((id) => ({ id, authViaEnabled: id === 1 }));
  const session = new TestSession({ authViaIsLiveMode: true, phoneNumbers });
  const providers = [{ provide: PaymentRequester, useValue: {} }];
  const { text, request, openRequests } = openAnsweredPage(PaymentsPage, session, providers);
  await openRequests();
  // Months count from 0, so the range is 1 to 10 March 2024. It is set after the page was opened,
  // because the page's constructor puts the filter back to all requests.
  const [customRangeStart, customRangeEnd] = [new Date(2024, 2, 1), new Date(2024, 2, 10)];
  TestBed.inject(PaymentsService).historyFilter.set({ rangeMode: 'custom', customRangeStart, customRangeEnd });
  const asked = await request('authvia/payments');
  expect(asked.request.params.get('startDate')).toBe(customRangeStart.toISOString());
  // The chosen end is midnight at the start of 10 March, so it has to be moved to the last
  // millisecond of that day, or the day itself would be left out.
  expect(asked.request.params.get('endDate')).toBe(new Date(2024, 2, 10, 23, 59, 59, 999).toISOString());
  asked.flush({ paymentRequests: [], totalCount: 0, numRequestsMade: 7, pastDueRequestsCount: 2, conversionRate: 50 });
  await vi.waitFor(() => expect(text()).toContain('Requests made 7 Past due 2 Conversion rate 50.0%'));

  // With payments off the page's loaders answer from constants: no request goes out, the counts
  // are 0, and the rate of null reads as dashes.
  session.show(phoneNumbers[1]);
  expect(await openRequests()).toEqual([]);
  expect(text()).toContain('Requests made 0 Past due 0 Conversion rate ––');
});

it('tells when a request went out by the reader’s clock, and when one is to go out by the dashboard’s', async () => {
  // Tokyo is nine hours ahead of UTC and New York in July four behind. 02:05 UTC on 2 July is
  // therefore still 2 July for the reader, but 10:05 PM on 1 July for the dashboard.
  vi.stubEnv('TZ', 'Asia/Tokyo');
  const phoneNumbers = [{ id: 1, authViaEnabled: true, timeZoneId: 'Eastern Standard Time' }];
  const session = new TestSession({ authViaIsLiveMode: true, phoneNumbers });
  const { text, request } = openAnsweredPage(PaymentsPage, session, [{ provide: PaymentRequester, useValue: {} }]);
  const time = '2026-07-02T02:05:00';
  const sent = { authviaConversationId: 'a', requestDate: time, recipient: 'Ann Lee', amountRequested: 5 };
  (await request('authvia/payments')).flush({ paymentRequests: [sent], numRequestsMade: 1 });
  const scheduled = { id: 1, creationDateUtc: time, scheduledDateUtc: time, contactName: 'Bo Ray', amountRequested: 5 };
  (await request('scheduled-payments')).flush({ scheduledPayments: [scheduled], totalCount: 1 });
  await vi.waitFor(() => expect(text()).toMatch(/07-02-26 Bo Ray 07-01-26, 10:05 PM .* 07-02-26 Ann Lee/));
});

// Each case names the button, the end of the path it posts to and the text that follows. A
// reminder leaves the status at Sent and the other two buttons in place.
it.each([
  ['Mark as paid', 'payments/c-5/mark-paid', 'Marked as paid'],
  ['Send a reminder', 'payments/c-5/request-reminder', 'Sent Mark as paid Cancel request'],
  ['Cancel request', 'payments/c-5/cancel', 'Cancelled'],
  ['Cancel request', 'scheduled-payments/5/cancel', 'No payment requests are scheduled.'],
])('%s: asks for %s, then shows "%s"', async (button, path, outcome) => {
  const session = new TestSession({ authViaIsLiveMode: true, phoneNumbers: [{ id: 1, authViaEnabled: true }] });
  // The dialog says yes at once, so actions that ask first go straight on to their request.
  const { text, request, press } = openAnsweredPage(PaymentsPage, session, [
    { provide: PaymentRequester, useValue: {} },
    { provide: StandardDialogService, useValue: { showDestructiveDialog: async () => true } },
  ]);
  const isScheduled = path.startsWith('scheduled');
  const date = '2024-03-01T09:00:00';
  const sent = { authviaConversationId: 'c-5', velmoraPaymentStatusId: PaymentStatus.sent, requestDate: date };
  const waiting = { id: 5, creationDateUtc: date, scheduledDateUtc: date };
  const [history, scheduled] = [await request('authvia/payments'), await request('authvia/scheduled-payments')];
  history.flush({ paymentRequests: isScheduled ? [] : [sent], numRequestsMade: 1 });
  scheduled.flush({ scheduledPayments: isScheduled ? [waiting] : [], totalCount: 1 });
  await press('Expand');
  // Unfolding a sent request fetches its events. A scheduled one is shown from its row alone, so
  // there is no such call to answer.
  if (!isScheduled) (await request('c-5/events')).flush({ records: [] });
  await press(button);
  const asked = await request(path);
  expect(asked.request.method).toBe('POST');
  asked.flush({});
  await vi.waitFor(() => expect(text()).toContain(outcome));
});
