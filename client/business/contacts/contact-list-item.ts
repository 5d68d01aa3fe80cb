/*
 * Narrows a full contact to a list row, and a row to a lookup, by copying members.
 */
import type { ContactLookup } from './contact-lookup';
import type { ContactDetail } from './contact-detail';

/** A contact as a row of a list. */
export interface ContactListItem {
  id: ContactId;
  displayName: string;
  phoneNumber: string;
  /** False for an archived contact. */
  isActive: boolean;
  isBlocked: boolean;
  isSuppressed: boolean;
  lastMsgSentUTC: Date | null;
  optedOutUTC: Date | null;
}

/**
 * Members are picked by name so that notes, tags and groups do not travel along with the row.
 */
export function mapFromDetails(contact: ContactDetail): ContactListItem {
  const { id, displayName, phoneNumber, isActive, isBlocked, isSuppressed, lastMsgSentUTC, optedOutUTC } = contact;
  return { id, displayName, phoneNumber, isActive, isBlocked, isSuppressed, lastMsgSentUTC, optedOutUTC };
}

/**
 * Leaves customerId and displayPhoneNumber unset, whereas the lookup made by ContactDetail has a
 * formatted number.
 */
export function mapToLookup(contact: ContactListItem): ContactLookup {
  const { id: contactId, displayName: friendlyName, isSuppressed, optedOutUTC, phoneNumber } = contact;
  return { contactId, friendlyName, isSuppressed, optedOutUTC, phoneNumber };
}
