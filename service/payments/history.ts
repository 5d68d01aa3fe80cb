/*
 * Answers the questions that users ask about payment requests: the list, the events of one
 * request, a CSV export and the payments still scheduled. List and export both go through
 * requestsFor, which finds the contact or dashboard for the user, picks the time range, brings due
 * statuses up to date, filters and sorts. Paging comes after that, so totals cover the whole
 * selection and the export holds all of it. Apart from those status updates nothing is changed
 * here.
 */
import { TZDate } from '@date-fns/tz';
import { startOfMonth } from 'date-fns/startOfMonth';
import { startOfYear } from 'date-fns/startOfYear';
import { subDays } from 'date-fns/subDays';
import type {
  PaymentRequestDetailDto,
  PaymentRequestDto,
  PaymentsHistoryDto,
} from '../../client/business/payments/payment-dto.ts';
import type { ScheduledPaymentsDto } from '../../client/payments/api/payments-dto.ts';
import { dashboardFor, finder } from '../business/access.ts';
import { localTimes } from '../business/local-times.ts';
import type { PaymentRequest } from '../business/records.ts';
import { csvFile } from '../http/csv.ts';
import { addition } from '../http/dialect.ts';
import { minutesBehind, numberIn, pageOf, sorted } from '../http/lists.ts';
import type { Call } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import type { TimeRange } from '../reports/time-range.ts';
import { rangeIn } from '../reports/time-range.ts';
import type { PaymentRequests } from './payment-requests.ts';

const statusNames: Record<PaymentRequest['status'], string> = {
  2: 'Sent',
  3: 'Paid',
  4: 'Cancelled',
  5: 'Failed',
  6: 'Past Due',
  7: 'Marked as paid',
};

/** The numbers by which requests name a column. */
const columns = ['timeUTC', 'recipient', 'description', 'amount', 'status'] as const;

/**
 * Paid by card (3) and marked as paid by a user (7) both count towards the conversion rate.
 */
const isPaid = ({ status }: PaymentRequest) => status === 3 || status === 7;
const isPastDue = ({ status }: PaymentRequest) => status === 6;

/** The range that a request names by its number: only the last of them, which others leave out, has dates. */
function chosenRange(query: URLSearchParams): TimeRange {
  // The position in this list is the filterId: 0 for everything, 1 for the last seven days, 2 for
  // this month, 3 for this year. Reordering it changes what requests get.
  const starts = [
    () => new Date(0),
    (now: Date) => subDays(now, 7),
    (now: Date) => startOfMonth(now),
    (now: Date) => startOfYear(now),
  ];
  // A filterId of 4 lies past the end and finds no function, so rangeIn reads the dates from the
  // query instead.
  const start = starts[numberIn(query, 'filterId', starts.length)];
  if (!start) return rangeIn(query);
  const behind = minutesBehind(query, 'browserUTCOffset');
  // Turns minutes behind UTC into an offset by formatting them as a time of day: 300 becomes 05:00
  // and so "-05:00", while -330 becomes "+05:30".
  const zone = `${behind > 0 ? '-' : '+'}${new Date(Math.abs(behind) * 60_000).toISOString().slice(11, 16)}`;
  // The TZDate makes months and years begin at the reader's midnight, not the server's. At
  // "-05:00" a month starts at 05:00 UTC.
  const from = start(new TZDate(Date.now(), zone)).getTime();
  // A missing time parses to NaN, which fails the comparison, so such an item is left out even
  // when everything is asked for.
  return (timeUTC) => Date.parse(timeUTC ?? '') >= from;
}

/** What contacts were asked to pay, and what they will be. */
export function addPaymentHistory({ router, business }: Parts, requests: PaymentRequests): void {
  const contactOf = finder(business, business.contacts, 'contact');

  /** Those of a contact, or of a whole dashboard. */
  function requestsFor({ user, query }: Call): PaymentRequest[] {
    const contactId = query.get('contactId');
    // A contactId takes precedence, and the dashboardId is then not looked at.
    const owner = contactId
      ? { contactId: contactOf(user, contactId).id }
      : { locationId: dashboardFor(business, user, query.get('dashboardId')).id };
    const range = chosenRange(query);
    const isOwned = (item: PaymentRequest) =>
      'contactId' in owner ? item.contactId === owner.contactId : item.locationId === owner.locationId;
    const found = business.payments.filter((item) => isOwned(item) && range(item.timeUTC));
    // This can change a stored status from sent to past due, so it must run before the past due
    // filter and before sorting by status.
    for (const item of found) requests.checkTerms(item);
    const wanted = query.get('showPastDueOnly') === 'true' ? found.filter(isPastDue) : found;
    // An index outside the columns falls back to timeUTC, and the last argument is true unless the
    // query says "asc".
    return sorted(wanted, columns[numberIn(query, 'sortField', 0)] ?? columns[0], query.get('sort') !== 'asc');
  }

  router.on('GET', 'webservices/authvia/payments', (call): PaymentsHistoryDto => {
    const found = requestsFor(call);
    const page = numberIn(call.query, 'pageNumber', 0);
    const { items, totalCount } = pageOf(found, page, numberIn(call.query, 'pageSize', 100, 1));
    // The counts and the rate come from found and not from items, so they are the same on each
    // page. Three paid out of four give 75; without requests the rate is null, which avoids
    // dividing by zero.
    return {
      paymentRequests: items.map((item): PaymentRequestDto => ({
        amountRequested: item.amount,
        authviaConversationId: item.conversationId,
        contactId: item.contactId,
        description: item.description,
        isPastDue: isPastDue(item),
        orderReferenceId: item.reference,
        recipient: item.recipient,
        reminderWasSent: item.isReminded,
        requestDate: item.timeUTC,
        velmoraPaymentStatusId: item.status,
        totalPaymentRequests: totalCount,
      })),
      numRequestsMade: totalCount,
      ...addition({
        pastDueRequestsCount: found.filter(isPastDue).length,
        conversionRate: totalCount ? (found.filter(isPaid).length / totalCount) * 100 : null,
      }),
    };
  });

  router.on('GET', 'webservices/authvia/conversations/:id/events', ({ user, path }): PaymentRequestDetailDto => {
    const { events } = requests.find(user, path.id);
    return { records: events.map(({ timeUTC, text }) => ({ timestampUtc: timeUTC, description: text })) };
  });

  router.on('GET', 'webservices/authvia/payments/export', (call) => {
    const localTime = localTimes(business, call, 'browserUTCOffset');
    // The amount is written with two decimals and without a currency sign, so 85.5 becomes 85.50.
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

  router.on('GET', 'webservices/authvia/scheduled-payments', ({ user, query }): ScheduledPaymentsDto => {
    const { id: locationId } = dashboardFor(business, user, query.get('dashboardId'));
    const found = [...business.scheduledPayments.values()]
      .filter((item) => item.locationId === locationId)
      .map((item) => {
        // Relies on scheduled payments being removed together with their contact: an entry left
        // behind would make this throw and fail the whole list.
        const { displayName, phoneNumber } = business.contacts.get(item.contactId)!;
        return {
          id: item.id,
          creationDateUtc: item.createdUTC,
          contactId: item.contactId,
          contactName: displayName || phoneNumber,
          description: item.description,
          amountRequested: item.amount,
          scheduledDateUtc: item.timeUTC,
          referenceNumber: item.reference,
        };
      });
    // Sorting follows the mapping because sortField is here the name of a field in the answer,
    // such as contactName, and not a number as in the list of requests.
    const ordered = sorted(found, query.get('sortField') ?? 'scheduledDateUtc', query.get('sort') !== 'asc');
    const { items, totalCount } = pageOf(ordered, numberIn(query, 'pageNumber', 0), numberIn(query, 'pageSize', 25, 1));
    return { scheduledPayments: items, totalCount };
  });
}
