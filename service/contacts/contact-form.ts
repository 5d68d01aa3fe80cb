/*
 * Serves the form of one contact and the requests near it: creating, archiving, deleting and
 * translating between contact and customer ids. Bodies are checked by `read` before anything is
 * changed, and records are fetched through finders bound to `business`. `detailDto` shapes the
 * contact for the form. Membership in groups changes through `join` and `leave`, not by writing
 * the contact's `groupIds` here.
 */
import type {
  ContactCreateResultDto,
  ContactDetailDto,
  ContactUpdateDto,
} from '../../client/business/contacts/contact-dto.ts';
import { dashboardFor, finder, ownRecords } from '../business/access.ts';
import { tenDigits } from '../business/phone-number.ts';
import type { Contact } from '../business/records.ts';
import { flag, listOf, number, optional, read, record, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import { contactTagsOf } from '../messaging/message-event.ts';
import type { Parts } from '../parts.ts';
import { join, leave } from './membership.ts';

/** One contact: reading, adding, changing, archiving and deleting it. */
export function addContactForm({ router, business }: Parts): void {
  // The routes use what a finder returns without testing it, so a finder has to throw when there
  // is no record the user may have.
  const contactOf = finder(business, business.contacts, 'contact');
  const groupOf = finder(business, business.groups, 'group');
  const contactByCustomer = finder(business, business.contactsByCustomer, 'contact');

  // Lists all custom fields of the contact's dashboard, with an empty value where the contact has
  // none, so the form can show the unfilled ones too. Groups are looked up by id, so an id without
  // a group simply does not appear.
  function detailDto(contact: Contact): ContactDetailDto {
    const { id, displayName, firstName, lastName, phoneNumber, notes } = contact;
    const { isActive, isBlocked, isSuppressed } = contact;
    const messages = business.thread(id);
    return {
      id,
      displayName,
      firstName,
      lastName,
      phoneNumber,
      isActive,
      isBlocked,
      isSuppressed,
      notes,
      optedOutUTC: contact.optedOutUTC ?? null,
      lastMsgSentUTC: contact.lastMsgSentUTC ?? null,
      customFields: business.customFields
        .filter(({ locationId }) => locationId === contact.locationId)
        .map((field) => ({
          id: field.id,
          fieldLabel: field.fieldName,
          fieldValue: contact.customFields[field.id] ?? '',
        })),
      tags: contactTagsOf(business, contact),
      groups: business.groups.filter(({ id }) => contact.groupIds.includes(id)).map(({ id, name }) => ({ id, name })),
      messagesFrom: messages.filter(({ direction }) => direction === 'R').length,
      messagesTo: messages.filter(({ direction }) => direction === 'S').length,
    };
  }

  router.on('GET', 'webservices/contacts/:locationId/:id', ({ user, path }) =>
    detailDto(contactOf(user, path.id, path.locationId)),
  );

  router.on('PUT', 'webservices/contacts/:locationId/:id', ({ user, path, body }) => {
    const contact = contactOf(user, path.id, path.locationId);
    // What needs its own treatment is taken out by name, because `rest` is assigned to the contact
    // as it is. A new key in this shape lands on the contact unless it is taken out too.
    const { notes, customFields, tagIds, groupIds, ...rest } = read<ContactUpdateDto>(body, {
      displayName: text,
      firstName: text,
      lastName: text,
      isActive: flag,
      isBlocked: flag,
      isSuppressed: flag,
      notes: optional(text, null),
      customFields: listOf(record({ id: number, fieldValue: text })),
      tagIds: listOf(number),
      groupIds: listOf(number),
    });
    // The form may still show tags, groups and fields that somebody has deleted.
    const own = <T extends { locationId: number }>(list: T[]) =>
      list.filter(({ locationId }) => locationId === contact.locationId);
    const fields = own(business.customFields);
    // The form may send null for the notes, but the contact stores a string.
    Object.assign(contact, rest, { notes: notes ?? '' });
    // Stores the ids of the records found, not those sent, so a tag that is gone leaves no
    // dangling id.
    contact.tagIds = ownRecords(business.contactTags, contact.locationId, tagIds).map(({ id }) => id);
    // Goes through the dashboard's groups and not the ids sent, so leaving works by omission. With
    // groups 1, 2 and 3 and the ids 2 and 9, the contact joins 2, leaves 1 and 3, and 9 has no
    // effect. `join` and `leave` are also called where nothing changes and must bear that.
    for (const group of own(business.groups)) (groupIds.includes(group.id) ? join : leave)(group, [contact]);
    for (const { id, fieldValue } of customFields) {
      // Values for fields the dashboard no longer has are dropped. A field the request does not
      // mention keeps its value, unlike tags and groups, which are replaced as a whole.
      if (fields.some((field) => field.id === id)) contact.customFields[id] = fieldValue;
    }
  });

  router.on('POST', 'webservices/contact', ({ user, body }): ContactCreateResultDto => {
    const { groupId, ...wanted } = read(body, { locationId: number, phoneNumber: text, groupId: optional(number) });
    const { id: locationId } = dashboardFor(business, user, wanted.locationId);
    // Looked up before the contact is made, so a wrong group fails the request without leaving a
    // new contact behind.
    const group = groupId ? groupOf(user, groupId, locationId) : undefined;
    const phoneNumber = tenDigits(wanted.phoneNumber);
    if (!phoneNumber) throw new HttpError(400, 'This is not a telephone number of ten digits.');
    // A number already known on this dashboard yields its contact, which still joins the wanted
    // group below.
    const existing = business.contactByPhone(locationId, phoneNumber);
    const contact = existing ?? business.newContact(locationId, phoneNumber);
    if (group) join(group, [contact]);
    return { contact: detailDto(contact), isExisting: Boolean(existing) };
  });

  router.on('POST', 'webservices/contacts/archive', ({ user, body }) => {
    const { locationId, contacts } = read(body, { locationId: number, contacts: listOf(number) });
    dashboardFor(business, user, locationId);
    for (const id of contacts) {
      // Ids that are unknown or belong to another dashboard are passed over, and the rest are
      // still archived.
      const contact = business.contacts.get(id);
      if (contact?.locationId === locationId) contact.isActive = false;
    }
  });

  router.on('DELETE', 'functions/contacts-mass-action/webservices/contact/:id', ({ user, path }) => {
    const contact = contactOf(user, path.id);
    // An administrator may delete a contact along with its conversation; others may delete it only
    // while the thread is empty.
    if (!user.isAdministrator && business.thread(contact.id).length > 0) {
      throw new HttpError(400, 'Only Admins can delete a contact with messages.');
    }
    business.removeContact(contact);
  });

  router.on('GET', 'webservices/contact/customer-id/:id', ({ user, path }) => contactOf(user, path.id).customerId);
  // The reverse of the route above: its finder searches by customer id, so the path's id is not a
  // contact id here.
  router.on('GET', 'webservices/contact/contact-id/:id', ({ user, path }) => contactByCustomer(user, path.id).id);
}
