/*
 * Counts inbound messages, outbound messages and opt-outs for each of the caller's dashboards, and
 * serves the result as a JSON page and as a CSV file. Both routes get their items from `itemsFor`,
 * so the same query gives the same figures in either form. The counts are worked out from
 * `business` on each request and kept nowhere.
 */
import type { UsageReportDto, UsageReportItemDto } from '../../client/reports/usage/api/usage-report-dto.ts';
import type { Business } from '../business/business.ts';
import { formatted } from '../business/phone-number.ts';
import type { Dashboard } from '../business/records.ts';
import { csvFile } from '../http/csv.ts';
import { linkedPageOf, numberIn } from '../http/lists.ts';
import type { Call } from '../http/router.ts';
import { Reply } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { messagesIn } from './messages-in.ts';
import { daysAt } from './time-range.ts';

/**
 * The range is built per dashboard because `daysAt` reads the named days on that dashboard's own
 * clock, so one query can cover different instants for two dashboards. A contact without an
 * opt-out time parses to NaN, which no range contains, and so isn't counted.
 */
function usageOf(business: Business, dashboard: Dashboard, query: URLSearchParams): UsageReportItemDto {
  const range = daysAt(dashboard, query);
  const messages = messagesIn(business, dashboard, range);
  // Whatever isn't marked 'S' counts as inbound, so the two counts add up to the number of
  // messages.
  const sent = messages.filter(({ message }) => message.direction === 'S').length;
  return {
    PhoneNumberId: dashboard.id,
    PhoneNumberDescription: dashboard.description,
    PhoneNumber: dashboard.phoneNumber,
    InboundMessagesCount: messages.length - sent,
    OutboundMessagesCount: sent,
    OptOutsCount: business.contactsOf(dashboard.id).filter(({ optedOutUTC }) => range(optedOutUTC)).length,
  };
}

/** How much each dashboard of the user texted. */
export function addUsageReport({ router, business }: Parts): void {
  const itemsFor = ({ user, query }: Call) =>
    business.dashboardsOf(user).map((dashboard) => usageOf(business, dashboard, query));

  router.on('GET', 'webservices/Reports/GetUsageReport', (call) => {
    const items = itemsFor(call);
    // Sums run over the items of all pages, so the totals stay the same while the reader turns
    // pages.
    const total = (count: 'InboundMessagesCount' | 'OutboundMessagesCount' | 'OptOutsCount') =>
      items.reduce((sum, item) => sum + item[count], 0);
    const [inbound, outbound] = [total('InboundMessagesCount'), total('OutboundMessagesCount')];
    const { body, headers } = linkedPageOf(
      items,
      numberIn(call.query, 'page', 0),
      numberIn(call.query, 'pageSize', 50, 1),
      '/webservices/Reports/GetUsageReport',
    );
    const report: UsageReportDto = {
      Items: body as UsageReportItemDto[],
      TotalInboundMessagesCount: inbound,
      TotalOutboundMessagesCount: outbound,
      TotalOptOutsCount: total('OptOutsCount'),
      TotalUsageCount: inbound + outbound,
    };
    return new Reply(report, headers);
  });

  router.on('GET', 'webservices/reports/usage/export', (call) => {
    // The cells must keep the order of the captions below. Usage leaves out opt-outs: 12 inbound,
    // 30 outbound and 2 opt-outs make 42.
    const rows = itemsFor(call).map((item) => [
      formatted(item.PhoneNumber),
      item.PhoneNumberDescription,
      ...[
        item.InboundMessagesCount,
        item.OutboundMessagesCount,
        item.OptOutsCount,
        item.InboundMessagesCount + item.OutboundMessagesCount,
      ].map(String),
    ]);
    return csvFile('usage.csv', [['Dashboard', 'Name', 'Inbound', 'Outbound', 'Opt outs', 'Usage'], ...rows]);
  });
}
