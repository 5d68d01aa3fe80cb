import type { ContactLookup } from './contact-lookup';
import type { ContactDetail } from './contact-detail';

/** A contact as a row of a list. */
export class ContactListItem {
  id!: number;
  displayName = '';
  phoneNumber = '';
  /** False for an archived contact. */
  isActive = true;
  isBlocked = false;
  isSuppressed = false;
  lastMsgSentUTC: Date | null = null;
  optedOutUTC: Date | null = null;

  static mapFromDetails(contact: ContactDetail): ContactListItem {
    return Object.assign(new ContactListItem(), {
      id: contact.id,
      displayName: contact.displayName,
      phoneNumber: contact.phoneNumber,
      isActive: contact.isActive,
      isBlocked: contact.isBlocked,
      isSuppressed: contact.isSuppressed,
      lastMsgSentUTC: contact.lastMsgSentUTC,
      optedOutUTC: contact.optedOutUTC,
    });
  }

  static mapToLookup({ id, displayName, isSuppressed, optedOutUTC, phoneNumber }: ContactListItem): ContactLookup {
    return { contactId: id, friendlyName: displayName, isSuppressed, optedOutUTC, phoneNumber };
  }
}
