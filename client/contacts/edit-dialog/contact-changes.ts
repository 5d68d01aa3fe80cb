import type { ContactDetail } from '../../business/contacts/contact-detail';

const ownKeys = ['displayName', 'firstName', 'lastName', 'isActive', 'isBlocked', 'isSuppressed', 'notes'] as const;

type Entry = { id: number };

const without = <T extends Entry>(entries: readonly T[], others: readonly Entry[]) =>
  entries.filter(({ id }) => !others.some((other) => other.id === id));

/** The same entries count as no change, in whatever order. */
const isSameSet = (a: readonly Entry[], b: readonly Entry[]) => a.length === b.length && !without(a, b).length;

/** Whether saving the edited contact would change the stored one. */
export function isChanged(stored: ContactDetail, edited: ContactDetail): boolean {
  return (
    // Notes that were typed and deleted again leave an empty text where there was none.
    ownKeys.some((key) => (edited[key] ?? '') !== (stored[key] ?? '')) ||
    changedValues(stored, edited).length > 0 ||
    !isSameSet(stored.tags, edited.tags) ||
    !isSameSet(stored.groups, edited.groups)
  );
}

/** What was changed of a contact, on top of what the server has of it by now. */
export function withChanges(stored: ContactDetail, edited: ContactDetail, latest: ContactDetail): ContactDetail {
  const values = changedValues(stored, edited);
  const mergeEntries = <T extends Entry>(of: (contact: ContactDetail) => T[]) => {
    const removed = without(of(stored), of(edited));
    const added = without(of(edited), of(stored));
    return [...without(of(latest), [...removed, ...added]), ...added];
  };
  return latest.with({
    ...Object.fromEntries(ownKeys.filter((key) => edited[key] !== stored[key]).map((key) => [key, edited[key]])),
    customFields: latest.customFields.map((field) => values.find(({ id }) => id === field.id) ?? field),
    tags: mergeEntries(({ tags }) => tags),
    groups: mergeEntries(({ groups }) => groups),
  });
}

function changedValues(stored: ContactDetail, edited: ContactDetail) {
  return edited.customFields.filter(
    ({ id, fieldValue }) => stored.customFields.find((field) => field.id === id)?.fieldValue !== fieldValue,
  );
}
