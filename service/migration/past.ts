import { randomUUID } from 'node:crypto';
import type { Business } from '../business/business.ts';
import type { Contact, Message } from '../business/records.ts';
import { bringPeople } from '../integrations/lists.ts';

export type Kind = 'contacts' | 'groups' | 'messages';

/** A line of a file that another texting service has saved. */
export interface PastRecord {
  phoneNumber: string;
  name: string;
  group: string;
  text: string;
  timeUTC: string;
  isReceived: boolean;
  isOptedOut: boolean;
}

/** Takes one such line up, as far as it is not there already; answers its message, which is added with others. */
export function takeUp(business: Business, locationId: number, kind: Kind, record: PastRecord): Message | undefined {
  const { phoneNumber, name, group, text, timeUTC } = record;
  const isNew = !business.contactByPhone(locationId, phoneNumber);
  bringPeople(business, locationId, [[name, phoneNumber]], kind === 'groups' ? group : undefined);
  const contact: Contact = business.contactByPhone(locationId, phoneNumber)!;
  // Nobody waits for an answer from back then.
  if (isNew) contact.isResolved = true;
  // The file of the messages, which often names nobody, may have come first.
  if (name && !contact.displayName) {
    const [firstName, ...rest] = name.split(' ');
    Object.assign(contact, { displayName: name, firstName, lastName: rest.join(' ') });
  }
  if (record.isOptedOut) contact.optedOutUTC ??= new Date().toISOString();
  if (kind !== 'messages') return undefined;
  const isKnown = business.thread(contact.id).some((each) => each.text === text && each.timeUTC === timeUTC);
  if (isKnown) return undefined;
  return {
    id: business.newId(),
    contactId: contact.id,
    uniqueIdentifier: randomUUID(),
    direction: record.isReceived ? 'R' : 'S',
    text,
    timeUTC,
    status: 'delivered',
  };
}
