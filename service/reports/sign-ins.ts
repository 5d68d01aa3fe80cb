/*
 * Registers two GET routes that list attempts to sign in within the query's range, one as pages of
 * JSON and one as a CSV file. Both read itemsFor, which selects by the account of the signed-in
 * user, not by a dashboard.
 */
import type { LoginReportDto, LoginReportItemDto } from '../../client/reports/login-audit/api/login-report-dto.ts';
import { localTimes } from '../business/local-times.ts';
import { csvFile } from '../http/csv.ts';
import { numberIn, pageOf } from '../http/lists.ts';
import type { Call } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { rangeIn } from './time-range.ts';

/** Who signed in to the account, or tried to, the latest first. */
export function addSignInReport({ router, business }: Parts): void {
  function itemsFor({ user: { accountId }, query }: Call): LoginReportItemDto[] {
    const range = rangeIn(query);
    // The user name comes from the record of the attempt, not from a lookup of the user, so
    // attempts outlast a deleted user. The order relies on signIns being stored oldest first;
    // reverse works on the new array from map and leaves the records alone.
    return business.signIns
      .filter((signIn) => signIn.accountId === accountId && range(signIn.timeUTC))
      .map(({ userName, timeUTC, device, ipAddress, isSuccessful }) => ({
        userName,
        loginTimestamp: timeUTC,
        deviceType: device,
        ipAddress,
        success: isSuccessful,
      }))
      .reverse();
  }

  router.on('GET', 'webservices/Reports/login-audit', (call): LoginReportDto => {
    const [page, pageSize] = [numberIn(call.query, 'pageNumber', 0), numberIn(call.query, 'pageSize', 100, 1)];
    const { items, totalCount } = pageOf(itemsFor(call), page, pageSize);
    return { Items: items, TotalCount: totalCount };
  });

  router.on('GET', 'webservices/reports/login-audit/export', (call) => {
    const localTime = localTimes(business, call);
    const rows = itemsFor(call).map(({ userName, loginTimestamp, ipAddress, deviceType, success }) => [
      userName,
      localTime(loginTimestamp),
      ipAddress,
      deviceType,
      success ? 'Successful' : 'Failed',
    ]);
    return csvFile('logins.csv', [['User name', 'Time stamp', 'IP address', 'Device type', 'Result'], ...rows]);
  });
}
