import type { BuiltInFieldId } from '../../client/composer/fields/merge-field-item.ts';
import type { Business } from '../business/business.ts';
import type { Contact, Draft, User } from '../business/records.ts';

export const emptyMessage = 'The message is empty once its links and fields are filled in.';

/** What the tokens of a text stand for, by the records of its contact and of the user who sends it. */
export function tokenValues(business: Business, contact: Contact, user: User | undefined): Record<string, string> {
  const builtIn: Record<BuiltInFieldId, string> = {
    'static.displayName': contact.displayName,
    'static.firstName': contact.firstName,
    'static.lastName': contact.lastName,
    'static.userFirstName': user?.firstName ?? '',
    'static.userLastName': user?.lastName ?? '',
    'static.userEmail': user?.userName ?? '',
  };
  const values: Record<string, string> = { '[LocationRequest]': '' };
  for (const [id, value] of Object.entries(builtIn)) {
    values[id.startsWith('static.user') ? `$[UMF_${id}]` : `$[MF_${id}]`] = value;
  }
  for (const { id, locationId } of business.customFields) {
    if (locationId === contact.locationId) values[`$[MF_${id}]`] = contact.customFields[id] ?? '';
  }
  return values;
}

/** A review campaign that can be used no more leaves nothing behind in the text. */
export function withoutDeadLinks(business: Business, locationId: number, text: string): string {
  return text
    .replace(/\[review:(\d+)\]/g, (link, id) => (business.usableReviewCampaign(locationId, Number(id)) ? link : ''))
    .trim();
}

function filledText(business: Business, contact: Contact, user: User | undefined, draft: Draft): string {
  const values = { ...tokenValues(business, contact, user), ...draft.values };
  return withoutDeadLinks(business, contact.locationId, draft.text)
    .replace(/\$\[U?MF_[\w.]+\]|\[[^\][]+\]/g, (token) => values[token] ?? token)
    .trim();
}

/** Whether it would tell the contact nothing: a signature alone is no text. */
export function isEmpty(business: Business, contact: Contact, user: User | undefined, draft: Draft): boolean {
  return !draft.media.length && !draft.isLocationRequest && !filledText(business, contact, user, draft);
}

/** What a contact reads: values in place of the tokens, and the signature behind the text. */
export function outgoingText(business: Business, contact: Contact, user: User | undefined, draft: Draft): string {
  const signature = business.signatures.find(({ id, userId }) => id === draft.signatureId && userId === user?.id);
  return [filledText(business, contact, user, draft), signature?.signature].filter(Boolean).join(' ');
}
