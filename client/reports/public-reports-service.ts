/*
 * Builds the address of each report and hands it to the download service. Most methods gather
 * their fields and pass them to one helper that saves a file; the PDF documents go through
 * another, which adds the token to the address. Fields without a value drop out of the query on
 * the way. Nothing is held between calls, and the promise of the download is returned, so a
 * failure reaches the caller.
 */
import { inject, Service } from '@angular/core';
import { format } from 'date-fns';
import type { ContactGroup } from '../business/contacts/contact-group';
import type { ContactTag } from '../business/contacts/contact-tag';
import { apiPaths } from '../core/api/api-paths';
import { AuthApiService } from '../core/api/auth-api-service';
import { FileDownloadService } from '../core/api/file-download-service';
import type { RequestPath } from '../core/api/service-root';
import { DateTimeService } from '../core/time/date-time-service';
import { reportPaths } from './report-paths';

/**
 * Null and undefined are allowed so that callers can pass optional fields without checking them.
 */
type QueryValue = string | number | boolean | Date | readonly number[] | null | undefined;

/** Which contacts go into their file. */
interface ContactsExportFilter {
  active: boolean;
  archived: boolean;
  hasMessageHistory: boolean;
  hasNoMessageHistory: boolean;
  blocked: boolean;
  suppressed: boolean;
  optedOut: boolean;
  /**
   * Only the ids are sent; null or nothing becomes an empty list.
   */
  groupMembership?: readonly Pick<ContactGroup, 'id'>[] | null;
  tags?: readonly Pick<ContactTag, 'id'>[] | null;
}

/** Leaves out what has no value, and repeats the key for each element of a list. */
function queryOf(fields: Record<string, QueryValue>): string {
  // Tags of 4 and 9 give "tags=4&tags=9", and an empty list gives nothing at all. False, 0 and an
  // empty string count as values and stay. Dates are written in UTC. Nothing is percent-encoded,
  // so a new field that may hold "&" or "=" has to be encoded before it gets here.
  return Object.entries(fields)
    .flatMap(([key, value]) => (Array.isArray(value) ? value : [value]).map((each: QueryValue) => ({ key, each })))
    .filter(({ each }) => each !== null && each !== undefined)
    .map(({ key, each }) => `${key}=${each instanceof Date ? each.toISOString() : String(each)}`)
    .join('&');
}

/** Minutes that the local clocks are behind UTC, for the times in the file. */
const timeZoneOffset = () => new Date().getTimezoneOffset();

/** Saves what the server writes out as files, and opens in a browser what it shows as documents. */
@Service()
export class PublicReportsService {
  private readonly authApiService = inject(AuthApiService);
  private readonly dateTimeService = inject(DateTimeService);
  private readonly reportsApiService = inject(FileDownloadService);

  /** A contact's conversation; between two dates, when both are given. */
  downloadThreadMessagesReport(start: Date | undefined, end: Date | undefined, customerId: CustomerId): Promise<void> {
    // With only one of the dates both are dropped, and the whole conversation is asked for.
    const range = start && end ? { startDate: start, endDate: end } : {};
    return this.save(apiPaths.reports.threadMessages, { customerId, timeZoneOffset: timeZoneOffset(), ...range });
  }

  downloadContactsExtended(
    locationId: LocationId,
    filter: ContactsExportFilter,
    nameOrPhone: string,
    orderBy: string,
    direction: 'asc' | 'desc',
    exportContactsOptions: unknown,
  ): Promise<void> {
    const { active, archived, hasMessageHistory, hasNoMessageHistory, blocked, suppressed, optedOut } = filter;
    // The flags are picked one by one, so that other properties of the filter object do not end up
    // in the body. The direction is sent as a yes or no: "desc" gives true, "asc" false.
    const body = {
      locationId,
      ...{ active, archived, hasMessageHistory, hasNoMessageHistory, blocked, suppressed, optedOut },
      groupMembership: filter.groupMembership?.map(({ id }) => id) ?? [],
      tags: filter.tags?.map(({ id }) => id) ?? [],
      nameOrPhone,
      orderBy,
      IsOrderDesc: direction === 'desc',
      exportContactsOptions,
    };
    // The undefined keeps the place of the file name's suffix, which comes before the body.
    return this.save(reportPaths.contactsExport, { locationId, timeZoneOffset: timeZoneOffset() }, undefined, body);
  }

  getSmsChatReport(
    phoneNumberId: LocationId,
    startDate: Date,
    endDate: Date,
    routeDashboard?: LocationId,
  ): Promise<void> {
    // Without a route dashboard its key is left out of the query.
    const query = { phoneNumberId, startDate, endDate, timeZoneOffset: timeZoneOffset(), routeDashboard };
    return this.save(reportPaths.smsChatReport, query);
  }

  /** Takes the days as the local clocks have them, as the report itself does, and names them in the file's name. */
  getUsageReport(start: Date, end: Date): Promise<void> {
    // Moves the local clock time to UTC unchanged: midnight on 1 March becomes
    // 2024-03-01T00:00:00.000Z in any time zone. That is why no offset is sent along.
    const [startDate, endDate] = [start, end].map((date) => this.dateTimeService.convertToUtcDateTime(date));
    // Formats the original dates, not the moved ones: west of UTC, midnight UTC would be named
    // after the day before. 1 to 15 March gives "_03-01-2024_03-15-2024".
    const suffix = [start, end].map((date) => `_${format(date, 'MM-dd-yyyy')}`).join('');
    return this.save(reportPaths.usageReport, { startDate, endDate }, suffix);
  }

  getUsersReportByDashboard(locationId: LocationId, startDate: Date, endDate: Date): Promise<void> {
    // Here the dates remain the same instants, unlike in the usage report: at 300 minutes behind
    // UTC, local midnight is sent as 05:00Z, with the offset beside it.
    const query = { locationId, startDate, endDate, timeZoneOffset: timeZoneOffset() };
    return this.save(reportPaths.usersReportByDashboard, query);
  }

  getUsersReportByUser(userId: number, startDate: Date, endDate: Date): Promise<void> {
    const query = { userId, startDate, endDate, timeZoneOffset: timeZoneOffset() };
    return this.save(reportPaths.usersReportByUser, query);
  }

  getOptOutReport(locationId: LocationId, startDate: Date, endDate: Date): Promise<void> {
    return this.save(reportPaths.optOutReport, { locationId, startDate, endDate, timeZoneOffset: timeZoneOffset() });
  }

  getLoginReport(startDate: Date, endDate: Date): Promise<void> {
    return this.save(reportPaths.loginReport, { startDate, endDate, timeZoneOffset: timeZoneOffset() });
  }

  getTagsReport(
    phoneNumberId: LocationId,
    startDate: Date,
    endDate: Date,
    tags: readonly number[],
    isWithArchived: boolean | undefined,
  ): Promise<void> {
    // An untouched box is undefined and would vanish from the query; as a Boolean it is sent as
    // "false".
    return this.save(reportPaths.taggedMessagesReport, {
      phoneNumberId,
      timeZoneOffset: timeZoneOffset(),
      startDate,
      endDate,
      includeMessagesFromArchivedContacts: Boolean(isWithArchived),
      tags,
    });
  }

  getKeywordsReport(locationId: LocationId, startDate: Date, endDate: Date): Promise<void> {
    // The keyword reports take the offset under another key than the other files.
    return this.save(reportPaths.keywordsReport, { locationId, startDate, endDate, utcOffset: timeZoneOffset() });
  }

  getKeywordsByKeywordReport(locationId: LocationId, keywordId: number, startDate: Date, endDate: Date): Promise<void> {
    const query = { locationId, keywordId, startDate, endDate, utcOffset: timeZoneOffset() };
    return this.save(reportPaths.keyboardsReportByKeyboard, query);
  }

  /** Who may use a dashboard. */
  getUsers(locationId: LocationId): Promise<void> {
    return this.save(reportPaths.users, { locationId });
  }

  /** Without an end the file goes up to now. */
  getPaymentReport(
    filterId: number,
    startDate: Date | undefined,
    endDate: Date | undefined,
    showPastDueOnly: boolean | undefined,
    contactId: ContactId | undefined,
    dashboardId: LocationId | undefined,
    sort: 'asc' | 'desc',
    sortField: number,
  ): Promise<void> {
    // A missing start is left out, while a missing end is filled with the present moment. The
    // past-due flag is made a Boolean so that it is sent even when it was not given.
    return this.save(reportPaths.paymentsExport, {
      filterId,
      browserUTCOffset: timeZoneOffset(),
      startDate,
      endDate: endDate ?? new Date(),
      contactId,
      dashboardId,
      showPastDueOnly: Boolean(showPastDueOnly),
      sort,
      sortField,
    });
  }

  getCampaignRecipientsReport(campaignId: number): Promise<void> {
    // The id is part of the path here, not of the query.
    return this.save([reportPaths.p2pCampaignRecipients, campaignId], { timeZoneOffset: timeZoneOffset() });
  }

  getCampaignReport(campaignId: number): Promise<void> {
    // Opened and not saved, since the server shows it as a PDF; the id becomes the document's
    // name, as in "5.pdf".
    return this.open([reportPaths.p2pCampaignAnalytic, `${campaignId}.pdf`]);
  }

  getInvoiceReport(invoiceId: number): Promise<void> {
    return this.open([reportPaths.invoice, `${invoiceId}.pdf`]);
  }

  getInvoiceRefundReport(invoiceId: number): Promise<void> {
    return this.open([reportPaths.invoiceRefund, `${invoiceId}.pdf`]);
  }

  /**
   * The suffix goes into the file's name, and the body is needed only by the contacts export. Both
   * are passed on as undefined otherwise.
   */
  private save(path: RequestPath, query: Record<string, QueryValue>, suffix?: string, body?: object): Promise<void> {
    return this.reportsApiService.createRequest(`${this.authApiService.url(path)}?${queryOf(query)}`, suffix, body);
  }

  /** A browser sends no headers of ours, so that the address carries the token; it may hold characters of its own. */
  private open(path: RequestPath): Promise<void> {
    // The offset is always there, so the address already has its "?" and the token can follow with
    // "&".
    const address = `${this.authApiService.url(path)}?${queryOf({ timeZoneOffset: timeZoneOffset() })}`;
    // The token is fetched only when the download service calls this function, not while the
    // address is built. Encoding turns "a+b/c&d=" into "a%2Bb%2Fc%26d%3D"; left as it is, the "&"
    // would end the token early.
    return this.reportsApiService.openUrl(address, async () => {
      return `&token=${encodeURIComponent(await this.authApiService.getToken())}`;
    });
  }
}
