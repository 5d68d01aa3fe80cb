import { TestBed } from '@angular/core/testing';
import { PaymentRequester } from '../../composer/payments/payment-requester';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { PaymentsService } from '../payments-service';
import { PaymentsPage } from './payments-page';

it('lists a chosen range to the end of its last day, and asks for nothing where payments are off', async () => {
  const phoneNumbers = [1, 2].map((id) => ({ id, authViaEnabled: id === 1 }));
  const session = new TestSession({ authViaIsLiveMode: true, phoneNumbers });
  const providers = [{ provide: PaymentRequester, useValue: {} }];
  const { text, request, openRequests } = openAnsweredPage(PaymentsPage, session, providers);
  await openRequests();
  const [customRangeStart, customRangeEnd] = [new Date(2024, 2, 1), new Date(2024, 2, 10)];
  TestBed.inject(PaymentsService).historyFilter.set({ rangeMode: 'custom', customRangeStart, customRangeEnd });
  const asked = await request('authvia/payments');
  expect(asked.request.params.get('startDate')).toBe(customRangeStart.toISOString());
  expect(asked.request.params.get('endDate')).toBe(new Date(2024, 2, 10, 23, 59, 59, 999).toISOString());
  asked.flush({ paymentRequests: [], totalCount: 0, numRequestsMade: 7, pastDueRequestsCount: 2, conversionRate: 50 });
  await vi.waitFor(() => expect(text()).toContain('Requests made 7 Past due 2 Conversion rate 50.0%'));

  session.show(phoneNumbers[1]);
  expect(await openRequests()).toEqual([]);
  expect(text()).toContain('Requests made 0 Past due 0 Conversion rate ––');
});
