import type { ContactGroup } from '../../business/contacts/contact-group';
import type { ContactTag } from '../../business/contacts/contact-tag';

/** Which contacts a list, a group's members or an export hold. Whoever changes one changes a copy. */
export class ContactsFilter {
  active = true;
  archived = false;
  hasMessageHistory = false;
  hasNoMessageHistory = false;
  blocked = false;
  optedOut = false;
  suppressed = false;
  groupMembership: readonly Pick<ContactGroup, 'id' | 'name'>[] = [];
  tags: readonly ContactTag[] = [];
}

export const statusFilters = [
  { key: 'active', name: 'Active' },
  { key: 'archived', name: 'Archived' },
  { key: 'hasMessageHistory', name: 'With message history' },
  { key: 'hasNoMessageHistory', name: 'Without message history' },
  { key: 'blocked', name: 'Blocked' },
  { key: 'optedOut', name: 'Opted out' },
  { key: 'suppressed', name: 'Suppressed' },
] as const;

export type StatusFilter = (typeof statusFilters)[number]['key'];

/** Flips one status; some of them exclude others. */
export function toggleStatus(filter: ContactsFilter, key: StatusFilter): ContactsFilter {
  const next = { ...filter, [key]: !filter[key] };
  // The last of the two makes place for the other one, since a contact is always one of them.
  if (!next.active && !next.archived) return { ...next, [key === 'active' ? 'archived' : 'active']: true };
  if (key === 'hasMessageHistory') return { ...next, hasNoMessageHistory: false };
  if (key === 'hasNoMessageHistory') return { ...next, hasMessageHistory: false };
  return next;
}

/** Adds a group or a tag, or takes it away. */
export function toggleEntry<T extends { id: number }>(entries: readonly T[], entry: T): T[] {
  const others = entries.filter(({ id }) => id !== entry.id);
  return others.length < entries.length ? others : [...entries, entry];
}

/** What a filter does in words, each with the filter that is left without it. */
export function filterChips(
  filter: ContactsFilter,
  hideGroups: boolean,
): { text: string; color?: string; without: ContactsFilter }[] {
  const statuses = statusFilters.filter(({ key }) => filter[key] && (key !== 'active' || filter.archived));
  return [
    ...statuses.map(({ key, name }) => ({ text: name, without: toggleStatus(filter, key) })),
    ...(hideGroups ? [] : filter.groupMembership).map((group) => ({
      text: group.name,
      without: { ...filter, groupMembership: toggleEntry(filter.groupMembership, group) },
    })),
    ...filter.tags.map((tag) => ({
      text: tag.tagName,
      color: tag.tagColor,
      without: { ...filter, tags: toggleEntry(filter.tags, tag) },
    })),
  ];
}
