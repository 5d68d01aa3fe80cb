/*
 * Gathers the messages of a dashboard whose time passes the range test, each paired with its
 * contact, so callers that need them in order of time must sort them.
 */
import type { Business } from '../business/business.ts';
import type { Contact, Dashboard, Message } from '../business/records.ts';
import type { TimeRange } from './time-range.ts';

export interface ContactMessage {
  contact: Contact;
  message: Message;
}

/** A dashboard's texts of a time, one contact after the other. */
export function messagesIn(business: Business, { id }: Dashboard, range: TimeRange): ContactMessage[] {
  return business.contactsOf(id).flatMap((contact) =>
    business
      .thread(contact.id)
      .filter(({ timeUTC }) => range(timeUTC))
      .map((message) => ({ contact, message })),
  );
}
