/*
 * Decides who receives a group message and who is left out, and why. numbersFor gathers the
 * telephone numbers that a draft means; audienceOf then checks each against its contact's state
 * and the merge fields in the text, and gives those who remain their values. Nothing is stored, so
 * a later call may answer differently.
 */
import type { GroupMessageExcludedReason } from '../../client/business/group-messages/group-message-records.ts';
import type { MergeFieldMissingBehavior } from '../../client/composer/fields/merge-field-item.ts';
import type { Business } from '../business/business.ts';
import type { Contact, GroupDraft } from '../business/records.ts';
import { isEligible } from '../lookups.ts';
import { tokenValues } from '../messaging/outgoing-text.ts';

export const missingMergeField: GroupMessageExcludedReason = 1;
const optedOut: GroupMessageExcludedReason = 2;
const suppressed: GroupMessageExcludedReason = 3;
const archived: GroupMessageExcludedReason = 4;
const replacementText: MergeFieldMissingBehavior = 1;
const excludeContacts: MergeFieldMissingBehavior = 3;

interface Person {
  phoneNumber: string;
  /** None for a number that nobody has texted yet. */
  contact?: Contact;
}

interface Recipient extends Person {
  /** What this one reads in place of tokens. */
  values: Record<string, string>;
}

export interface Audience {
  recipients: Recipient[];
  excluded: (Person & { reason: GroupMessageExcludedReason })[];
}

/** Everybody who is meant, once, however often. */
function numbersFor(business: Business, draft: GroupDraft): Map<string, Contact | undefined> {
  const { locationId, groupIds, isForAllEligible, sheetId } = draft;
  const excluded = new Set(draft.excludedNumbers);
  const numbers = new Map<string, Contact | undefined>();
  const add = (phoneNumber: string) => numbers.set(phoneNumber, business.contactByPhone(locationId, phoneNumber));
  // A sheet stands in for all other sources: the draft's groups, isForAllEligible and phoneNumbers
  // are then not looked at. The sheet must still be in mergeSheets.
  if (sheetId) {
    for (const phoneNumber of business.mergeSheets.get(sheetId)!.rows.keys()) {
      if (!excluded.has(phoneNumber)) add(phoneNumber);
    }
    return numbers;
  }
  for (const contact of groupIds.length || isForAllEligible ? business.contactsOf(locationId) : []) {
    // Members of a chosen group are meant even when they are not eligible, so that audienceOf can
    // list them with a reason. isForAllEligible adds eligible contacts only.
    const isMeant = (isForAllEligible && isEligible(contact)) || contact.groupIds.some((id) => groupIds.includes(id));
    if (isMeant && !excluded.has(contact.phoneNumber)) numbers.set(contact.phoneNumber, contact);
  }
  for (const phoneNumber of draft.phoneNumbers) add(phoneNumber);
  return numbers;
}

export function reasonAgainst(contact: Contact): GroupMessageExcludedReason | undefined {
  if (isEligible(contact)) return undefined;
  // The first reason that fits wins: whoever has opted out and is archived too counts as opted
  // out.
  if (contact.optedOutUTC) return optedOut;
  return contact.isActive ? suppressed : archived;
}

/** Who would get a message if it went out now, and who would not. */
export function audienceOf(business: Business, draft: GroupDraft): Audience {
  const sheet = business.mergeSheets.get(draft.sheetId ?? '');
  const user = business.users.find(({ id }) => id === draft.userId);
  // A field whose token is no longer in the text must not exclude anybody.
  const fields = draft.mergeFields.filter(({ wrappedId }) => draft.text.includes(wrappedId));
  const audience: Audience = { recipients: [], excluded: [] };
  for (const [phoneNumber, contact] of numbersFor(business, draft)) {
    // A number without a contact has no known values, so every field used in the text is missing
    // for it.
    const known = contact && fields.length ? tokenValues(business, contact, user) : {};
    const missing = fields.filter(({ wrappedId }) => !known[wrappedId]);
    const isIncomplete = missing.some(({ missingBehavior }) => missingBehavior === excludeContacts);
    // The contact's state goes before a missing field: one who has opted out and lacks a value
    // gets reason 2, not 1.
    const reason = (contact && reasonAgainst(contact)) ?? (isIncomplete ? missingMergeField : undefined);
    if (reason) {
      audience.excluded.push({ phoneNumber, contact, reason });
      continue;
    }
    // Only missing fields get a value here, which is empty unless their behavior asks for the
    // replacement text.
    const values = missing.map((field) => [
      field.wrappedId,
      field.missingBehavior === replacementText ? (field.replacementText ?? '') : '',
    ]);
    // A cell in the column Date becomes the value of [Date]. Cells come after the fields, so for
    // the same token the cell wins.
    const cells = sheet?.rows.get(phoneNumber)?.map((cell, i) => [`[${sheet.columns[i]}]`, cell]) ?? [];
    audience.recipients.push({ phoneNumber, contact, values: Object.fromEntries([...values, ...cells]) });
  }
  return audience;
}
