import type { Business } from '../business/business.ts';
import type { Contact, Draft, User } from '../business/records.ts';

/** What a contact reads: values in place of the fields, and the signature behind the text. */
export function outgoingText(business: Business, contact: Contact, user: User | undefined, draft: Draft): string {
  const { text, signatureId } = draft;
  const values: Record<string, string> = {
    'MF_static.displayName': contact.displayName,
    'MF_static.firstName': contact.firstName,
    'MF_static.lastName': contact.lastName,
    'UMF_static.userFirstName': user?.firstName ?? '',
    'UMF_static.userLastName': user?.lastName ?? '',
    'UMF_static.userEmail': user?.userName ?? '',
  };
  for (const { id, locationId } of business.customFields) {
    if (locationId === contact.locationId) values[`MF_${id}`] = contact.customFields[id] ?? '';
  }
  const filled = text
    .replace(/\$\[(U?MF_[\w.]+)\]/g, (token, field: string) => values[field] ?? token)
    .replaceAll('[LocationRequest]', '')
    .trim();
  const signature = business.signatures.find(({ id, userId }) => id === signatureId && userId === user?.id);
  return [filled, signature?.signature].filter(Boolean).join(' ');
}
