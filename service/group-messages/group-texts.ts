/*
 * Holds messages for many until their time and sends them in portions in the background. A
 * scheduled message waits under its id in the business data, with a timer beside it; when due, it
 * is sent to the audience of that moment, and a repeating one is scheduled again. Sending first
 * stores a record of recipients and excluded, then works through it later, moving those who can't
 * be reached from one list to the other. Stopping only marks the record, and delivery looks at
 * that mark before each portion. The dashboard hears of progress through the hub.
 */
import type { Business } from '../business/business.ts';
import type { GroupDraft, GroupMessage, GroupRecipient, ScheduledGroupMessage } from '../business/records.ts';
import { Random } from '../business/sample/random.ts';
import { HttpError } from '../http/router.ts';
import type { Hub } from '../hub/hub.ts';
import { dashboardGroup } from '../hub/methods.ts';
import { at, later, pause } from '../later.ts';
import { followingTime } from '../messaging/schedule.ts';
import type { Texts } from '../messaging/texts.ts';
import type { Audience } from './audience.ts';
import { audienceOf, missingMergeField, reasonAgainst } from './audience.ts';
import { briefOf, scheduledBriefOf } from './briefs.ts';
import type { MediaAddresses } from '../media-addresses.ts';

/** So many texts go out at a time, with a pause in milliseconds behind them. */
const portion = 50;
/**
 * Also the wait before the first portion, during which a message can be stopped with nothing sent.
 */
const interval = 500;

const second = 1000;
const replies = ['Yes, please!', 'Thank you!', 'Ok', 'Not this time, thanks', 'Can you call me about this?', 'STOP'];

/** The way of texts for many: out at their time, a portion after the other, with an answer from some. */
export class GroupTexts {
  private readonly business: Business;
  private readonly hub: Hub;
  private readonly texts: Texts;
  private readonly files: MediaAddresses;
  /**
   * The functions that cancel the timers, by id of the scheduled message. Entries come and go
   * together with those in business.scheduledGroupMessages.
   */
  private readonly waiting = new Map<number, () => void>();

  constructor({
    business,
    hub,
    texts,
    addresses,
  }: {
    business: Business;
    hub: Hub;
    texts: Texts;
    addresses: MediaAddresses;
  }) {
    this.business = business;
    this.hub = hub;
    this.texts = texts;
    this.files = addresses;
    // Loops over a copy: schedule deletes and sets the same key, which moves the entry to the end
    // of the map, and a loop over the map itself would meet it again without end.
    for (const scheduled of [...business.scheduledGroupMessages.values()]) this.schedule(scheduled);
  }

  /** Keeps a message until its time; it takes the place of the one with its id. */
  schedule(scheduled: ScheduledGroupMessage): void {
    const { id, timeUTC } = scheduled;
    // Cancels the timer of the earlier version, which would otherwise send the old text too.
    this.unschedule(id);
    this.business.scheduledGroupMessages.set(id, scheduled);
    this.waiting.set(
      id,
      at(timeUTC, () => this.sendScheduled(scheduled)),
    );
  }

  unschedule(id: number): void {
    this.waiting.get(id)?.();
    this.waiting.delete(id);
    this.business.scheduledGroupMessages.delete(id);
  }

  /** Sends to those who are meant at this moment. */
  send(draft: GroupDraft, id: number, known: { scheduledUTC?: string; audience?: Audience } = {}): void {
    const { locationId, userId, text } = draft;
    const { scheduledUTC, audience = audienceOf(this.business, draft) } = known;
    const { recipients, excluded } = audience;
    // Numbers without a contact get one here, the excluded ones as well, so that each row of the
    // record can point to a contact.
    const contactIdOf = (phoneNumber: string) =>
      (this.business.contactByPhone(locationId, phoneNumber) ?? this.business.newContact(locationId, phoneNumber)).id;
    const startedUTC = new Date().toISOString();
    const message: GroupMessage = {
      id,
      locationId,
      userId,
      text,
      startedUTC,
      ...(scheduledUTC ? { scheduledUTC } : {}),
      recipients: recipients.map(({ phoneNumber }) => ({ phoneNumber, contactId: contactIdOf(phoneNumber) })),
      excluded: excluded.map(({ phoneNumber, reason }) => ({
        phoneNumber,
        contactId: contactIdOf(phoneNumber),
        reason,
      })),
    };
    this.business.groupMessages.set(id, message);
    for (const group of this.business.groups) {
      if (draft.groupIds.includes(group.id)) group.lastMessageSentUTC = startedUTC;
    }
    // The merge values aren't part of the stored record, so they travel to the delivery beside it,
    // by number.
    const values = new Map(recipients.map((recipient) => [recipient.phoneNumber, recipient.values]));
    this.tellProgress(message);
    later(interval, () => this.deliver(message, draft, values));
  }

  /** Stops a message that is going out. */
  stop(message: GroupMessage): void {
    if (message.completedUTC) throw new HttpError(400, 'This message has gone out already.');
    // A second stop keeps the time of the first.
    message.cancelledUTC ??= new Date().toISOString();
    this.tellProgress(message);
  }

  private async deliver(message: GroupMessage, draft: GroupDraft, values: Map<string, Record<string, string>>) {
    // A copy, because sendTo takes failed recipients out of message.recipients; slices of the
    // shrinking list would skip people.
    const all = [...message.recipients];
    // 120 recipients go out as 50, 50 and 20, with a pause before the second and third portion.
    for (let i = 0; i < all.length; i += portion) {
      if (i) await pause(interval);
      if (!this.business.isInUse(message.locationId)) this.stop(message);
      // Stopped messages end here without a completion time. Recipients not reached yet stay in
      // the list without a messageId.
      if (message.cancelledUTC) return;
      for (const recipient of all.slice(i, i + portion)) {
        this.sendTo(recipient, message, { ...draft, values: values.get(recipient.phoneNumber) });
      }
      this.tellProgress(message);
    }
    message.completedUTC = new Date().toISOString();
  }

  private sendTo(
    recipient: GroupRecipient,
    message: GroupMessage,
    draft: GroupDraft & { values?: Record<string, string> },
  ) {
    const contact = this.business.contacts.get(recipient.contactId);
    // Much can happen to a contact while a long list is worked off.
    const reason = contact && reasonAgainst(contact);
    const user = this.business.users.find(({ id }) => id === message.userId);
    const isOffQueue = this.business.dashboards.find(({ id }) => id === message.locationId)?.hidesGroupTexts;
    const isLocationRequest = draft.text.includes('[LocationRequest]');
    const text = { ...draft, isLocationRequest };
    // Falsy if the contact is gone, if something speaks against it now, or if texts.send makes no
    // message.
    const sent = contact && !reason && this.texts.send(contact, user, text, { isOffQueue });
    if (sent) {
      recipient.messageId = sent.id;
      this.letAnswer(message.locationId, sent.id);
      return;
    }
    // Whoever got no text leaves the recipients. With a contact they move to the excluded, with
    // the reason found or else the missing merge field; without one they are dropped from both
    // lists.
    message.recipients.splice(message.recipients.indexOf(recipient), 1);
    if (!contact) return;
    const { id: contactId, phoneNumber } = contact;
    message.excluded.push({ contactId, phoneNumber, reason: reason ?? missingMergeField });
  }

  /** Some contacts answer, a few moments after they got the text. */
  private letAnswer(locationId: number, messageId: number): void {
    // One generator, made from the message id, decides in turn whether, when and what is answered.
    // About one in ten answers, 3 seconds or more after the sending and less than 23.
    const random = new Random(messageId);
    if (!random.chance(0.1)) return;
    later((3 + random.below(20)) * second, () => {
      // Looked up again when the moment comes, since the message, contact or dashboard may be gone
      // by then, the text undelivered or the contact blocked.
      const message = this.business.message(messageId);
      const contact = message?.status === 'delivered' && this.business.contacts.get(message.contactId);
      const dashboard = this.business.dashboards.find(({ id }) => id === locationId);
      if (contact && dashboard && !contact.isBlocked)
        this.texts.receive(dashboard, contact.phoneNumber, random.of(replies));
    });
  }

  private sendScheduled(scheduled: ScheduledGroupMessage): void {
    const { id, locationId, timeUTC } = scheduled;
    // Comes first, so that the message has left the waiting list even if nothing is sent.
    this.unschedule(id);
    // Its number has been given up.
    if (!this.business.dashboards.some((dashboard) => dashboard.id === locationId)) return;
    // Counts this run before the next time is worked out, so that a limited number of runs can
    // take it into account.
    const timesSent = scheduled.timesSent + 1;
    const next = followingTime(this.business, locationId, { ...scheduled, timesSent });
    const group = dashboardGroup(locationId);
    const event = scheduledBriefOf(this.business, this.files, scheduled);
    // The one that repeats keeps its id, by which it can be changed.
    this.send(scheduled, next ? this.business.newId() : id, { scheduledUTC: timeUTC });
    if (next) this.schedule({ ...scheduled, timeUTC: next, timesSent });
    this.hub.send(group, 'scheduledGroupMessageSent', event);
  }

  private tellProgress(message: GroupMessage): void {
    this.hub.send(dashboardGroup(message.locationId), 'groupMessageSent', briefOf(this.business, message));
  }
}
