/*
 * Checks the addresses that the report service builds, with the download service replaced by
 * mocks, so that no file is fetched or opened. A table of calls covers the queries; separate tests
 * cover the token of a document and the days of the usage report.
 */
import { TestBed } from '@angular/core/testing';
import { endOfDay } from 'date-fns';
import { AccessTokenSource } from '../core/api/access-token-source';
import { FileDownloadService } from '../core/api/file-download-service';
import { TestSession } from '../testing/test-session';
import { PublicReportsService } from './public-reports-service';

const start = new Date(2024, 2, 1);
/**
 * The last millisecond of the day, 23:59:59.999 on the local clock.
 */
const end = endOfDay(new Date(2024, 2, 15));
const [from, to] = [start.toISOString(), end.toISOString()];

describe('PublicReportsService', () => {
  const createRequest = vi.fn<(url: string, suffix?: string) => Promise<void>>(async () => undefined);
  const openUrl = vi.fn<(root: string, suffix: () => Promise<string>) => Promise<void>>(async () => undefined);
  let reports: PublicReportsService;

  beforeEach(() => {
    // With the clock stopped at the end date, a file "up to now" gets exactly that date.
    vi.useFakeTimers({ now: end });
    // A fixed offset makes the queries the same in each time zone. It changes only what this
    // method returns, not how dates are converted.
    vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(300);
    TestBed.configureTestingModule({
      providers: [
        new TestSession().providers,
        { provide: AccessTokenSource, useValue: { resolveAccessToken: async () => ({ accessToken: 'a+b/c&d=' }) } },
        { provide: FileDownloadService, useValue: { createRequest, openUrl } },
      ],
    });
    reports = TestBed.inject(PublicReportsService);
  });
  // The offset is mocked on the prototype that all dates share, so it has to be put back for the
  // test outside this block.
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // Each entry has a title, a call and the query it must give.
  it.each<[string, (service: PublicReportsService) => Promise<void>, string]>([
    [
      'a tag after the other, and "false" for an untouched box',
      (service) => service.getTagsReport(1, start, end, [4, 9], undefined),
      `phoneNumberId=1&timeZoneOffset=300&startDate=${from}&endDate=${to}&includeMessagesFromArchivedContacts=false&tags=4&tags=9`,
    ],
    [
      'payments up to now',
      (service) => service.getPaymentReport(4, undefined, undefined, undefined, undefined, 1, 'desc', 0),
      `filterId=4&browserUTCOffset=300&endDate=${to}&dashboardId=1&showPastDueOnly=false&sort=desc&sortField=0`,
    ],
    [
      'a whole conversation unless both dates are given',
      (service) => service.downloadThreadMessagesReport(start, undefined, 7),
      'customerId=7&timeZoneOffset=300',
    ],
  ])('asks for %s', async (_, download, query) => {
    await download(reports);
    // The whole query is compared as text, so the order of the fields counts as well.
    expect(createRequest.mock.lastCall?.[0].split('?')[1]).toBe(query);
  });

  it('hands over a document with a token that the address cannot break', async () => {
    await reports.getInvoiceReport(5);
    // The address ends before the token, which comes from the function passed beside it; the test
    // calls that function itself.
    expect(openUrl.mock.lastCall?.[0]).toMatch(/\/5\.pdf\?timeZoneOffset=300$/);
    expect(await openUrl.mock.lastCall?.[1]()).toBe('&token=a%2Bb%2Fc%26d%3D');
  });
});

// Stands outside the block above and so runs with the real clock and offset. Local midnight on 1
// March must come out as midnight UTC wherever it runs.
it('takes the days of the usage report as the clocks here have them', async () => {
  const createRequest = vi.fn<(url: string, suffix?: string) => Promise<void>>(async () => undefined);
  TestBed.configureTestingModule({
    providers: [new TestSession().providers, { provide: FileDownloadService, useValue: { createRequest } }],
  });
  await TestBed.inject(PublicReportsService).getUsageReport(start, end);
  expect(createRequest.mock.lastCall?.[0]).toContain(
    '?startDate=2024-03-01T00:00:00.000Z&endDate=2024-03-15T23:59:59.999Z',
  );
  // The name has the local days, joined without a space or an ending.
  expect(createRequest.mock.lastCall?.[1]).toBe('_03-01-2024_03-15-2024');
});
