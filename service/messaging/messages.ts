import { randomUUID } from 'node:crypto';
import type {
  MessageRecurrenceDtoVm,
  MessageRecurrenceDto,
  MessageTagDto,
} from '../../client/business/lookups/lookups-dto.ts';
import type {
  MessageClickThroughDto,
  MessageRequest,
  MessageSendResultDto,
  ReplyMessageRequest,
  SingleMessageRequest,
} from '../../client/business/messages/messaging-dto.ts';
import type { ContactResolvedServerEvent } from '../../client/session/events/server-event-dto.ts';
import { dashboardFor } from '../business/access.ts';
import type { Business } from '../business/business.ts';
import { tenDigits } from '../business/phone-number.ts';
import type { Contact, Draft, Message, ScheduledMessage, User } from '../business/records.ts';
import { Random } from '../business/sample/random.ts';
import type { Hub } from '../hub/hub.ts';
import { dashboardGroup } from '../hub/methods.ts';
import type { Call, Router } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import type { MediaAddresses } from '../media-addresses.ts';
import { fullName, messageTagsOf, sendResult } from './message-event.ts';
import type { Texts } from './texts.ts';

const minute = 60_000;

interface MessagingParts {
  router: Router;
  business: Business;
  hub: Hub;
  texts: Texts;
  addresses: MediaAddresses;
}

function checkReachable({ isActive, isBlocked, isSuppressed, optedOutUTC }: Contact): void {
  if (optedOutUTC) throw new HttpError(400, 'This contact has opted out of your messages.');
  if (isSuppressed) throw new HttpError(400, 'This contact has been suppressed.');
  if (isBlocked) throw new HttpError(400, 'This contact has been blocked.');
  if (!isActive) throw new HttpError(400, 'This contact has been archived.');
}

function recurrenceOf(r: MessageRecurrenceDto | null | undefined): MessageRecurrenceDtoVm | null {
  if (!r) return null;
  const entries = Object.entries(r).map(([name, value]) => [name.charAt(0).toLowerCase() + name.slice(1), value]);
  return Object.fromEntries(entries) as MessageRecurrenceDtoVm;
}

/** Sending texts, and all that can be done with one that exists. */
export function addMessaging({ router, business, hub, texts, addresses }: MessagingParts): void {
  /** The files of a request; those that belong to a template get a copy of their own. */
  function filesOf(user: User, { MMSMedias }: MessageRequest): string[] {
    return (MMSMedias ?? []).map(({ MediaURL, ShouldBeCopied }) => {
      const file = business.files.get(addresses.fileOf(MediaURL ?? '') ?? '');
      if (!file || (file.draftOf ?? user.id) !== user.id) throw new HttpError(400, 'An attachment is gone.');
      if (!ShouldBeCopied) return file.id;
      const id = randomUUID() + file.id.slice(file.id.lastIndexOf('.'));
      business.files.set(id, { id, mimeType: file.mimeType, data: file.data });
      return id;
    });
  }

  function draftOf(user: User, body: SingleMessageRequest | ReplyMessageRequest): Draft {
    const draft = {
      text: String(body.message ?? ''),
      media: filesOf(user, body),
      signatureId: Number(body.AutoSignatureId ?? 0),
      isLocationRequest: body.IsGeolocationRequested === true,
    };
    if (!draft.text.trim() && draft.media.length === 0) throw new HttpError(400, 'The message is empty.');
    return draft;
  }

  /** Sends or schedules a text, as the request wants it. */
  function deliver(contact: Contact, { user, body }: Call, replaced?: ScheduledMessage): MessageSendResultDto {
    const uniqueIdentifier = typeof body.MessageUid === 'string' ? body.MessageUid : randomUUID();
    const known = answerFor(contact, uniqueIdentifier);
    if (known) return known;
    checkReachable(contact);
    const draft = draftOf(user, body);
    if (!body.ScheduleDateTime) {
      if (replaced) texts.cancel(replaced);
      return sendResult(business, addresses, texts.send(contact, user, draft, { uniqueIdentifier }));
    }
    const time = Date.parse(body.ScheduleDateTime);
    const recurrence = recurrenceOf(body.IsRecurring ? body.RecurringMessageSettings : null);
    if (Number.isNaN(time)) throw new HttpError(400, 'The time for the message cannot be read.');
    if (!recurrence && time < Date.now() - minute) throw new HttpError(400, 'The time for the message has passed.');
    const when = { timeUTC: new Date(time).toISOString(), recurrence };
    const place = replaced ?? { id: business.newId(), uniqueIdentifier };
    return scheduleResult(texts.schedule(contact, user, draft, when, place));
  }

  function scheduleResult(scheduled: ScheduledMessage): MessageSendResultDto {
    const schedule = { timeUTC: scheduled.timeUTC, isRecurring: scheduled.recurrence !== null };
    return sendResult(business, addresses, texts.preview(scheduled), schedule);
  }

  /** Whoever has lost the answer asks once more, and must not send a second text. */
  function answerFor(contact: Contact, uniqueIdentifier: string): MessageSendResultDto | undefined {
    const scheduled = business.scheduled.get(uniqueIdentifier);
    if (scheduled?.contactId === contact.id) return scheduleResult(scheduled);
    if (scheduled) throw new HttpError(400, 'Another message has this identifier.');
    const sent = business.thread(contact.id).findLast((message) => message.uniqueIdentifier === uniqueIdentifier);
    return sent && sendResult(business, addresses, sent);
  }

  /** Whoever has the number, also somebody new. */
  function recipientOf({ user, body }: Call): Contact {
    const { id } = dashboardFor(business, user, body?.locationId);
    return contactWith(id, body.toPhoneNumber);
  }

  function contactWith(locationId: number, phoneNumber: unknown): Contact {
    const digits = String(phoneNumber ?? '').replace(/\D/g, '');
    const number = tenDigits(digits) ?? (/^[02-9]\d{4,5}$/.test(digits) ? digits : undefined);
    if (!number) throw new HttpError(400, 'This is not a telephone number that can be texted.');
    return business.contactByPhone(locationId, number) ?? business.newContact(locationId, number);
  }

  function scheduledOf({ user, path }: Call): ScheduledMessage {
    const found = business.scheduled.get(path['id'] ?? '');
    if (!found) throw new HttpError(404, 'There is no such scheduled message.');
    dashboardFor(business, user, business.contacts.get(found.contactId)!.locationId);
    return found;
  }

  function messageOf({ user, path }: Call): Message {
    const found = business.message(Number(path['id']));
    if (!found) throw new HttpError(404, 'There is no such message.');
    dashboardFor(business, user, business.contacts.get(found.contactId)!.locationId);
    return found;
  }

  router.on('POST', 'webservices/messages', (call) => deliver(recipientOf(call), call));
  router.on('POST', 'webservices/messages/reply', (call) => {
    const contact = business.contactByCustomer(Number(call.body?.customerDetailsId));
    const { id } = dashboardFor(business, call.user, call.body?.locationId);
    if (contact?.locationId !== id) throw new HttpError(404, 'There is no such conversation.');
    return deliver(contact, call);
  });
  router.on('PUT', 'webservices/messages/scheduled/:id', (call) => {
    const replaced = scheduledOf(call);
    return deliver(recipientOf(call), call, replaced);
  });
  router.on('DELETE', 'webservices/messages/scheduled/:id', (call) => texts.cancel(scheduledOf(call)));

  router.on('POST', 'webservices/messages/:id/forward', (call) => {
    const message = messageOf(call);
    const contact = contactWith(business.contacts.get(message.contactId)!.locationId, call.body?.toPhoneNumber);
    checkReachable(contact);
    const { text, media = [] } = message;
    texts.send(contact, call.user, { text, media, signatureId: 0, isLocationRequest: false });
  });

  router.on('PUT', 'webservices/messages/:id/redaction', (call) => {
    const message = messageOf(call);
    if (!call.user.isAdministrator) throw new HttpError(403, 'Only administrators can redact messages.');
    message.redaction = { userId: call.user.id, timeUTC: new Date().toISOString() };
    message.text = 'This message was redacted.';
    message.media = [];
    delete message.position;
    texts.tell('messageStatusUpdated', message);
  });

  router.on('GET', 'webservices/messages/:id/tags', (call): MessageTagDto[] =>
    messageTagsOf(business, messageOf(call)),
  );
  router.on('POST', 'webservices/messages/:id/tags', (call) => {
    const message = messageOf(call);
    const added: unknown = call.body?.tagIds;
    if (!Array.isArray(added)) throw new HttpError(400, '"tagIds" must be a list.');
    message.tagIds = [...new Set([...(message.tagIds ?? []), ...added.map(Number)])];
  });
  router.on('DELETE', 'webservices/messages/:id/tags/:tag', (call) => {
    const message = messageOf(call);
    message.tagIds = (message.tagIds ?? []).filter((id) => id !== Number(call.path['tag']));
  });

  // Contacts follow some of the links, minutes after they got them.
  router.on('GET', 'webservices/messages/:id/clicks', (call): MessageClickThroughDto => {
    const { id, text, timeUTC } = messageOf(call);
    const random = new Random(id);
    return {
      messageId: id,
      urls: (text.match(/https?:\/\/\S+/g) ?? []).map((url) => {
        const clicks = Array.from({ length: random.below(4) }, (_, i) => ({
          ipAddress: `192.0.2.${1 + random.below(200)}`,
          timestampUtc: new Date(Date.parse(timeUTC) + (i + 1) * 7 * minute).toISOString(),
        })).filter(({ timestampUtc }) => Date.parse(timestampUtc) < Date.now());
        return { url, uniqueClicks: Math.min(clicks.length, 1), clickRate: Math.min(clicks.length, 1), clicks };
      }),
    };
  });

  router.on('PUT', 'webservices/contacts/:locationId/:id/resolved', ({ user, path, body }) => {
    const { id: locationId } = dashboardFor(business, user, path['locationId']);
    const contact = business.contacts.get(Number(path['id']));
    if (contact?.locationId !== locationId) throw new HttpError(404, 'There is no such contact.');
    if (typeof body?.isResolved !== 'boolean') throw new HttpError(400, '"isResolved" must be true or false.');
    texts.resolve(contact, user, body.isResolved);
    const event: ContactResolvedServerEvent = {
      ContactId: contact.id,
      CustomerDetailsId: contact.customerId,
      IsResolved: contact.isResolved,
      ResolveTimeUTC: contact.lastResolvedUTC ?? null,
      ResolveUserId: user.id,
      ResolveUserName: fullName(user) ?? '',
    };
    hub.send(dashboardGroup(locationId), 'contactResolved', event);
  });
}
