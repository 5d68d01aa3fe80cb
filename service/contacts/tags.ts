/*
 * Lists a dashboard's contact tags, saves them as a whole and deletes single ones. Names, ids and
 * order are left to ManagedList, which works directly on the business's array of tags, while the
 * contacts' own tagIds are kept in step here. Reading goes through dashboardFor, changes through
 * managedDashboardFor, and each route answers with the dashboard's current list.
 */
import type { ManagedContactTagDto } from '../../client/contacts/tags/api/contact-tags-dto.ts';
import { dashboardFor, finder, managedDashboardFor } from '../business/access.ts';
import { listOf, number, optional, read, record, text } from '../http/checks.ts';
import type { Parts } from '../parts.ts';
import { ManagedList } from './managed-list.ts';

/** The coloured labels for a dashboard's contacts. */
export function addContactTags({ router, business }: Parts): void {
  const tags = new ManagedList(business, business.contactTags, 'contact tag', ({ tag }) => tag);
  const tagOf = finder(business, business.contactTags, 'contact tag', managedDashboardFor);

  router.on('GET', 'webservices/contacts/tags', ({ user, query }): ManagedContactTagDto[] =>
    tags.of(dashboardFor(business, user, query.get('phoneId'))),
  );

  router.on('PUT', 'webservices/contacts/tag', ({ user, body }): ManagedContactTagDto[] => {
    const edited = record({ id: optional(number), tag: text, tagColor: text, sortIndex: number });
    const { locationId, tags: list } = read(body, { locationId: number, tags: listOf(edited) });
    return tags.save(managedDashboardFor(business, user, locationId), list);
  });

  router.on('DELETE', 'webservices/contact/tags/:id', ({ user, path }): ManagedContactTagDto[] => {
    const tag = tagOf(user, path.id);
    // Contacts refer to tags by id, so the id is taken from them too. Otherwise they would point
    // to a tag that is gone.
    for (const contact of business.contactsOf(tag.locationId)) {
      contact.tagIds = contact.tagIds.filter((id) => id !== tag.id);
    }
    return tags.remove(tag);
  });
}
