/*
 * Registers three GET routes on payment requests: a page of them, the events of one, and a CSV
 * file. The list and the file share requestsFor, which looks up the dashboard named in the query
 * and keeps its requests within the range. The events route goes the other way: it finds the
 * request by its conversation id, then checks the user against the dashboard that the request
 * belongs to.
 */
import type { PaymentRequestDetailDto } from '../../client/business/payments/payment-dto.ts';
import type {
  PaymentsHistoryReportDto,
  PaymentsHistoryReportItemDto,
} from '../../client/reports/payments-history/api/payments-history-report-dto.ts';
import { dashboardFor } from '../business/access.ts';
import { localTimes } from '../business/local-times.ts';
import type { PaymentRequest } from '../business/records.ts';
import { csvFile } from '../http/csv.ts';
import { numberIn, pageOf } from '../http/lists.ts';
import type { Call } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { rangeIn } from './time-range.ts';

/**
 * Has to stay the same number as the "Past Due" entry of statusNames, or JSON and file would
 * disagree.
 */
const pastDue = 6;
/**
 * Only the file uses these words; the JSON carries the number itself.
 */
const statusNames: Record<PaymentRequest['status'], string> = {
  2: 'Sent',
  3: 'Paid',
  4: 'Cancelled',
  5: 'Failed',
  6: 'Past Due',
  7: 'Marked as paid',
};

/** What a dashboard asked its contacts to pay, the latest first. */
export function addPaymentsReport({ router, business }: Parts): void {
  function requestsFor({ user, query }: Call): PaymentRequest[] {
    const { id } = dashboardFor(business, user, query.get('dashboardId'));
    const range = rangeIn(query);
    // filter returns a new array, so reverse leaves business.payments untouched. Nothing sorts
    // here: the latest come first only as long as payments are stored oldest first.
    return business.payments.filter(({ locationId, timeUTC }) => locationId === id && range(timeUTC)).reverse();
  }

  router.on('GET', 'webservices/authvia/payments', (call): PaymentsHistoryReportDto => {
    const requests = requestsFor(call);
    const page = numberIn(call.query, 'pageNumber', 0);
    const { items, totalCount } = pageOf(requests, page, numberIn(call.query, 'pageSize', 100, 1));
    return {
      paymentRequests: items.map((item): PaymentsHistoryReportItemDto => ({
        amountRequested: item.amount,
        authviaConversationId: item.conversationId,
        contactId: item.contactId,
        description: item.description,
        isPastDue: item.status === pastDue,
        orderReferenceId: item.reference,
        recipient: item.recipient,
        reminderWasSent: item.isReminded,
        requestDate: item.timeUTC,
        velmoraPaymentStatusId: item.status,
        totalPaymentRequests: totalCount,
      })),
      numRequestsMade: totalCount,
    };
  });

  router.on('GET', 'webservices/authvia/conversations/:id/events', ({ user, path }): PaymentRequestDetailDto => {
    const found = business.payments.find(({ conversationId }) => conversationId === path.id);
    if (!found) throw new HttpError(404, 'There is no such payment request.');
    // Called for its check alone: it throws when the user may not see the dashboard, before any
    // event is handed out.
    dashboardFor(business, user, found.locationId);
    return { records: found.events.map(({ timeUTC, text }) => ({ timestampUtc: timeUTC, description: text })) };
  });

  router.on('GET', 'webservices/authvia/payments/export', (call) => {
    const localTime = localTimes(business, call, 'browserUTCOffset');
    // toFixed gives each amount two decimals, so 12.5 is written as 12.50.
    const rows = requestsFor(call).map((item) => [
      localTime(item.timeUTC),
      item.recipient,
      item.description,
      item.amount.toFixed(2),
      statusNames[item.status],
      item.reference,
    ]);
    return csvFile('payments.csv', [['Date', 'Contact', 'Description', 'Amount', 'Status', 'Reference'], ...rows]);
  });
}
