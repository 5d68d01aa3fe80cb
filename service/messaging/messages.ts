/*
 * Adds the routes that send, schedule, forward, redact and tag texts, list their clicks and
 * resolve conversations. A request to send first finds its contact, by conversation or by
 * telephone number, and then goes through deliver, which either sends or schedules. Records live
 * in business, while texts does the sending and tells others of changes. Identifiers chosen by the
 * client make a repeated request harmless, so they are looked up before anything is checked or
 * changed.
 */
import type {
  MessageClickThroughDto,
  MessageSendResultDto,
  MessageTagDto,
} from '../../client/business/messages/messaging-dto.ts';
import { dashboardFor, finder, ownRecords } from '../business/access.ts';
import { textableNumber } from '../business/phone-number.ts';
import type { Contact, Message, ScheduledMessage } from '../business/records.ts';
import { flag, listOf, number, optional, read, text } from '../http/checks.ts';
import { requestUid } from '../http/request-uid.ts';
import type { Call } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { clicksOn } from './clicks.ts';
import { messageTagsOf, sendResult } from './message-event.ts';
import { emptyMessage, isEmpty } from './outgoing-text.ts';
import { mediaCheck, storedMedia } from './attached-media.ts';
import { scheduleChecks, scheduleIn } from './schedule.ts';

/**
 * The first reason that applies is the one reported: a contact who has opted out and is archived
 * too gets the message about opting out.
 */
export function checkReachable({ isActive, isBlocked, isSuppressed, optedOutUTC }: Contact): void {
  if (optedOutUTC) throw new HttpError(400, 'This contact has opted out of your messages.');
  if (isSuppressed) throw new HttpError(400, 'This contact has been suppressed.');
  if (isBlocked) throw new HttpError(400, 'This contact has been blocked.');
  if (!isActive) throw new HttpError(400, 'This contact has been archived.');
}

/** Sending texts, and all that can be done with one that exists. */
export function addMessaging({ router, business, texts, addresses }: Parts): void {
  // The two finders take different ids: contacts go by contact id, as the resolved route has it,
  // and conversations by customer id, as a reply has it.
  const contactOf = finder(business, business.contacts, 'contact');
  const conversationOf = finder(business, business.contactsByCustomer, 'conversation');

  /** Sends or schedules a text, as the request wants it. */
  function deliver(contact: Contact, { user, body }: Call, replaced?: ScheduledMessage): MessageSendResultDto {
    const request = read(body, {
      MessageUid: requestUid,
      message: optional(text, ''),
      MMSMedias: mediaCheck,
      AutoSignatureId: optional(number, 0),
      IsGeolocationRequested: optional(flag, false),
      ...scheduleChecks,
    });
    const uniqueIdentifier = request.MessageUid;
    // Comes before checkReachable, so that a repeated request still gets its answer when the
    // contact has opted out in the meantime.
    const known = answerFor(contact, uniqueIdentifier);
    if (known) return known;
    checkReachable(contact);
    const draft = {
      text: request.message,
      media: storedMedia(business, addresses, user, request.MMSMedias),
      signatureId: request.AutoSignatureId,
      isLocationRequest: request.IsGeolocationRequested,
    };
    // Judges the text after its fields are filled in: one that holds only the contact's first name
    // is refused if that name is empty. An attachment or a location request is enough without
    // text.
    if (isEmpty(business, contact, user, draft)) throw new HttpError(400, emptyMessage);
    const when = scheduleIn(request);
    if (!when) {
      // Cancelled only once the checks above have passed, so a refused change leaves the waiting
      // message as it was. Without this step both the old and the new text would go out.
      if (replaced) texts.cancel(replaced);
      return sendResult(business, addresses, texts.send(contact, user, draft, { uniqueIdentifier })!);
    }
    // A changed message hands on the record it replaces, and with it the id; a new one gets a
    // fresh id and the identifier of the request.
    const place = replaced ?? { id: business.newId(), uniqueIdentifier };
    return scheduleResult(texts.schedule(contact, user, draft, when, place));
  }

  // A message that waits is no Message yet, so texts.preview gives sendResult one to describe.
  function scheduleResult(scheduled: ScheduledMessage): MessageSendResultDto {
    const schedule = { timeUTC: scheduled.timeUTC, isRecurring: scheduled.recurrence !== null };
    return sendResult(business, addresses, texts.preview(scheduled), schedule);
  }

  /** Whoever has lost the answer asks once more, and must not send a second text. */
  function answerFor(contact: Contact, uniqueIdentifier: string): MessageSendResultDto | undefined {
    // Waiting messages are keyed by identifier across all contacts, hence the check of the
    // contact: the same identifier for somebody else is an error, not a repetition.
    const scheduled = business.scheduled.get(uniqueIdentifier);
    if (scheduled?.contactId === contact.id) return scheduleResult(scheduled);
    if (scheduled) throw new HttpError(400, 'Another message has this identifier.');
    // Once sent, a message is found in its contact's thread instead.
    const sent = business.thread(contact.id).findLast((message) => message.uniqueIdentifier === uniqueIdentifier);
    return sent && sendResult(business, addresses, sent);
  }

  /** Whoever has the number, also somebody new. */
  function recipientOf({ user, body }: Call): Contact {
    const { locationId, toPhoneNumber } = read(body, { locationId: number, toPhoneNumber: text });
    // Passing through dashboardFor checks the user's access to the location before a contact is
    // looked up or created.
    return contactWith(dashboardFor(business, user, locationId).id, toPhoneNumber);
  }

  function contactWith(locationId: number, phoneNumber: string): Contact {
    // The lookup and the new contact use the same converted number, so one number written in two
    // ways does not make two contacts.
    const known = textableNumber(phoneNumber);
    if (!known) throw new HttpError(400, 'This is not a telephone number that can be texted.');
    return business.contactByPhone(locationId, known) ?? business.newContact(locationId, known);
  }

  function scheduledOf({ user, path }: Call<'id'>): ScheduledMessage {
    // The id in this path is the unique identifier, the key of business.scheduled, and not the
    // number that messageOf takes.
    const found = business.scheduled.get(path.id);
    if (!found) throw new HttpError(404, 'There is no such scheduled message.');
    // Called for its refusal alone; the location is known only through the contact, so the message
    // has to be found first.
    dashboardFor(business, user, business.contacts.get(found.contactId)!.locationId);
    return found;
  }

  /** One that waits has its id already. */
  function messageOf({ user, path }: Call<'id'>): Message | ScheduledMessage {
    const id = Number(path.id);
    // Waiting messages are keyed by identifier, so finding one by its number means going through
    // them all.
    const found = business.message(id) ?? [...business.scheduled.values()].find((message) => message.id === id);
    if (!found) throw new HttpError(404, 'There is no such message.');
    dashboardFor(business, user, business.contacts.get(found.contactId)!.locationId);
    return found;
  }

  router.on('POST', 'webservices/messages', (call) => deliver(recipientOf(call), call));
  router.on('POST', 'webservices/messages/reply', (call) => {
    const { customerDetailsId, locationId } = read(call.body, { customerDetailsId: number, locationId: number });
    return deliver(conversationOf(call.user, customerDetailsId, locationId), call);
  });
  router.on('PUT', 'webservices/messages/scheduled/:id', (call) => {
    const replaced = scheduledOf(call);
    // The recipient is read from the body again and may be another contact than the one the
    // message was waiting for.
    return deliver(recipientOf(call), call, replaced);
  });
  router.on('DELETE', 'webservices/messages/scheduled/:id', (call) => texts.cancel(scheduledOf(call)));

  router.on('POST', 'webservices/messages/:id/forward', (call) => {
    const message = messageOf(call);
    const { toPhoneNumber, MessageUid } = read(call.body, {
      toPhoneNumber: text,
      MessageUid: requestUid,
    });
    // The location is that of the forwarded message, whatever the body says, so a forwarded text
    // stays within the same dashboard.
    const contact = contactWith(business.contacts.get(message.contactId)!.locationId, toPhoneNumber);
    // A repeated request ends here quietly, and the text is not forwarded twice.
    if (answerFor(contact, MessageUid)) return;
    checkReachable(contact);
    const draft = { text: message.text, media: message.media ?? [], signatureId: 0, isLocationRequest: false };
    // There is no isEmpty check on this path; a send without a result is what reports an empty
    // text.
    if (!texts.send(contact, call.user, draft, { uniqueIdentifier: MessageUid }))
      throw new HttpError(400, emptyMessage);
  });

  router.on('PUT', 'webservices/messages/:id/redaction', (call) => {
    const message = messageOf(call);
    if (!call.user.isAdministrator) throw new HttpError(403, 'Only administrators can redact messages.');
    // Only a sent message has a status, which also tells the type checker that the fields below
    // exist.
    if (!('status' in message)) throw new HttpError(400, 'This message has not been sent yet. It can be cancelled.');
    // The record itself is overwritten, so the former text, media and position are no longer on
    // it. The event is told last because it is built from the record and must carry the redacted
    // state.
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
    const { tagIds } = read(call.body, { tagIds: listOf(number) });
    const { locationId } = business.contacts.get(message.contactId)!;
    const added = ownRecords(business.messageTags, locationId, tagIds).map(({ id }) => id);
    // The set keeps a tag from being added twice: 1 and 2 with 2 and 3 added become 1, 2 and 3.
    message.tagIds = [...new Set([...(message.tagIds ?? []), ...added])];
  });
  router.on('DELETE', 'webservices/messages/:id/tags/:tag', (call) => {
    const message = messageOf(call);
    // The tag in the path is text and has to become a number, or it would equal no id and nothing
    // would be removed. Removing a tag that is not there changes nothing.
    message.tagIds = (message.tagIds ?? []).filter((id) => id !== Number(call.path.tag));
  });

  router.on('GET', 'webservices/messages/:id/clicks', (call): MessageClickThroughDto => {
    const message = messageOf(call);
    const urls = clicksOn(message).map(({ url, clicks }) => {
      // A text has one recipient, so three clicks still count as one unique click and a rate of 1;
      // no clicks give 0 for both.
      const uniqueClicks = Math.min(clicks.length, 1);
      return { url, uniqueClicks, clickRate: uniqueClicks, clicks };
    });
    return { messageId: message.id, urls };
  });

  router.on('PUT', 'webservices/contacts/:locationId/:id/resolved', ({ user, path, body }) => {
    const contact = contactOf(user, path.id, path.locationId);
    texts.resolve(contact, user, read(body, { isResolved: flag }).isResolved);
    // Told after the change, so that the news goes out with the new state.
    texts.tellResolved(contact, user);
  });
}
