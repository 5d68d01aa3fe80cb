/*
 * Registers the routes that list messages for many, show a scheduled one in full, take one back
 * and look up its recipients, then adds the routes for sending, sheets and results. Records are
 * read from the shared business data, and finders look up single ones for the user who asks. Both
 * lists go through one paging function and differ in the records, their order and the brief made
 * of each. Taking back is handed to the group texts, which hold the timers and the delivery. The
 * order of registration matters, because a path with an id also fits fixed names in its place.
 */
import type { ContactLookupDto } from '../../client/business/contacts/contact-dto.ts';
import type {
  GroupMessagesPageDto,
  ScheduledGroupMessageDetailDto,
  ScheduledGroupMessagesPageDto,
} from '../../client/group-messages/api/group-messages-dto.ts';
import { dashboardFor, finder } from '../business/access.ts';
import { numberIn, pageOf } from '../http/lists.ts';
import type { Call } from '../http/router.ts';
import { contactDto, isEligible } from '../lookups.ts';
import { attachmentsOf } from '../messaging/attached-media.ts';
import type { Parts } from '../parts.ts';
import { briefOf, scheduledBriefOf } from './briefs.ts';
import { mergeFieldsOf } from './merge-sheet.ts';
import { addResults } from './results.ts';
import { addSendingRequests } from './sending-requests.ts';
import { addSheets } from './sheets.ts';

/** Texts for many: their lists, what they hold, and taking them back. */
export function addGroupMessages(parts: Parts): void {
  const { router, business, addresses, groupTexts } = parts;
  const messageOf = finder(business, business.groupMessages, 'group message');
  const scheduledOf = finder(business, business.scheduledGroupMessages, 'scheduled group message');

  // Narrows the records to the dashboard named in the query, sorts them and cuts out a page. The
  // map runs on the rows of that page alone, so briefs aren't worked out for the rest.
  function pageFor<T extends { locationId: number }, R>(
    { user, query }: Call,
    messages: ReadonlyMap<number, T>,
    compare: (a: T, b: T) => number,
    map: (message: T) => R,
  ): GroupMessagesPageDto<R> {
    const { id } = dashboardFor(business, user, query.get('locationId'));
    const [CurrentPage, ItemsPerPage] = [numberIn(query, 'page', 1, 1), numberIn(query, 'pageSize', 25, 1)];
    // Sorting works in place, here on the array made by the filter, so the order of the stored map
    // stays as it is.
    const found = [...messages.values()].filter(({ locationId }) => locationId === id).sort(compare);
    // Pages count from 1 in the query and from 0 in pageOf: page 3 is asked for as 2.
    const { items, totalCount } = pageOf(found, CurrentPage - 1, ItemsPerPage);
    return { GroupMessageBriefs: items.map(map), CurrentPage, ItemsPerPage, TotalCount: totalCount };
  }

  /** The person behind a number, who need not be a contact. */
  function personWith(locationId: number, phoneNumber: string): ContactLookupDto {
    const contact = business.contactByPhone(locationId, phoneNumber);
    if (contact) return contactDto(contact);
    return { contactId: 0, customerId: 0, friendlyName: '', isSuppressed: false, optedOutUTC: null, phoneNumber };
  }

  router.on('GET', 'webservices/group-messages', (call): GroupMessagesPageDto =>
    pageFor(
      call,
      business.groupMessages,
      (a, b) => b.startedUTC.localeCompare(a.startedUTC),
      (message) => briefOf(business, message),
    ),
  );

  router.on('GET', 'webservices/group-messages/scheduled', (call): ScheduledGroupMessagesPageDto =>
    pageFor(
      call,
      business.scheduledGroupMessages,
      (a, b) => a.timeUTC.localeCompare(b.timeUTC),
      (scheduled) => scheduledBriefOf(business, addresses, scheduled),
    ),
  );

  router.on('GET', 'webservices/group-messages/scheduled/:id', ({ user, path }): ScheduledGroupMessageDetailDto => {
    const scheduled = scheduledOf(user, path.id);
    const { locationId, isForAllEligible } = scheduled;
    // Figures for groups and for all contacts count only those eligible now, so they can differ
    // from one request to the next while the message is unchanged.
    const contacts = business.contactsOf(locationId).filter(isEligible);
    const sheet = business.mergeSheets.get(scheduled.sheetId ?? '');
    // With a sheet the recipients are the keys of its rows; the numbers kept with the message
    // count only without one.
    const numbers = sheet ? [...sheet.rows.keys()] : scheduled.phoneNumbers;
    return {
      id: scheduled.id,
      message: scheduled.text,
      individualRecipients: numbers.map((phoneNumber) => personWith(locationId, phoneNumber)),
      groups: business.groups
        .filter(({ id }) => scheduled.groupIds.includes(id))
        .map(({ id, name }) => ({
          id,
          name,
          groupMembersCount: contacts.filter(({ groupIds }) => groupIds.includes(id)).length,
        })),
      signatureId: scheduled.signatureId || null,
      attachments: attachmentsOf(business, addresses, scheduled.media),
      scheduleDateTime: scheduled.timeUTC,
      toEligibleContacts: isForAllEligible,
      eligibleContactsCount: isForAllEligible ? contacts.length : 0,
      isMergeMessage: Boolean(sheet),
      recipientsListId: sheet?.id ?? null,
      excludedPhoneNumbers: scheduled.excludedNumbers,
      mergeFields: sheet ? mergeFieldsOf(sheet) : [],
      isRecurring: Boolean(scheduled.recurrence),
      recurringMessageSettings: scheduled.recurrence,
    };
  });

  // One path serves both kinds, so the waiting messages are looked through first. A repeating
  // message keeps its id while each run gets one of its own: deleting the first ends the
  // repetition, deleting the other stops that run. Stopping one that has gone out is answered with
  // 400.
  router.on('DELETE', 'webservices/group-messages/:id', ({ user, path }) => {
    const id = Number(path.id);
    if (business.scheduledGroupMessages.has(id)) groupTexts.unschedule(scheduledOf(user, id).id);
    else groupTexts.stop(messageOf(user, id));
  });

  // Those taken out during delivery have left the recipients and are missing here.
  router.on('GET', 'webservices/lookup/group-message-contacts', ({ user, query }): ContactLookupDto[] => {
    const { locationId, recipients } = messageOf(user, query.get('groupMessageId'));
    return recipients.map(({ phoneNumber }) => personWith(locationId, phoneNumber));
  });

  addSendingRequests(parts);
  addSheets(parts);
  // Last, as its path of one message would take those of others.
  addResults(parts);
}
