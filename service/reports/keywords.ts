/*
 * Registers four GET routes that count how often contacts texted a dashboard's keywords: one row
 * per keyword or a series over time for one keyword, each as JSON and as CSV. All of them start
 * from usesOf, which matches the messages received in the query's range with the keywords. From
 * there rowsOf condenses each use into a row, while seriesOf spreads a single use over hours or
 * days. Nothing is kept between calls, so each request counts afresh from the business's records.
 */
import { TZDate } from '@date-fns/tz';
import { addDays } from 'date-fns/addDays';
import { addHours } from 'date-fns/addHours';
import { differenceInDays } from 'date-fns/differenceInDays';
import type {
  KeywordsReportDto,
  KeywordsReportItemDto,
} from '../../client/reports/keywords/api/keywords-report-dto.ts';
import { keywordsOf } from '../automation/keywords.ts';
import { dashboardFor } from '../business/access.ts';
import { localTimes, zoneOfDays } from '../business/local-times.ts';
import type { Dashboard, Message } from '../business/records.ts';
import { csvFile } from '../http/csv.ts';
import { numberIn, pageOf, sorted } from '../http/lists.ts';
import type { Call } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import { isOptIn } from '../messaging/texts.ts';
import type { Parts } from '../parts.ts';
import { messagesIn } from './messages-in.ts';
import { datesIn, rangeIn } from './time-range.ts';

/**
 * A range of exactly 48 hours still gets hourly points; anything longer gets daily ones.
 */
const longestByHour = 48 * 3_600_000;

interface Use {
  id: number;
  key: string;
  messages: Message[];
}

/**
 * A contact who texts three times adds three to inboundMsgCount but one to contactsCount.
 */
const countsOf = (messages: Message[]) => ({
  inboundMsgCount: messages.length,
  contactsCount: new Set(messages.map(({ contactId }) => contactId)).size,
});

/** How often contacts texted a dashboard's keywords. Those who only opted in again did so by the keyword 0. */
export function addKeywordsReport({ router, business }: Parts): void {
  const dashboardOf = ({ user, query }: Call) => dashboardFor(business, user, query.get('locationId'));

  function usesOf(dashboard: Dashboard, query: URLSearchParams): Use[] {
    const received = messagesIn(business, dashboard, rangeIn(query))
      .map(({ message }) => message)
      .filter(({ direction }) => direction === 'R');
    const keywords = keywordsOf(business, dashboard.id).map(({ id, key }) => ({
      id,
      key,
      messages: received.filter(({ text }) => text.trim().toLowerCase() === key.toLowerCase()),
    }));
    // Uses without messages stay in this list, so useFor still finds a keyword that nobody texted
    // and its series is empty rather than a 404.
    return [{ id: 0, key: 'optin', messages: received.filter(({ text }) => isOptIn(text)) }, ...keywords];
  }

  // Dropping the unused keywords first is what lets at(-1)! rely on a last message.
  function rowsOf(uses: Use[]): KeywordsReportItemDto[] {
    const items = uses
      .filter(({ messages }) => messages.length)
      .map(({ id, key, messages }) => ({
        keywordId: id,
        keywordName: key,
        dateTime: sorted(messages, 'timeUTC').at(-1)!.timeUTC,
        ...countsOf(messages),
      }));
    return sorted(items, 'keywordName');
  }

  function useFor(call: Call): Use {
    const keywordId = numberIn(call.query, 'keywordId');
    const found = usesOf(dashboardOf(call), call.query).find(({ id }) => id === keywordId);
    if (!found) throw new HttpError(404, 'This dashboard has no such keyword.');
    return found;
  }

  /** What was texted in each hour or on each day, counted from the range's start: midnight where its reader is. */
  function seriesOf({ id, key, messages }: Use, call: Call): KeywordsReportItemDto[] {
    if (!messages.length) return [];
    const { dateCreatedUTC } = dashboardOf(call);
    const [first, last] = datesIn(call.query);
    const isByHour = +last - +first <= longestByHour;
    // On a TZDate, addDays keeps the time on the clock, so daily points stay at midnight when the
    // clocks change; steps of 24 hours would drift by one.
    const add = isByHour ? addHours : addDays;
    // Its days tell which of them have 23 or 25 hours.
    const start = new TZDate(first, zoneOfDays(business, call) ?? 'UTC');
    const series: KeywordsReportItemDto[] = [];
    // Nobody texted the dashboard before it was there, or will have done so tomorrow.
    const end = Math.min(+last, Date.now());
    // A dashboard created ten and a half days after the start begins at i = 10, the day that
    // contains its creation. One created before the start gives a negative difference, which
    // becomes 0.
    for (let i = isByHour ? 0 : Math.max(differenceInDays(dateCreatedUTC, start), 0); +add(start, i) <= end; i++) {
      // The detour through a plain Date gives strings in UTC that compare as text with timeUTC; a
      // TZDate would write its own offset.
      const [from, to] = [add(start, i), add(start, i + 1)].map((date) => new Date(+date).toISOString());
      // The start belongs to a point and the end to the next, so a message on the boundary counts
      // once.
      series.push({
        keywordId: id,
        keywordName: key,
        dateTime: from,
        ...countsOf(messages.filter(({ timeUTC }) => timeUTC >= from && timeUTC < to)),
      });
    }
    return series;
  }

  router.on('GET', 'webservices/reports/keywords/by-dashboard', (call): KeywordsReportDto => {
    const uses = usesOf(dashboardOf(call), call.query);
    const page = pageOf(rowsOf(uses), numberIn(call.query, 'page', 0), numberIn(call.query, 'pageSize', 10, 1));
    // The totals cover all uses, not just this page. A contact who texted two keywords counts once
    // here, so contactsCount can be lower than the sum of the rows.
    return { ...page, keywordsInUse: page.totalCount, ...countsOf(uses.flatMap(({ messages }) => messages)) };
  });
  router.on('GET', 'webservices/reports/keywords/by-keyword', (call): KeywordsReportDto => {
    const use = useFor(call);
    const items = seriesOf(use, call);
    return { items, totalCount: items.length, keywordsInUse: 1, ...countsOf(use.messages) };
  });

  // Both files put the counts in this order, so captions and cellsOf have to change together.
  const captions = ['Inbound messages', 'Unique contacts'];
  const cellsOf = (item: KeywordsReportItemDto) => [String(item.inboundMsgCount), String(item.contactsCount)];
  router.on('GET', 'webservices/reports/keywords/by-dashboard/export', (call) => {
    const localTime = localTimes(business, call, 'utcOffset');
    const rows = rowsOf(usesOf(dashboardOf(call), call.query)).map((item) => [
      item.keywordName,
      ...cellsOf(item),
      localTime(item.dateTime),
    ]);
    return csvFile('keywords.csv', [['Keyword', ...captions, 'Last time used'], ...rows]);
  });
  router.on('GET', 'webservices/reports/keywords/by-keyword/export', (call) => {
    const localTime = localTimes(business, call, 'utcOffset');
    const rows = seriesOf(useFor(call), call).map((item) => [localTime(item.dateTime), ...cellsOf(item)]);
    return csvFile('keyword.csv', [['Time', ...captions], ...rows]);
  });
}
