import { randomUUID } from 'node:crypto';
import type { ContactResolvedServerEvent } from '../../client/session/events/server-event-dto.ts';
import type { Business } from '../business/business.ts';
import type { Contact, Dashboard, Draft, Message, ScheduledMessage, User } from '../business/records.ts';
import { dashboardGroup } from '../hub/methods.ts';
import type { Hub } from '../hub/hub.ts';
import { at, later } from '../later.ts';
import type { MediaAddresses } from '../media-addresses.ts';
import { fullName, messageEvent } from './message-event.ts';
import { isEmpty, outgoingText } from './outgoing-text.ts';
import type { Schedule } from './schedule.ts';
import { firstTime, followingTime } from './schedule.ts';

export const optOutWord = 'STOP';
const optInWords = ['START', 'YES', 'UNSTOP'];

export const isOptIn = (text: string) => optInWords.includes(text.trim().toUpperCase());

/** Whether a text only says that its sender wants to hear from the business no more, or again. */
export const isOptWord = (text: string) => isOptIn(text) || text.trim().toUpperCase() === optOutWord;

/** How long a text is on its way to the contact. */
const deliveryTime = 1200;
/** What carriers answer for an account that may not text. */
const accountSuspended = '30002';
/** Numbers that end so take no texts, as that of a telephone on a wall. */
const unreachable = '13';

type Content = Omit<Message, 'id' | 'contactId' | 'uniqueIdentifier' | 'timeUTC'> &
  Partial<Pick<Message, 'id' | 'uniqueIdentifier'>>;

/** The way texts take between the business and its contacts, told to all who follow the dashboard. */
export class Texts {
  private readonly business: Business;
  private readonly hub: Hub;
  private readonly files: MediaAddresses;
  private readonly waiting = new Map<string, () => void>();
  private readonly listeners: ((contact: Contact, message: Message) => void)[] = [];
  private readonly sentListeners: ((contact: Contact, message: Message) => void)[] = [];
  private readonly editors: ((text: string, contact: Contact, user?: User) => string)[] = [];

  constructor(business: Business, hub: Hub, files: MediaAddresses) {
    this.business = business;
    this.hub = hub;
    this.files = files;
  }

  /** Tells of each text from a contact, also of those that nobody hears of while the account is locked. */
  onArrived(listener: (contact: Contact, message: Message) => void): void {
    this.listeners.push(listener);
  }

  /** Tells of each text from a contact to whoever acts on it. */
  onReceived(listener: (contact: Contact, message: Message) => void): void {
    this.onArrived((contact, message) => {
      if (this.business.isInUse(contact.locationId)) listener(contact, message);
    });
  }

  /** Tells of each text to a contact. */
  onSent(listener: (contact: Contact, message: Message) => void): void {
    this.sentListeners.push(listener);
  }

  /** Changes each text to a contact in the moment in which it goes out. */
  onSending(edit: (text: string, contact: Contact, user?: User) => string): void {
    this.editors.push(edit);
  }

  /** A text from a number, which becomes a contact when it is none yet. */
  receive(
    dashboard: Dashboard,
    phoneNumber: string,
    text: string,
    media: string[] = [],
    position?: Message['position'],
  ): Message {
    const contact =
      this.business.contactByPhone(dashboard.id, phoneNumber) ?? this.business.newContact(dashboard.id, phoneNumber);
    contact.isResolved = false;
    const word = text.trim().toUpperCase();
    if (word === optOutWord) contact.optedOutUTC = new Date().toISOString();
    if (optInWords.includes(word)) delete contact.optedOutUTC;
    const message = this.add(contact, {
      direction: 'R',
      status: 'delivered',
      text,
      media,
      ...(position ? { position } : {}),
    });
    for (const listener of this.listeners) listener(contact, message);
    return message;
  }

  /**
   * A text to a contact: sent at once, delivered after a moment. Without a user it comes from the system. None goes out
   * when nothing is left of it once it is filled in, and one that falls due while the account is locked stands in the
   * conversation as not delivered.
   */
  send(
    contact: Contact,
    user: User | undefined,
    draft: Draft,
    known: Partial<Pick<Message, 'id' | 'uniqueIdentifier' | 'isOffQueue'>> = {},
  ): Message | undefined {
    if (isEmpty(this.business, contact, user, draft)) return undefined;
    const isInUse = this.business.isInUse(contact.locationId);
    if (isInUse && user?.preferences.conversationsResolvedOnSend) this.resolve(contact, user, true);
    const content = this.contentOf(contact, user, draft);
    const text = this.editors.reduce((edited, edit) => edit(edited, contact, user), content.text);
    if (!isInUse) {
      return this.add(contact, { ...known, ...content, text, status: 'undelivered', errorCode: accountSuspended });
    }
    const message = this.add(contact, { ...known, ...content, text });
    for (const listener of this.sentListeners) listener(contact, message);
    later(deliveryTime, () => {
      // The contact can have been deleted with its messages, as below.
      if (!this.business.message(message.id)) return;
      const isReachable = !contact.phoneNumber.endsWith(unreachable);
      message.status = isReachable ? 'delivered' : 'undelivered';
      if (!isReachable) message.errorCode = '30003';
      this.tell('messageStatusUpdated', message);
    });
    return message;
  }

  /** A text to a contact that goes out later; it takes the place of the one that is known so. */
  schedule(
    contact: Contact,
    user: User,
    draft: Draft,
    when: Schedule,
    { id, uniqueIdentifier }: Pick<Message, 'id' | 'uniqueIdentifier'>,
  ): ScheduledMessage {
    return this.keep({
      ...draft,
      id,
      uniqueIdentifier,
      contactId: contact.id,
      userId: user.id,
      timeUTC: firstTime(this.business, contact.locationId, when),
      recurrence: when.recurrence,
      timesSent: 0,
    });
  }

  cancel({ uniqueIdentifier }: ScheduledMessage): void {
    this.waiting.get(uniqueIdentifier)?.();
    this.waiting.delete(uniqueIdentifier);
    this.business.scheduled.delete(uniqueIdentifier);
  }

  /** A scheduled text as conversations show it. */
  preview(scheduled: ScheduledMessage): Message {
    const { id, uniqueIdentifier, contactId, userId, timeUTC } = scheduled;
    const contact = this.business.contacts.get(contactId)!;
    const user = this.business.users.find((each) => each.id === userId)!;
    return { id, uniqueIdentifier, contactId, timeUTC, ...this.contentOf(contact, user, scheduled) };
  }

  resolve(contact: Contact, user: User | undefined, isResolved: boolean): void {
    contact.isResolved = isResolved;
    if (!isResolved) return;
    if (user) {
      contact.lastResolvedByUserId = user.id;
      delete contact.isEscalated;
    } else delete contact.lastResolvedByUserId;
    contact.lastResolvedUTC = new Date().toISOString();
  }

  /** Without a user it was done by the service. */
  tellResolved(contact: Contact, user?: User): void {
    const event: ContactResolvedServerEvent = {
      ContactId: contact.id,
      CustomerDetailsId: contact.customerId,
      IsResolved: contact.isResolved,
      ResolveTimeUTC: contact.lastResolvedUTC ?? null,
      ResolveUserId: user?.id ?? 0,
      ResolveUserName: fullName(user) ?? '',
    };
    this.hub.send(dashboardGroup(contact.locationId), 'contactResolved', event);
  }

  tell(event: 'newMessage' | 'messageStatusUpdated', message: Message, isScheduled = false): void {
    const contact = this.business.contacts.get(message.contactId);
    // Somebody may have deleted it while the text was on its way.
    if (!contact) return;
    const record = messageEvent(this.business, this.files, message, isScheduled);
    this.hub.send(dashboardGroup(contact.locationId), event, record);
  }

  private contentOf(contact: Contact, user: User | undefined, draft: Draft): Content {
    return {
      direction: 'S',
      status: 'sent',
      text: outgoingText(this.business, contact, user, draft),
      media: draft.media,
      ...(user ? { userId: user.id } : {}),
      isLocationRequest: draft.isLocationRequest,
      tagIds: draft.tagIds,
    };
  }

  private add(contact: Contact, content: Content): Message {
    const message: Message = {
      id: this.business.newId(),
      contactId: contact.id,
      uniqueIdentifier: randomUUID(),
      timeUTC: new Date().toISOString(),
      ...content,
    };
    this.business.addMessage(message);
    if (!message.isOffQueue) this.tell('newMessage', message);
    return message;
  }

  private keep(scheduled: ScheduledMessage): ScheduledMessage {
    this.business.attach(scheduled.media, this.business.contacts.get(scheduled.contactId)!.locationId);
    this.business.scheduled.set(scheduled.uniqueIdentifier, scheduled);
    this.tell('newMessage', this.preview(scheduled), true);
    this.waiting.get(scheduled.uniqueIdentifier)?.();
    this.waiting.set(
      scheduled.uniqueIdentifier,
      at(scheduled.timeUTC, () => this.sendScheduled(scheduled)),
    );
    return scheduled;
  }

  private sendScheduled(scheduled: ScheduledMessage): void {
    if (!this.business.scheduled.has(scheduled.uniqueIdentifier)) return;
    this.cancel(scheduled);
    const { id, uniqueIdentifier, contactId, userId } = scheduled;
    const contact = this.business.contacts.get(contactId)!;
    const user = this.business.users.find((each) => each.id === userId)!;
    const sent = this.send(contact, user, scheduled, { id, uniqueIdentifier });
    if (!sent) {
      // Without a trace of it everybody would believe that it has gone out.
      const { text } = scheduled;
      this.add(contact, { ...this.contentOf(contact, user, scheduled), id, uniqueIdentifier, text, status: 'error' });
    }
    const timesSent = scheduled.timesSent + 1;
    const timeUTC = followingTime(this.business, contact.locationId, { ...scheduled, timesSent });
    if (!timeUTC) return;
    this.keep({ ...scheduled, id: this.business.newId(), uniqueIdentifier: randomUUID(), timeUTC, timesSent });
  }
}
