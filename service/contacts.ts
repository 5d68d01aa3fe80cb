/*
 * Serves the requests about single contacts, plus the archiving of several, straight from the
 * records in `business`. Routes that name a contact by its own id go through `contactOf`, which
 * finds it and checks the user's access to its dashboard; the others call `dashboardFor`
 * themselves. `detailDto` then shapes the contact for reading and for the reply to a creation.
 * Changes are made in place on the shared contact objects.
 */
import type {
  ContactCreateResultDto,
  ContactDetailDto,
  ContactUpdateDto,
} from '../client/business/contacts/contact-dto.ts';
import { dashboardFor } from './business/access.ts';
import type { Business } from './business/business.ts';
import { tenDigits } from './business/phone-number.ts';
import type { Contact } from './business/records.ts';
import type { Call, Router } from './http/router.ts';
import { HttpError } from './http/router.ts';
import { contactTagsOf } from './messaging/message-event.ts';

/** One contact: reading, adding, changing, archiving and deleting it. */
export function addContacts(router: Router, business: Business): void {
  // The access check uses the dashboard stored on the contact, not the one in the path, so a path
  // cannot claim a contact for another dashboard.
  function contactOf({ user, path }: Call): Contact {
    const contact = business.contacts.get(Number(path['id']));
    if (!contact) throw new HttpError(404, 'There is no such contact.');
    dashboardFor(business, user, contact.locationId);
    // Routes without a `locationId` in their path skip this comparison.
    if (path['locationId'] && contact.locationId !== Number(path['locationId'])) {
      throw new HttpError(404, 'The contact belongs to another dashboard.');
    }
    return contact;
  }

  // Lists all custom fields of the contact's dashboard, with an empty value where the contact has
  // none, so a form can show the unfilled ones too. Times that are not set become null.
  function detailDto(contact: Contact): ContactDetailDto {
    const { id, displayName, firstName, lastName, phoneNumber, isActive, isBlocked, isSuppressed, notes } = contact;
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

  router.on('GET', 'webservices/contacts/:locationId/:id', (call) => detailDto(contactOf(call)));

  router.on('PUT', 'webservices/contacts/:locationId/:id', (call) => {
    const contact = contactOf(call);
    // `Object` turns a missing or null body into an empty object, so such a request ends in the
    // 400 below and not in a `TypeError`.
    const body = Object(call.body) as Partial<ContactUpdateDto>;
    if (typeof body.displayName !== 'string') throw new HttpError(400, 'The display name is missing.');
    const { customFields = [], tagIds = [], groupIds = [], ...rest } = body;
    // Replaces the whole form, so what the request leaves out is reset and not kept: names and
    // notes become empty, and tags, groups and custom fields are cleared. A missing `isActive`
    // counts as true, while a missing `isBlocked` or `isSuppressed` counts as false.
    Object.assign(contact, {
      displayName: rest.displayName,
      firstName: rest.firstName ?? '',
      lastName: rest.lastName ?? '',
      notes: rest.notes ?? '',
      isActive: rest.isActive !== false,
      isBlocked: rest.isBlocked === true,
      isSuppressed: rest.isSuppressed === true,
      tagIds,
      groupIds,
      customFields: Object.fromEntries(customFields.map(({ id, fieldValue }) => [id, fieldValue])),
    });
  });

  router.on('POST', 'webservices/contact', ({ user, body }): ContactCreateResultDto => {
    const { id: locationId } = dashboardFor(business, user, body?.locationId);
    const number = tenDigits(body.phoneNumber);
    if (!number) throw new HttpError(400, 'This is not a telephone number of ten digits.');
    // A number already known on this dashboard yields its contact, and `isExisting` tells the
    // client so. Adding the same number twice therefore makes no second contact.
    const existing = business.contactByPhone(locationId, number);
    const contact = existing ?? business.newContact(locationId, number);
    if (body.groupId && !contact.groupIds.includes(body.groupId)) contact.groupIds.push(Number(body.groupId));
    return { contact: detailDto(contact), isExisting: Boolean(existing) };
  });

  router.on('POST', 'webservices/contacts/archive', ({ user, body }) => {
    const { id: locationId } = dashboardFor(business, user, body?.locationId);
    if (!Array.isArray(body.contacts)) throw new HttpError(400, '"contacts" must be a list.');
    // Unknown ids and contacts of other dashboards are passed over without an error. With contacts
    // 1 and 2 here and 3 elsewhere, the list 1, 3 archives only 1.
    for (const id of body.contacts as unknown[]) {
      const contact = business.contacts.get(Number(id));
      if (contact?.locationId === locationId) contact.isActive = false;
    }
  });

  router.on('DELETE', 'webservices/contact/:id', (call) => {
    const contact = contactOf(call);
    // The contact is removed only while its thread is empty, whoever asks.
    if (business.thread(contact.id).length > 0) throw new HttpError(400, 'A contact with messages cannot be deleted.');
    business.removeContact(contact);
  });

  router.on('GET', 'webservices/contact/customer-id/:id', (call) => contactOf(call).customerId);
  // The way back from a customer id to a contact id. `contactOf` would take the path's id for a
  // contact id, so the lookup and the access check are done here.
  router.on('GET', 'webservices/contact/contact-id/:id', (call) => {
    const contact = business.contactByCustomer(Number(call.path['id']));
    if (!contact) throw new HttpError(404, 'There is no such contact.');
    dashboardFor(business, call.user, contact.locationId);
    return contact.id;
  });
}
