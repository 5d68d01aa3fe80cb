import type { Parts } from '../parts.ts';
import { addContactForm } from './contact-form.ts';
import { addCustomFields } from './custom-fields.ts';
import { addExports } from './export.ts';
import { addGroups } from './groups.ts';
import { addImports } from './import.ts';
import { addContactsList } from './list.ts';
import { addMassActions } from './mass-actions.ts';
import { addContactTags } from './tags.ts';

/** All that the contacts area asks for. */
export function addContacts(parts: Parts): void {
  addContactsList(parts);
  addMassActions(parts);
  addGroups(parts);
  addContactTags(parts);
  addCustomFields(parts);
  addImports(parts);
  addExports(parts);
  // Last, as "contacts/:locationId/:id" would take the paths of others.
  addContactForm(parts);
}
