/*
 * Registers two GET routes that list a dashboard's contacts who opted out within the query's
 * range, one as pages of JSON and one as a CSV file. Both take their items from itemsFor and so
 * share its dashboard lookup, filter and order; only the JSON route cuts them into pages.
 */
import type { OptOutReportItemDto } from '../../client/reports/opted-out/api/opt-out-report-dto.ts';
import { dashboardFor } from '../business/access.ts';
import { localTimes } from '../business/local-times.ts';
import { formatted } from '../business/phone-number.ts';
import { csvFile } from '../http/csv.ts';
import { linkedPageOf, numberIn, sorted } from '../http/lists.ts';
import type { Call } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { rangeIn } from './time-range.ts';

/** Who no longer wants a dashboard's texts, the latest first. */
export function addOptOutReport({ router, business }: Parts): void {
  function itemsFor({ user, query }: Call): OptOutReportItemDto[] {
    const { id } = dashboardFor(business, user, query.get('locationId'));
    const range = rangeIn(query);
    // OptedOutDate is asserted to be present below, so this test has to turn away contacts without
    // an optedOutUTC.
    const contacts = business.contactsOf(id).filter(({ optedOutUTC }) => range(optedOutUTC));
    return sorted(contacts, 'optedOutUTC', true).map(({ displayName, phoneNumber, optedOutUTC }) => ({
      FriendlyName: displayName,
      OptedOutDate: optedOutUTC!,
      PhoneNumber: phoneNumber,
    }));
  }

  router.on('GET', 'webservices/Reports/GetOptedOutsReport', (call) =>
    linkedPageOf(
      itemsFor(call),
      numberIn(call.query, 'page', 0),
      numberIn(call.query, 'pageSize', 100, 1),
      '/webservices/Reports/GetOptedOutsReport',
    ),
  );

  router.on('GET', 'webservices/reports/opted-out/export', (call) => {
    const localTime = localTimes(business, call);
    // Phone numbers get their dashes only in the file; the JSON keeps them as stored.
    const rows = itemsFor(call).map(({ PhoneNumber, FriendlyName, OptedOutDate }) => [
      formatted(PhoneNumber),
      FriendlyName,
      localTime(OptedOutDate),
    ]);
    return csvFile('opt-outs.csv', [['Phone number', 'Name', 'Date opted out'], ...rows]);
  });
}
