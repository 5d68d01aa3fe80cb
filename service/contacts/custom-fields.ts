/*
 * Keeps the custom fields of each dashboard and guards their deletion. Reading needs access to the
 * dashboard, while saving, asking about a deletion and deleting go through `managedDashboardFor`.
 * The `ManagedList` does the listing, saving and removing; the code here adds what concerns other
 * records, namely templates that name a field and contacts that hold values for it.
 */
import type { CustomFieldDto } from '../../client/business/contacts/contact-dto.ts';
import type { CustomFieldDeleteInfoDto } from '../../client/contacts/custom-fields/api/custom-fields-dto.ts';
import { dashboardFor, finder, managedDashboardFor } from '../business/access.ts';
import type { CustomField } from '../business/records.ts';
import { listOf, number, optional, read, record, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { ManagedList } from './managed-list.ts';

/** What a dashboard wants to know of its contacts besides names and numbers. */
export function addCustomFields({ router, business }: Parts): void {
  const fields = new ManagedList(business, business.customFields, 'custom field', ({ fieldName }) => fieldName);
  // Uses the stricter dashboard check, so both routes that take a field's id are covered by it.
  const fieldOf = finder(business, business.customFields, 'custom field', managedDashboardFor);

  /** A template would go out with a gap in place of the field. */
  const templatesWith = ({ id, locationId }: CustomField) =>
    business.templates
      .filter((template) => template.locationId === locationId && template.response.includes(`$[MF_${id}]`))
      .map((template) => ({ id: template.id, name: template.name }));

  router.on('GET', 'webservices/contacts/custom-fields', ({ user, query }): CustomFieldDto[] =>
    fields.of(dashboardFor(business, user, query.get('phoneId'))),
  );

  router.on('PUT', 'webservices/contacts/custom-fields', ({ user, body }): CustomFieldDto[] => {
    // A field without an id is one the user has just added.
    const edited = record({ id: optional(number), fieldName: text, sortIndex: number });
    const { locationId, customFields } = read(body, { locationId: number, customFields: listOf(edited) });
    return fields.save(managedDashboardFor(business, user, locationId), customFields);
  });

  router.on('GET', 'webservices/contact/custom-fields/delete-info/:id', ({ user, path }): CustomFieldDeleteInfoDto => {
    const field = fieldOf(user, path.id);
    // The closing bracket is part of the text searched for, so field 4 is not found in a template
    // that has `$[MF_41]`.
    const templates = templatesWith(field);
    // Only templates prevent a deletion. `isUsedByAnyContact` merely informs, and an empty value
    // does not count as use.
    return {
      id: field.id,
      canBeDeleted: templates.length === 0,
      isUsedByAnyContact: business.contactsOf(field.locationId).some(({ customFields }) => customFields[field.id]),
      templates,
    };
  });

  router.on('DELETE', 'webservices/contact/custom-fields/:id', ({ user, path }): CustomFieldDto[] => {
    const field = fieldOf(user, path.id);
    // Looked up again, because a template may have begun to use the field since the client asked
    // for the delete info. The error names just the first one found.
    const [template] = templatesWith(field);
    if (template) throw new HttpError(400, `The template "${template.name}" uses this field.`);
    // Clears the contacts' values along with the field, as they would otherwise stay behind under
    // an id that no field has.
    for (const { customFields } of business.contactsOf(field.locationId)) delete customFields[field.id];
    return fields.remove(field);
  });
}
