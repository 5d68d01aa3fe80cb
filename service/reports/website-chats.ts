/*
 * Lists the chats that visitors started from one dashboard's chat window, as a sorted page with
 * optional counts per receiving dashboard, and as a CSV file. Both routes take the items from
 * `itemsFor` and narrow them with `routedTo`. A chat knows two dashboards: the one whose window
 * was used, which selects it for the report, and the one it was routed to, which can be filtered
 * and counted.
 */
import type {
  SmsChatReportDashboardStatDto,
  SmsChatReportDto,
  SmsChatReportItemDto,
} from '../../client/reports/sms-chat/api/sms-chat-report-dto.ts';
import { dashboardFor } from '../business/access.ts';
import { localTimes } from '../business/local-times.ts';
import { formatted } from '../business/phone-number.ts';
import type { Dashboard } from '../business/records.ts';
import { csvFile } from '../http/csv.ts';
import { numberIn, pageOf, sorted } from '../http/lists.ts';
import type { Call } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { rangeIn } from './time-range.ts';

/** What visitors of the website wrote in a dashboard's chat window, and which dashboards got it. */
export function addWebsiteChatsReport({ router, business }: Parts): void {
  const dashboardOf = ({ user, query }: Call) => dashboardFor(business, user, query.get('phoneNumberId'));

  // `locationId` is matched against the dashboard of the report, while `toLocationId` names the
  // receiver. The lookup of names relies on `dashboardsEver` still holding each receiver.
  const itemsFor = ({ id }: Dashboard, query: URLSearchParams): SmsChatReportItemDto[] => {
    const range = rangeIn(query);
    // Those that got a chat may have been deleted since.
    const names = new Map(business.dashboardsEver.map((each) => [each.id, each.description]));
    return business.websiteChats
      .filter(({ locationId, timeUTC }) => locationId === id && range(timeUTC))
      .map((chat) => ({
        fromName: chat.fromName,
        fromPhone: chat.fromPhone,
        message: chat.text,
        toDashboard: names.get(chat.toLocationId)!,
        toDashboardId: chat.toLocationId,
        messageTimestamp: chat.timeUTC,
        pageUrl: chat.pageUrl,
        isFirstMessage: chat.isFirst,
      }));
  };
  // A missing or empty target means no filter.
  const routedTo = (items: SmsChatReportItemDto[], target: string | null) =>
    target ? items.filter(({ toDashboardId }) => toDashboardId === Number(target)) : items;

  /** For each dashboard that visitors can choose, or could when they wrote. */
  const countsOf = ({ smsChat }: Dashboard, items: SmsChatReportItemDto[]): SmsChatReportDashboardStatDto[] =>
    business.dashboardsEver
      .map(({ id, description, phoneNumber }) => ({
        count: items.filter(({ toDashboardId }) => toDashboardId === id).length,
        dashboardId: id,
        name: description,
        phoneNumber,
      }))
      .filter(({ count, dashboardId }) => count || smsChat.includedDashboards.some(({ id }) => id === dashboardId));

  // The counts per dashboard use `items` from before the routing filter, so choosing one target
  // doesn't turn the others to 0. They are worked out only when the client asks with
  // `recalcStats`; otherwise the field is null. Sorting must come before paging, or each page
  // would be ordered only within itself.
  router.on('GET', 'webservices/sms-chat/messages2', (call): SmsChatReportDto => {
    const { query } = call;
    const dashboard = dashboardOf(call);
    const items = itemsFor(dashboard, query);
    const found = sorted(
      routedTo(items, query.get('routeDashboardId')),
      query.get('orderBy') ?? 'messageTimestamp',
      query.get('isOrderDesc') === 'true',
    );
    return {
      ...pageOf(found, numberIn(query, 'page', 0), numberIn(query, 'pageSize', 100, 1)),
      dashboardsStat: query.get('recalcStats') === 'true' ? countsOf(dashboard, items) : null,
      isMessageRoutingEnabled: dashboard.smsChat.enableMessageRouting,
    };
  });

  // Rows keep the order in which the chats are stored, as no sorting is applied. The target comes
  // from `routeDashboard` here, but from `routeDashboardId` in the list above.
  router.on('GET', 'webservices/sms-chat/messages/export', (call) => {
    const localTime = localTimes(business, call);
    const rows = routedTo(itemsFor(dashboardOf(call), call.query), call.query.get('routeDashboard')).map((item) => [
      localTime(item.messageTimestamp),
      item.fromName ?? '',
      formatted(item.fromPhone),
      item.message,
      item.pageUrl,
      item.toDashboard,
      item.isFirstMessage ? 'Yes' : 'No',
    ]);
    const captions = ['Date', 'From', 'Phone number', 'Message', 'Page URL', 'Routed to', 'First message'];
    return csvFile('website-chats.csv', [captions, ...rows]);
  });
}
