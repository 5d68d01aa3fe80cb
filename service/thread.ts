import type { ThreadContactDto, ThreadDataDto, ThreadMessageDto } from '../client/business/messages/thread-dto.ts';
import { dashboardFor } from './business/access.ts';
import type { Business } from './business/business.ts';
import { formatted } from './business/phone-number.ts';
import type { Contact, Message } from './business/records.ts';
import { numberIn } from './http/lists.ts';
import type { Router } from './http/router.ts';
import { HttpError, Reply } from './http/router.ts';
import type { MediaAddresses } from './media-addresses.ts';
import { contactTagsOf, fullName, senderOf } from './messaging/message-event.ts';
import type { Texts } from './messaging/texts.ts';

interface ThreadParts {
  router: Router;
  business: Business;
  addresses: MediaAddresses;
  texts: Texts;
}

/** One conversation, a page at a time or as a file. */
export function addThread({ router, business, addresses, texts }: ThreadParts): void {
  const userById = (id?: number) => business.users.find((user) => user.id === id);

  function contactDto(contact: Contact): ThreadContactDto {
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

  router.on('GET', 'webservices/thread/:id', (call): ThreadDataDto => {
    const contact = business.contacts.get(Number(call.path['id']));
    if (!contact) throw new HttpError(404, 'There is no such conversation.');
    const { id: locationId } = dashboardFor(business, call.user, contact.locationId);
    const sent = business.thread(contact.id);
    const scheduled = [...business.scheduled.values()]
      .filter(({ contactId }) => contactId === contact.id)
      .sort((a, b) => a.timeUTC.localeCompare(b.timeUTC));
    const currentPage = numberIn(call, 'pageNumber', 0);
    const pageSize = Math.min(Math.max(numberIn(call, 'pageSize', 30), 1), 200);
    const totalCount = sent.length + scheduled.length;
    const end = Math.max(totalCount - currentPage * pageSize, 0);
    const messages: ThreadMessageDto[] = [];
    for (let i = end - 1; i >= Math.max(end - pageSize, 0); i--) {
      const waiting = scheduled[i - sent.length];
      messages.push(waiting ? messageDto(texts.preview(waiting), true) : messageDto(sent[i], false));
    }
    const pageCount = Math.ceil(totalCount / pageSize);
    return { contact: contactDto(contact), messages, locationId, pageCount, currentPage, pageSize, totalCount };
  });

  router.on('GET', 'webservices/reports/thread-messages', (call) => {
    const contact = business.contactByCustomer(numberIn(call, 'customerId'));
    if (!contact) throw new HttpError(404, 'There is no such conversation.');
    dashboardFor(business, call.user, contact.locationId);
    const [from, to] = ['startDate', 'endDate'].map((name) => Date.parse(call.query.get(name) ?? ''));
    const offset = numberIn(call, 'timeZoneOffset', 0) * 60_000;
    // A cell that begins like a formula would run as one.
    const cell = (text: string) => `"${text.replace(/^[=+\-@\t\r]/, "'$&").replaceAll('"', '""')}"`;
    const lines = business
      .thread(contact.id)
      .filter(({ timeUTC }) => !(Date.parse(timeUTC) < from) && !(Date.parse(timeUTC) > to))
      .map(({ timeUTC, direction, userId, text }) =>
        [
          new Date(Date.parse(timeUTC) - offset).toISOString().slice(0, 16).replace('T', ' '),
          direction === 'S'
            ? (fullName(userById(userId)) ?? '')
            : contact.displayName || formatted(contact.phoneNumber),
          text,
        ]
          .map(cell)
          .join(','),
      );
    return new Reply(`\ufeff${['"Time","From","Message"', ...lines].join('\r\n')}\r\n`, {
      'Content-Type': 'text/csv; charset=utf-8',
      'x-filename': `conversation-${formatted(contact.phoneNumber)}.csv`,
    });
  });
}
