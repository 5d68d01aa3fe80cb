import { randomUUID } from 'node:crypto';
import type { Business } from '../business/business.ts';
import type { Contact, Dashboard, Message, User } from '../business/records.ts';
import { dashboardGroup } from '../hub/methods.ts';
import type { Hub } from '../hub/hub.ts';
import type { MediaAddresses } from '../media-addresses.ts';
import { messageEvent } from './message-event.ts';

/** How long a text is on its way to the contact. */
const deliveryTime = 1200;

/** The way texts take between the business and its contacts, told to all who follow the dashboard. */
export class Texts {
  private readonly business: Business;
  private readonly hub: Hub;
  private readonly files: MediaAddresses;
  /** Is told of each text from a contact. */
  onReceived: (contact: Contact, message: Message) => void = () => undefined;

  constructor(business: Business, hub: Hub, files: MediaAddresses) {
    this.business = business;
    this.hub = hub;
    this.files = files;
  }

  /** A text from a number, which becomes a contact when it is none yet. */
  receive(dashboard: Dashboard, phoneNumber: string, text: string, media: string[] = []): Message {
    const contact =
      this.business.contactByPhone(dashboard.id, phoneNumber) ?? this.business.newContact(dashboard.id, phoneNumber);
    contact.isResolved = false;
    const message = this.add(contact, { direction: 'R', status: 'delivered', text, media });
    this.onReceived(contact, message);
    return message;
  }

  /** A text to a contact: sent at once, delivered after a moment. */
  send(contact: Contact, user: User, text: string, media: string[] = []): Message {
    const message = this.add(contact, { direction: 'S', status: 'sent', text, media, userId: user.id });
    setTimeout(() => {
      message.status = 'delivered';
      this.tell('messageStatusUpdated', message);
    }, deliveryTime).unref();
    return message;
  }

  private add(contact: Contact, content: Pick<Message, 'direction' | 'status' | 'text' | 'media' | 'userId'>): Message {
    const message: Message = {
      id: this.business.newId(),
      contactId: contact.id,
      uniqueIdentifier: randomUUID(),
      timeUTC: new Date().toISOString(),
      ...content,
    };
    // A file that has been sent cannot be taken back any more.
    for (const id of message.media ?? []) delete this.business.files.get(id)?.draftOf;
    this.business.addMessage(message);
    this.tell('newMessage', message);
    return message;
  }

  private tell(event: 'newMessage' | 'messageStatusUpdated', message: Message): void {
    const { locationId } = this.business.contacts.get(message.contactId)!;
    this.hub.send(dashboardGroup(locationId), event, messageEvent(this.business, this.files, message));
  }
}
