/*
 * Registers two GET routes that list a dashboard's messages with any of the wanted tags, one as
 * pages of JSON and one as a CSV file. Both call itemsFor, which takes messages and contacts from
 * messagesIn, filters and sorts them, and adds the responder and the names of the tags. The
 * dashboard's id is passed in separately because the two routes read it from different query
 * parameters.
 */
import type { MessageTagsReportItemDto } from '../../client/reports/tags/api/message-tags-report-dto.ts';
import { dashboardFor } from '../business/access.ts';
import { localTimes } from '../business/local-times.ts';
import { formatted } from '../business/phone-number.ts';
import type { Contact, Message } from '../business/records.ts';
import { csvFile } from '../http/csv.ts';
import { linkedPageOf, numberIn } from '../http/lists.ts';
import type { Call } from '../http/router.ts';
import { fullName, messageTagsOf } from '../messaging/message-event.ts';
import type { Parts } from '../parts.ts';
import { messagesIn } from './messages-in.ts';
import { rangeIn } from './time-range.ts';

/** A dashboard's messages that carry one of the wanted tags, the latest first. */
export function addTaggedMessagesReport({ router, business }: Parts): void {
  /** Who sent the message, or the first answer to it. */
  function responderOf({ id }: Contact, { timeUTC }: Message): string | undefined {
    // A message that a user sent can match itself, as its own time passes the test. For a received
    // one this finds the first later message from a user, provided that the thread runs from old
    // to new.
    const answer = business.thread(id).find((other) => other.userId && other.timeUTC >= timeUTC);
    // Looking in usersEver keeps the names of users who have since been deleted.
    return fullName(business.usersEver.find((user) => user.id === answer?.userId));
  }

  function itemsFor({ user, query }: Call, locationId: string | null): MessageTagsReportItemDto[] {
    const dashboard = dashboardFor(business, user, locationId);
    // The parameter may be repeated, once for each tag. Without it nothing is wanted and the
    // report is empty.
    const wanted = query.getAll('tags').map(Number);
    const withArchived = query.get('includeMessagesFromArchivedContacts') === 'true';
    // The messages arrive contact by contact, so they need sorting by time. Tag names only the
    // wanted tags, even if the message carries others.
    return messagesIn(business, dashboard, rangeIn(query))
      .filter(
        ({ contact, message }) =>
          (contact.isActive || withArchived) && message.tagIds?.some((tagId) => wanted.includes(tagId)),
      )
      .sort((a, b) => b.message.timeUTC.localeCompare(a.message.timeUTC))
      .map(({ contact, message }) => ({
        MessageTimestamp: message.timeUTC,
        MessageText: message.text,
        MessageDirection: message.direction,
        MessageIsRedacted: message.redaction !== undefined,
        CustomerPhoneNumber: formatted(contact.phoneNumber),
        ResponsedByUserName: responderOf(contact, message) ?? null,
        ContactName: contact.displayName,
        Tag: messageTagsOf(business, message)
          .filter(({ id }) => wanted.includes(id))
          .map(({ name }) => name)
          .join(', '),
      }));
  }

  router.on('GET', 'webservices/Reports/GetTaggedMessagesReport', (call) =>
    linkedPageOf(
      itemsFor(call, call.query.get('locationId')),
      numberIn(call.query, 'page', 0),
      numberIn(call.query, 'pageSize', 25, 1),
      '/webservices/Reports/GetTaggedMessagesReport',
    ),
  );

  router.on('GET', 'webservices/reports/tagged-messages/export', (call) => {
    const localTime = localTimes(business, call);
    // Here the dashboard's id comes in as phoneNumberId.
    const rows = itemsFor(call, call.query.get('phoneNumberId')).map((item) => [
      localTime(item.MessageTimestamp),
      item.MessageText,
      item.MessageDirection === 'S' ? 'Sent' : 'Received',
      item.CustomerPhoneNumber,
      item.ContactName,
      item.ResponsedByUserName ?? '',
      item.Tag,
    ]);
    // The captions follow the order of the cells above and have to change with them.
    const captions = ['Date', 'Message', 'Direction', 'Customer #', 'Contact', 'Response by', 'Tag'];
    return csvFile('tagged-messages.csv', [captions, ...rows]);
  });
}
