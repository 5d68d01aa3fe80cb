import type { ContactDetail } from '../../../business/contacts/contact-detail';

/** How lists of recipients name a contact that was saved meanwhile. */
export function contactName({ firstName, lastName, displayName }: ContactDetail): string {
  return [firstName, lastName].filter(Boolean).join(' ') || displayName;
}
