/*
 * Changes or deletes many contacts of one dashboard in a single request. A handler checks the
 * body, has managedContacts settle the dashboard and turn the ids into contacts, and only then
 * makes its change, directly on those contacts. Flags, groups and tags are tables that pair a path
 * with a change, each table served by one handler. Deletion stands apart, since it can refuse the
 * request as a whole.
 */
import type {
  ContactGroupsActionDto,
  ContactsActionDto,
  ContactTagsActionDto,
} from '../../client/contacts/list/api/contacts-dto.ts';
import { finder, managedDashboardFor } from '../business/access.ts';
import type { Business } from '../business/business.ts';
import type { Contact, User } from '../business/records.ts';
import { listOf, number, read } from '../http/checks.ts';
import { HttpError, Reply } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { join, leave } from './membership.ts';

/** The contacts that a manager's request names, without those whom somebody else has deleted meanwhile. */
export function managedContacts(business: Business, user: User, request: ContactsActionDto): Contact[] {
  const { id } = managedDashboardFor(business, user, request.locationId);
  // An id that is unknown or belongs to another dashboard is dropped without an error. If 7 and 8
  // are asked for and 8 is elsewhere, the result holds 7 alone, and the request still goes
  // through.
  return request.contacts.flatMap((contactId) => {
    const contact = business.contacts.get(contactId);
    return contact?.locationId === id ? [contact] : [];
  });
}

/** What managers do to many contacts of a dashboard at once. */
export function addMassActions({ router, business }: Parts): void {
  const groupOf = finder(business, business.groups, 'group', managedDashboardFor);
  const tagOf = finder(business, business.contactTags, 'contact tag', managedDashboardFor);
  // The members that all these requests share. Those for groups and tags add their own list of
  // ids.
  const action = { locationId: number, contacts: listOf(number) };

  const contactsOf = (user: User, request: ContactsActionDto) => managedContacts(business, user, request);

  // The object beside a path is assigned to each contact as it is, so another flag needs only
  // another row.
  const flags: [path: string, change: Partial<Contact>][] = [
    ['functions/contacts-mass-action/webservices/contacts/archive', { isActive: false }],
    ['functions/contacts-mass-action/webservices/contacts/unarchive', { isActive: true }],
    ['functions/contacts-mass-action/webservices/contacts/suppress', { isSuppressed: true }],
    ['functions/contacts-mass-action/webservices/contacts/unsuppress', { isSuppressed: false }],
  ];
  for (const [path, change] of flags) {
    router.on('POST', path, ({ user, body }) => {
      // The contacts are worked out once, before the loop begins. If the body or the dashboard is
      // refused, nothing has been changed yet.
      for (const contact of contactsOf(user, read(body, action))) Object.assign(contact, change);
    });
  }

  const memberships: [path: string, change: typeof join][] = [
    ['functions/contacts-mass-action/webservices/contacts/add-groups-to-contacts', join],
    ['webservices/contacts/add-groups-to-contacts', join],
    ['functions/contacts-mass-action/webservices/contacts/remove-groups-from-contacts', leave],
  ];
  for (const [path, change] of memberships) {
    router.on('POST', path, ({ user, body }) => {
      const request = read<ContactGroupsActionDto>(body, { ...action, groups: listOf(number) });
      const contacts = contactsOf(user, request);
      // All groups are looked up before the first one is changed, so that a lookup that throws
      // leaves no half-done work.
      const groups = request.groups.map((id) => groupOf(user, id, request.locationId));
      for (const group of groups) change(group, contacts);
    });
  }

  // Both changes return a new list and leave the old one alone. For a contact with tags 4 and 7,
  // adding 4 and 5 gives 4, 7, 5, and removing 4 and 5 gives 7.
  const tagChanges: [path: string, change: (old: number[], ids: number[]) => number[]][] = [
    [
      'functions/contacts-mass-action/webservices/contacts/add-tags-to-contacts',
      (old, ids) => [...new Set([...old, ...ids])],
    ],
    [
      'functions/contacts-mass-action/webservices/contacts/remove-tags-from-contacts',
      (old, ids) => old.filter((id) => !ids.includes(id)),
    ],
  ];
  for (const [path, change] of tagChanges) {
    router.on('POST', path, ({ user, body }) => {
      const request = read<ContactTagsActionDto>(body, { ...action, tags: listOf(number) });
      const contacts = contactsOf(user, request);
      const ids = request.tags.map((id) => tagOf(user, id, request.locationId).id);
      for (const contact of contacts) contact.tagIds = change(contact.tagIds, ids);
    });
  }

  router.on('DELETE', 'functions/contacts-mass-action/webservices/contacts', ({ user, body }) => {
    const contacts = contactsOf(user, read(body, action));
    // One contact with messages stops the whole deletion. This must come before the loop below, or
    // some would be gone when the error is thrown.
    if (contacts.some(({ id }) => business.thread(id).length > 0)) {
      throw new HttpError(412, 'Contacts with messages cannot be deleted together.');
    }
    for (const contact of contacts) business.removeContact(contact);
    return new Reply(undefined, {}, 202);
  });
}
