/*
 * Puts contacts into a group or takes them out by changing the groupIds of each contact. The group
 * itself only gets a new lastEditedUTC, and that only if at least one contact was really added or
 * taken out.
 */
import type { Contact, Group } from '../business/records.ts';

const edited = (group: Group) => (group.lastEditedUTC = new Date().toISOString());

/** Who joins or leaves a group changes it. */
export function join(group: Group, contacts: readonly Contact[]): void {
  const joining = contacts.filter(({ groupIds }) => !groupIds.includes(group.id));
  for (const { groupIds } of joining) groupIds.push(group.id);
  if (joining.length) edited(group);
}

export function leave(group: Group, contacts: readonly Contact[]): void {
  const members = contacts.filter(({ groupIds }) => groupIds.includes(group.id));
  for (const { groupIds } of members) groupIds.splice(groupIds.indexOf(group.id), 1);
  if (members.length) edited(group);
}
