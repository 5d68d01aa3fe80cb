/*
 * Reports what users texted, either for the people of one dashboard or for one person across
 * dashboards. `byDashboard` and `byUser` each return the rows together with the messages behind
 * them; `pageFor` turns that into a page with summary counts, while the export routes write the
 * rows to CSV without paging. Rows and summary share `countsOf`, so a figure means the same in
 * both. The range is taken from the instants in the query as they stand, not shifted to a
 * dashboard's time zone.
 */
import type {
  UsersReportByDashboardItemDto,
  UsersReportByUserItemDto,
  UsersReportCountsDto,
  UsersReportDto,
} from '../../client/reports/users/api/users-report-dto.ts';
import { dashboardFor } from '../business/access.ts';
import { formatted } from '../business/phone-number.ts';
import type { Message } from '../business/records.ts';
import { csvFile } from '../http/csv.ts';
import { numberIn, pageOf, sorted } from '../http/lists.ts';
import type { Call } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { messagesIn } from './messages-in.ts';
import { textsIn } from './texts-in.ts';
import { rangeIn } from './time-range.ts';

/**
 * The delivery rate is a fraction from 0 to 1, and 0 when nothing was sent, which avoids dividing
 * by zero. Messages in a state other than the three named here count as sent but neither as
 * delivered nor as errors. A plain message of 161 characters adds 1 to `sentMsg` and 2 to
 * `sentTexts`.
 */
function countsOf(sent: Message[]): UsersReportCountsDto {
  const countIn = (...states: Message['status'][]) => sent.filter(({ status }) => states.includes(status)).length;
  return {
    sentMsg: sent.length,
    sentTexts: sent.reduce((sum, { text }) => sum + textsIn(text), 0),
    errorsCount: countIn('undelivered', 'error'),
    conversationsCount: new Set(sent.map(({ contactId }) => contactId)).size,
    deliveryRate: sent.length ? countIn('delivered') / sent.length : 0,
  };
}

/**
 * Goes with `captions`: both must keep the same order and length. `Number` drops trailing zeros,
 * so 2 of 3 delivered shows as 66.667% and 1 of 2 as 50%.
 */
const cellsOf = ({ sentMsg, sentTexts, deliveryRate, conversationsCount }: UsersReportCountsDto) => [
  String(sentMsg),
  String(sentTexts),
  `${Number((deliveryRate * 100).toFixed(3))}%`,
  String(conversationsCount),
];
const captions = ['Sent msgs', 'Sent texts', 'Delivery rate', 'Unique conversations'];

/** How much each user of a dashboard texted, or one user on each dashboard. */
export function addUsersReport({ router, business }: Parts): void {
  interface Report<T> {
    items: T[];
    /** All messages that the items are about. */
    sent: Message[];
  }

  function byDashboard({ user: reader, query }: Call): Report<UsersReportByDashboardItemDto> {
    const dashboard = dashboardFor(business, reader, query.get('locationId'));
    // Messages that carry no user are dropped here, so they appear neither in the rows nor in the
    // summary.
    const sent = messagesIn(business, dashboard, rangeIn(query)).flatMap(({ message }) =>
      message.userId ? message : [],
    );
    const team = business.usersOf(dashboard.id);
    // Current members get a row even if they sent nothing.
    const items = business.usersEver
      // Somebody can have texted who may no longer open the dashboard.
      .filter((user) => team.includes(user) || sent.some(({ userId }) => userId === user.id))
      .map(({ id, firstName, lastName, userName }) => ({
        userId: id,
        firstName,
        lastName,
        email: userName,
        ...countsOf(sent.filter(({ userId }) => userId === id)),
      }));
    return { items: sorted(items, 'firstName'), sent };
  }

  function byUser({ user: reader, query }: Call): Report<UsersReportByUserItemDto> {
    const user = business.usersEver.find(({ id }) => id === Number(query.get('userId')));
    // An unknown user and one of another account get the same answer, so the reply doesn't tell
    // which ids exist elsewhere.
    if (user?.accountId !== reader.accountId) throw new HttpError(404, 'There is no such user.');
    const range = rangeIn(query);
    const own = business.dashboardsOf(user);
    // Only the reader's dashboards are searched, so messages the user sent from other dashboards
    // stay out of both rows and summary.
    const lists = business.dashboardsOf(reader).map((dashboard) => ({
      dashboard,
      sent: messagesIn(business, dashboard, range).flatMap(({ message }) =>
        message.userId === user.id ? message : [],
      ),
    }));
    // A dashboard stays if the user can open it or texted from it in the range.
    const items = lists
      .filter(({ dashboard, sent }) => own.includes(dashboard) || sent.length)
      .map(({ dashboard: { id, description, phoneNumber }, sent }) => ({
        dashboardId: id,
        dashboardName: description,
        phoneNumber: formatted(phoneNumber),
        ...countsOf(sent),
      }));
    return { items: sorted(items, 'dashboardName'), sent: lists.flatMap(({ sent }) => sent) };
  }

  // The summary is computed from the messages, not added up from the rows, because conversations
  // overlap: two users who texted the same contact have 1 each, yet the summary counts 1.
  function pageFor<T extends UsersReportCountsDto>({ query }: Call, { items, sent }: Report<T>): UsersReportDto<T> {
    const page = pageOf(items, numberIn(query, 'page', 0), numberIn(query, 'pageSize', 10, 1));
    return { ...countsOf(sent), ...page };
  }

  router.on('GET', 'webservices/reports/users/by-dashboard', (call) => pageFor(call, byDashboard(call)));
  router.on('GET', 'webservices/reports/users/by-user', (call) => pageFor(call, byUser(call)));

  router.on('GET', 'webservices/reports/users/by-dashboard/export', (call) => {
    const rows = byDashboard(call).items.map((item) => [
      `${item.firstName} ${item.lastName}`,
      item.email,
      ...cellsOf(item),
    ]);
    return csvFile('users.csv', [['User', 'Email', ...captions], ...rows]);
  });
  router.on('GET', 'webservices/reports/users/by-user/export', (call) => {
    const rows = byUser(call).items.map((item) => [item.dashboardName, item.phoneNumber, ...cellsOf(item)]);
    return csvFile('user.csv', [['Dashboard', 'Number', ...captions], ...rows]);
  });
}
