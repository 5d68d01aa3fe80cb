/*
 * Shows staff the group messages of all businesses and lets them stop one. Each business has a
 * sender, kept in a map that serves both as the list of businesses to read and as the way to
 * cancel. Every listing builds its rows anew from the waiting and the begun messages, filters
 * them, and then goes through pageFor for order, page and local times. Nothing is cached, so a
 * cancelled message shows its new state in the next request.
 */
import type {
  AdminGroupMessageDto,
  AdminGroupMessagesDto,
} from '../../admin/group-messages/api/admin-group-messages-dto.ts';
import type { AdminSystemHealthGroupMessagesDto } from '../../admin/system-health/api/admin-system-health-dto.ts';
import type { Business } from '../business/business.ts';
import type { GroupMessage, ScheduledGroupMessage } from '../business/records.ts';
import { clockTime, mainOffice } from '../business/time-zones.ts';
import { audienceOf } from '../group-messages/audience.ts';
import { GroupTexts } from '../group-messages/group-texts.ts';
import { minutesBehind, numberIn, pageOf, searchFor, sorted } from '../http/lists.ts';
import { HttpError } from '../http/router.ts';
import { fullName } from '../messaging/message-event.ts';
import { Texts } from '../messaging/texts.ts';
import type { PortalParts } from './portal.ts';

const day = 86_400_000;
const scheduled = 'Scheduled';

/**
 * The cancelling is asked about first, so a message that has both times is 'Cancelled' and not
 * 'Sent'.
 */
function statusOf({ cancelledUTC, completedUTC }: GroupMessage): string {
  if (cancelledUTC) return 'Cancelled';
  return completedUTC ? 'Sent' : 'Sending';
}

/** The group messages of all accounts: those that wait for their time, that go out, and that have done so. */
export function addGroupMessageMonitor({ router, directory, client }: PortalParts): void {
  /** What sends the messages of each business. */
  const senders = new Map<Business, GroupTexts>([[client.business, client.groupTexts]]);
  for (const { business } of directory.accounts) {
    // Several accounts can share a business. The client's own business is in the map from the
    // start and keeps the sender it already has.
    if (senders.has(business)) continue;
    const texts = new Texts(business, client.hub, client.addresses);
    senders.set(business, new GroupTexts({ ...client, business, texts }));
  }

  /** What both kinds have in common. */
  function rowOf(business: Business, { id, locationId, userId, text }: GroupMessage | ScheduledGroupMessage) {
    // Dashboards no longer in use are found as well, and usersEver is searched for the sender. If
    // no user fits, name and address are empty.
    const { dashboard, entry } = directory.dashboard(locationId);
    const user = business.usersEver.find((each) => each.id === userId);
    return {
      id,
      accountId: entry.account.id,
      companyName: entry.account.companyName,
      dashboardDescription: dashboard.description,
      pnoneNumber: dashboard.phoneNumber,
      sendingUserName: fullName(user) ?? '',
      sendingUserMail: user?.userName ?? '',
      message: text,
    };
  }

  function rowsOf(business: Business): AdminGroupMessageDto[] {
    // Who gets a waiting message isn't settled yet, so the total is worked out from the audience
    // at each request and may differ the next time.
    const waiting = [...business.scheduledGroupMessages.values()].map((message) => ({
      ...rowOf(business, message),
      messageDateTime: message.timeUTC,
      scheduledDateTime: message.timeUTC,
      sent: 0,
      total: audienceOf(business, message).recipients.length,
      status: scheduled,
    }));
    // Here the recipients are fixed. Those with a messageId count as sent: three recipients of
    // whom two have one give 2 of 3.
    const begun = [...business.groupMessages.values()].map((message) => ({
      ...rowOf(business, message),
      messageDateTime: message.startedUTC,
      scheduledDateTime: message.scheduledUTC ?? null,
      sent: message.recipients.filter(({ messageId }) => messageId).length,
      total: message.recipients.length,
      status: statusOf(message),
    }));
    return [...waiting, ...begun];
  }
  const allRows = () => [...senders.keys()].flatMap(rowsOf);

  /** A page of rows, with the times as some clocks show them. */
  function pageFor(
    query: URLSearchParams,
    rows: AdminGroupMessageDto[],
    isDescending: boolean,
    local: (timeUTC: string) => string,
  ) {
    // Sorted while the times are still in UTC. Local times would mix up the hour that a clock
    // repeats when summer time ends. Only the rows of the page are converted after that.
    const ordered = sorted(rows, query.get('orderBy') ?? 'messageDateTime', isDescending);
    const { items, totalCount } = pageOf(ordered, numberIn(query, 'page', 0), numberIn(query, 'pageSize', 10));
    const inLocalTime = (row: AdminGroupMessageDto) => ({
      ...row,
      messageDateTime: local(row.messageDateTime),
      scheduledDateTime: row.scheduledDateTime && local(row.scheduledDateTime),
    });
    return { items: items.map(inLocalTime), totalCount };
  }

  router.on('GET', 'webservices/adminportal/groupMessages', ({ query }): AdminGroupMessagesDto => {
    const isFound = searchFor(query.get('search'));
    const rows = allRows().filter((row) =>
      isFound(
        String(row.id),
        row.companyName,
        row.message,
        row.dashboardDescription,
        row.pnoneNumber,
        row.sendingUserName,
        row.sendingUserMail,
      ),
    );
    // An offset of 240 minutes makes 14,400,000 milliseconds, so 12:00 in UTC is shown as 08:00.
    // The Z is cut off because the shifted time is no longer in UTC.
    const behind = minutesBehind(query, 'utcOffset') * 60_000;
    const { items, totalCount } = pageFor(query, rows, query.get('isOrderDesc') === 'true', (timeUTC) =>
      new Date(Date.parse(timeUTC) - behind).toISOString().slice(0, -1),
    );
    return { messages: items, totalMessagesCount: totalCount };
  });

  router.on('DELETE', 'webservices/GroupMessage/CancelGroupMessage', ({ query }) => {
    const id = numberIn(query, 'groupMessageId');
    // The request names no business, so each is asked in turn, and the first that has the id ends
    // the search. A waiting message is taken off the schedule; one that has begun is stopped by
    // its sender, which may refuse, as it does for one already sent. The 404 comes only after all
    // businesses were asked.
    for (const [business, sender] of senders) {
      const message = business.groupMessages.get(id);
      if (business.scheduledGroupMessages.has(id)) return sender.unschedule(id);
      if (message) return sender.stop(message);
    }
    throw new HttpError(404, 'There is no such group message.');
  });

  router.on('GET', 'webservices/adminportal/system-health/groupMessages', ({ query }) => {
    // Waiting messages have sent nothing yet, and would otherwise be counted among those that
    // reached nobody.
    const rows = allRows().filter(({ status }) => status !== scheduled);
    // Recent means begun within the last 24 hours, whatever the calendar day.
    const recent = rows.filter(({ messageDateTime }) => Date.parse(messageDateTime) > Date.now() - day);
    const noneSent = (of: typeof rows) => of.filter(({ sent }) => sent === 0).length;
    // The counts cover all begun messages, while the list holds just one page of them.
    return {
      totalMessagesCount: rows.length,
      totalMessagesRecentCount: recent.length,
      noneSentCount: noneSent(rows),
      noneSentRecentCount: noneSent(recent),
      // This one request says with its flag that the order is ascending.
      messages: pageFor(query, rows, query.get('isOrderDesc') === 'false', (time) => clockTime(mainOffice, time)).items,
    } satisfies AdminSystemHealthGroupMessagesDto;
  });
}
