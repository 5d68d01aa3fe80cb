import type { Business } from '../business/business.ts';
import type { Contact, Draft, User } from '../business/records.ts';

/** What the tokens of a text stand for, by the records of its contact and of the user who sends it. */
export function tokenValues(business: Business, contact: Contact, user: User | undefined): Record<string, string> {
  const values: Record<string, string> = {
    '$[MF_static.displayName]': contact.displayName,
    '$[MF_static.firstName]': contact.firstName,
    '$[MF_static.lastName]': contact.lastName,
    '$[UMF_static.userFirstName]': user?.firstName ?? '',
    '$[UMF_static.userLastName]': user?.lastName ?? '',
    '$[UMF_static.userEmail]': user?.userName ?? '',
    '[LocationRequest]': '',
  };
  for (const { id, locationId } of business.customFields) {
    if (locationId === contact.locationId) values[`$[MF_${id}]`] = contact.customFields[id] ?? '';
  }
  return values;
}

/** What a contact reads: values in place of the tokens, and the signature behind the text. */
export function outgoingText(business: Business, contact: Contact, user: User | undefined, draft: Draft): string {
  const values = { ...tokenValues(business, contact, user), ...draft.values };
  const filled = draft.text.replace(/\$\[U?MF_[\w.]+\]|\[[^\][]+\]/g, (token) => values[token] ?? token).trim();
  const signature = business.signatures.find(({ id, userId }) => id === draft.signatureId && userId === user?.id);
  return [filled, signature?.signature].filter(Boolean).join(' ');
}
