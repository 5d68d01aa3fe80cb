import type { ContactDetail } from '../../business/contacts/contact-detail';
import { changesOf, mergeRows } from '../../kit/requests/latest';

/** What was changed of a contact, on top of what the server has of it by now. */
export function withChanges(opened: ContactDetail, edited: ContactDetail, latest: ContactDetail): ContactDetail {
  const merge = <T extends { id: number }>(of: (contact: ContactDetail) => readonly T[]) =>
    mergeRows(of(opened), of(edited), of(latest), ({ id }) => id);
  return latest.with({
    ...changesOf(opened, edited),
    customFields: merge(({ customFields }) => customFields),
    tags: merge(({ tags }) => tags),
    groups: merge(({ groups }) => groups),
  });
}

/** Whether saving the edited contact would change the stored one. The same tags in another order would not. */
export function isChanged(stored: ContactDetail, edited: ContactDetail): boolean {
  return Object.keys(changesOf(stored, withChanges(stored, edited, stored))).length > 0;
}
