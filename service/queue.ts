/*
 * Answers three requests about one dashboard: a page of its conversations, a search through their
 * single messages, and a page of the texts scheduled for its contacts. Each route first settles
 * which dashboard the signed-in user gets, then filters, and cuts out the page last, so that the
 * total counts all matches. Conversations and scheduled texts become DTOs only for the page that
 * is sent, whereas the search builds all its hits first because it has to sort them.
 */
import type { PageDto } from '../client/business/lookups/lookups-dto.ts';
import type {
  AdvancedSearchHitDto,
  AdvancedSearchPageDto,
  AdvancedSearchRequestDto,
  QueueMessageDto,
  QueuePageDto,
  ScheduledMessageDto,
} from '../client/queue/api/queue-dto.ts';
import { dashboardFor } from './business/access.ts';
import type { Contact, ScheduledMessage, User } from './business/records.ts';
import { flag, number, optional, read, text, time, whole } from './http/checks.ts';
import { addition } from './http/dialect.ts';
import { numberIn, pageOf, searchFor } from './http/lists.ts';
import { attachmentsOf } from './messaging/attached-media.ts';
import { contactTagsOf, fullName, messageTagsOf, senderOf, writerTo } from './messaging/message-event.ts';
import type { Parts } from './parts.ts';

/**
 * The queue lowers a larger wish to this without a word, while the search has it as the upper
 * limit in the check of its body.
 */
const largestPage = 200;
/** The order in which an answer moves its conversation to the top. */
const latestFirst = 1;

/** Conversations as a dashboard's queue lists them, the search for single texts, and the texts that wait. */
export function addQueue({ router, business, addresses, locks }: Parts): void {
  // Without an id it finds nobody, and the callers then answer null or an empty text.
  const userById = (id?: number) => business.usersEver.find((user) => user.id === id);

  // The reader matters only for lockedBy; all else in the row is the same for everybody.
  function rowOf(contact: Contact, reader: User): QueueMessageDto {
    // Messages marked isOffQueue are passed over, so the row can show an older text than the last
    // of the thread. The contact must have at least one message without that mark, or reading its
    // id throws.
    const message = business.thread(contact.id).findLast(({ isOffQueue }) => !isOffQueue)!;
    return {
      messageId: message.id,
      messageDirection: message.direction,
      message: message.text,
      messageTimestampUTC: message.timeUTC,
      deliveryStatus: message.status,
      deliveryError: message.errorCode ?? null,
      customerId: contact.customerId,
      contactId: contact.id,
      displayName: contact.displayName,
      phoneNumber: contact.phoneNumber,
      contactTags: contactTagsOf(business, contact),
      mmsAttachments: (message.media ?? []).map((id) => addresses.of(id)),
      messageTags: messageTagsOf(business, message),
      isResolved: contact.isResolved,
      lastResolvedByUserId: contact.lastResolvedByUserId ?? null,
      lastResolvedByUserName: fullName(userById(contact.lastResolvedByUserId)) ?? null,
      lastResolvedUtc: contact.lastResolvedUTC ?? null,
      isSuppressed: contact.isSuppressed,
      optedOutUTC: contact.optedOutUTC ?? null,
      latitude: message.position?.latitude ?? null,
      longitude: message.position?.longitude ?? null,
      sender: senderOf(business, message) ?? null,
      ...addition({
        isGeolocationRequest: message.isLocationRequest ?? false,
        lockedBy: writerTo(locks, contact, reader),
      }),
    };
  }

  router.on('GET', 'webservices/queue', ({ user, query }): QueuePageDto => {
    const { id } = dashboardFor(business, user, query.get('phoneNumberId'));
    // One shared tag is enough for a contact to fit, and without any tags in the query all
    // contacts do.
    const tagIds = query.getAll('contactTags').map(Number);
    const onlyUnresolved = query.get('showOnlyUnresolved') === 'true';
    const matches = searchFor(query.get('search'));
    // A missing filter id counts as 1; any other number than 1 gives the order 'received'.
    const order = numberIn(query, 'messageFilterId', latestFirst) === latestFirst ? 'latest' : 'received';
    const contacts = business
      .queue(id, order)
      .filter(
        (contact) =>
          contact.isActive &&
          !(onlyUnresolved && contact.isResolved) &&
          (tagIds.length === 0 || contact.tagIds.some((tagId) => tagIds.includes(tagId))) &&
          matches(contact.displayName, contact.phoneNumber),
      );
    // The answer repeats the size that was really used: who asks for 500 is told 200.
    const pageSize = Math.min(numberIn(query, 'pageSize', 25), largestPage);
    const { items, totalCount } = pageOf(contacts, numberIn(query, 'pageNumber', 0), pageSize);
    return { items: items.map((contact) => rowOf(contact, user)), totalCount, pageSize };
  });

  router.on('POST', 'webservices/queue/advanced-search', ({ user, body }): AdvancedSearchPageDto => {
    // What is left out of the optional fields becomes null, which sets no condition in the search
    // below.
    const request = read<AdvancedSearchRequestDto>(body, {
      locationId: number,
      pageNumber: whole(0, 1_000_000),
      pageSize: whole(1, largestPage),
      userName: optional(text, null),
      contactName: optional(text, null),
      phoneNumber: optional(text, null),
      keywords: optional(text, null),
      startDate: time,
      endDate: time,
      includeArchived: flag,
    });
    const { id } = dashboardFor(business, user, request.locationId);
    const from = Date.parse(request.startDate);
    const to = Date.parse(request.endDate);
    // A wish that is null, empty or only blanks fits everything, while a missing text fits no
    // other wish. Case and outer blanks don't count: ' Ann ' is found in 'Joanna'.
    const has = (text: string | undefined, wanted: string | null) =>
      !wanted || (text ?? '').toLowerCase().includes(wanted.trim().toLowerCase());
    const found: (AdvancedSearchHitDto & { time: number })[] = [];
    for (const contact of business.queue(id)) {
      // Contacts that are not active are what includeArchived adds; the queue itself leaves them
      // out.
      if (!(contact.isActive || request.includeArchived)) continue;
      if (!has(contact.displayName, request.contactName)) continue;
      // Only the digits are compared, so '(202) 555-01' looks for 20255501. A wish without digits
      // would become empty and fit every number, so it is then compared as it was typed.
      if (!has(contact.phoneNumber, request.phoneNumber?.replace(/\D/g, '') || request.phoneNumber)) continue;
      for (const message of business.thread(contact.id)) {
        const time = Date.parse(message.timeUTC);
        // Both ends of the period belong to it: a message at exactly startDate or endDate is
        // found.
        if (time < from || time > to || !has(message.text, request.keywords)) continue;
        // A message whose userId leads to nobody has no name to compare, so any wished userName
        // leaves it out.
        if (!has(fullName(userById(message.userId)), request.userName)) continue;
        found.push({
          time,
          customerId: contact.customerId,
          displayName: contact.displayName,
          phoneNumber: contact.phoneNumber,
          messageTimestampUTC: message.timeUTC,
          message: message.text,
        });
      }
    }
    // Hits were gathered conversation by conversation; this mixes them, newest first, and must
    // come before the page is cut.
    found.sort((a, b) => b.time - a.time);
    const { pageNumber: pageNum, pageSize } = request;
    const { items, totalCount } = pageOf(found, pageNum, pageSize);
    // The time in milliseconds was there for the sorting and is taken off again.
    return { items: items.map(({ time: _, ...hit }) => hit), totalCount, pageNum, pageSize };
  });

  // Customer, name and number are read from the contact at the time of the request, so the contact
  // must still be in business.contacts.
  function scheduledDto(scheduled: ScheduledMessage): ScheduledMessageDto {
    const contact = business.contacts.get(scheduled.contactId)!;
    return {
      messageUniqueIdentifier: scheduled.uniqueIdentifier,
      customerId: contact.customerId,
      contactId: contact.id,
      displayName: contact.displayName,
      phoneNumber: contact.phoneNumber,
      messageTimestampUTC: scheduled.timeUTC,
      message: scheduled.text,
      mmsAttachments: attachmentsOf(business, addresses, scheduled.media),
      signatureId: scheduled.signatureId,
      recurrence: scheduled.recurrence,
      responseByUserName: fullName(userById(scheduled.userId)) ?? '',
    };
  }

  router.on('GET', 'webservices/queue/scheduled-messages', (call): PageDto<ScheduledMessageDto> => {
    const { id } = dashboardFor(business, call.user, call.query.get('locationId'));
    // The scheduled texts of all dashboards lie in one map and belong to a dashboard only through
    // their contact. Times are compared as text, soonest first, which is right as long as all are
    // written in the same ISO form.
    const found = [...business.scheduled.values()]
      .filter(({ contactId }) => business.contacts.get(contactId)!.locationId === id)
      .sort((a, b) => a.timeUTC.localeCompare(b.timeUTC));
    // Counts texts and not pages: skip 50 with take 25 gives the 51st to the 75th.
    const skip = numberIn(call.query, 'skip', 0);
    return {
      items: found.slice(skip, skip + numberIn(call.query, 'take', 25)).map(scheduledDto),
      totalCount: found.length,
    };
  });
}
