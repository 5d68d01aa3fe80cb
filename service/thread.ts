import type { ThreadContactDto, ThreadDataDto, ThreadMessageDto } from '../client/business/messages/thread-dto.ts';
import { finder } from './business/access.ts';
import { localTimes } from './business/local-times.ts';
import { formatted } from './business/phone-number.ts';
import type { Contact, Message, User } from './business/records.ts';
import { csvFile } from './http/csv.ts';
import { addition } from './http/dialect.ts';
import { numberIn } from './http/lists.ts';
import { contactTagsOf, fullName, senderOf, writerTo } from './messaging/message-event.ts';
import type { Parts } from './parts.ts';

/** One conversation, a page at a time or as a file. */
export function addThread({ router, business, addresses, texts, locks }: Parts): void {
  const userById = (id?: number) => business.usersEver.find((user) => user.id === id);

  function contactDto(contact: Contact, reader: User): ThreadContactDto {
    const resolver = userById(contact.lastResolvedByUserId);
    return {
      id: contact.id,
      customerDetailsId: contact.customerId,
      displayName: contact.displayName,
      isResolved: contact.isResolved,
      isSuppressed: contact.isSuppressed,
      optedOutUTC: contact.optedOutUTC ?? null,
      phoneNumber: contact.phoneNumber,
      tags: contactTagsOf(business, contact),
      ...(resolver ? { lastResolvedByUserId: resolver.id, lastResolvedByUserName: fullName(resolver) ?? '' } : {}),
      lastResolvedUtc: contact.lastResolvedUTC ?? null,
      ...addition({ lockedBy: writerTo(locks, contact, reader) }),
    };
  }

  function messageDto(message: Message, isScheduled: boolean): ThreadMessageDto {
    const sender = senderOf(business, message);
    const { redaction, position } = message;
    return {
      messageId: message.id,
      messageUniqueIdentifier: message.uniqueIdentifier,
      messageDirection: message.direction,
      message: message.text,
      messageTimestampUTC: message.timeUTC,
      deliveryStatus: isScheduled ? 'scheduled' : message.status,
      deliveryError: message.errorCode ?? null,
      isScheduled,
      isRecurring: Boolean(business.scheduled.get(message.uniqueIdentifier)?.recurrence),
      isGeolocationRequest: message.isLocationRequest ?? false,
      latitude: position?.latitude ?? null,
      longitude: position?.longitude ?? null,
      mmsAttachments: (message.media ?? []).map((id) => addresses.of(id)),
      ...(sender ? { sender } : {}),
      ...(redaction
        ? {
            redaction: {
              redactedByUserId: redaction.userId,
              redactedByUserName: fullName(userById(redaction.userId)) ?? '',
              redactedDateUtc: redaction.timeUTC,
            },
          }
        : {}),
    };
  }

  const contactOf = finder(business, business.contacts, 'contact');
  const conversationOf = finder(business, business.contactsByCustomer, 'conversation');

  router.on('GET', 'webservices/thread/:id', ({ user, path, query }): ThreadDataDto => {
    const contact = contactOf(user, path.id);
    const sent = business.thread(contact.id);
    const scheduled = [...business.scheduled.values()]
      .filter(({ contactId }) => contactId === contact.id)
      .sort((a, b) => a.timeUTC.localeCompare(b.timeUTC));
    const currentPage = numberIn(query, 'pageNumber', 0);
    const pageSize = Math.min(numberIn(query, 'pageSize', 30, 1), 200);
    const totalCount = sent.length + scheduled.length;
    const end = Math.max(totalCount - currentPage * pageSize, 0);
    const messages: ThreadMessageDto[] = [];
    for (let i = end - 1; i >= Math.max(end - pageSize, 0); i--) {
      const waiting = scheduled[i - sent.length];
      messages.push(waiting ? messageDto(texts.preview(waiting), true) : messageDto(sent[i], false));
    }
    return {
      contact: contactDto(contact, user),
      messages,
      locationId: contact.locationId,
      pageCount: Math.ceil(totalCount / pageSize),
      currentPage,
      pageSize,
      totalCount,
    };
  });

  router.on('GET', 'webservices/reports/thread-messages', ({ user, query }) => {
    const contact = conversationOf(user, query.get('customerId'));
    const [from, to] = ['startDate', 'endDate'].map((name) => Date.parse(query.get(name) ?? ''));
    const localTime = localTimes(business, { user, query });
    const rows = business
      .thread(contact.id)
      .filter(({ timeUTC }) => !(Date.parse(timeUTC) < from) && !(Date.parse(timeUTC) > to))
      .map(({ timeUTC, direction, userId, text }) => [
        localTime(timeUTC),
        direction === 'S' ? (fullName(userById(userId)) ?? '') : contact.displayName || formatted(contact.phoneNumber),
        text,
      ]);
    return csvFile(`conversation-${formatted(contact.phoneNumber)}.csv`, [['Time', 'From', 'Message'], ...rows]);
  });
}
