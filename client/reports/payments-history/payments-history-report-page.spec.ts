/*
 * Follows one payments page from its first load through a row's details to the download, with the
 * requests answered by hand.
 */
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import type { PaymentsHistoryReportItemDto } from './api/payments-history-report-dto';
import { PaymentsHistoryReportPage } from './payments-history-report-page';

/**
 * Local noon keeps the day at 03-10-24 in whichever time zone the test runs.
 */
const payment: PaymentsHistoryReportItemDto = {
  amountRequested: 1234.5,
  authviaConversationId: 'a1',
  contactId: 1,
  description: 'Crown',
  isPastDue: true,
  orderReferenceId: 'HD-1',
  recipient: 'Dana Okafor',
  reminderWasSent: false,
  requestDate: new Date(2024, 2, 10, 12).toISOString(),
  velmoraPaymentStatusId: 7,
  totalPaymentRequests: 2,
};

it('asks once for the details of a row, again after a failure, and saves the file of the rows on show', async () => {
  const session = new TestSession({ phoneNumbers: [{ id: 1 }, { id: 2 }] });
  const { text, request, openRequests, press } = openAnsweredPage(PaymentsHistoryReportPage, session);
  // Status 1 has no name, so this row's text has to end with the amount.
  const unknown = { ...payment, authviaConversationId: 'a2', recipient: 'Sam Bell', velmoraPaymentStatusId: 1 };
  (await request('authvia/payments')).flush({ paymentRequests: [payment, unknown], numRequestsMade: 2 });
  await openRequests();
  expect(text()).toContain('2 entries');
  expect(text()).toContain('Dana Okafor Crown 1,234.50 Marked as paid');
  expect(text()).toMatch(/Sam Bell Crown 1,234\.50$/);

  const events = 'authvia/conversations/a1/events';
  // Both rows bear this date; the request for a1 shows that the first one is pressed.
  const row = '03-10-24';
  await press(row);
  (await request(events)).flush({}, { status: 500, statusText: 'Down' });
  await press('Try again');
  (await request(events)).flush({ records: [{ timestampUtc: '2024-03-10T12:00:00', description: 'Request sent' }] });
  await openRequests();
  expect(text()).toMatch(/REFERENCE HD-1 .* Request sent/);
  // Closing and opening the row again asks for nothing, since its details are held.
  await press(row);
  await press(row);
  expect(await openRequests()).toEqual([]);

  // The rows of dashboard 1 stay on show, so the file is still expected for 1 and not for 2.
  session.show({ id: 2 });
  expect(await openRequests()).toEqual([]);
  await press('Download');
  expect(await openRequests()).toEqual([expect.stringMatching(/payments\/export\?filterId=4&.*&dashboardId=1&/)]);
});
