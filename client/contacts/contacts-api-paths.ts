import { apiPaths } from '../core/api/api-paths';

/** A path that begins with "webservices" belongs to a root of its own: mass actions, or the export. */
export const contactsApiPaths = {
  ...apiPaths.contacts,
  search: 'search',
  tags: 'tags',
  tag: 'tag',
  customFields: 'custom-fields',
  customFieldsDeleteInfo: 'delete-info',
  addGroupsToContactsMass: 'webservices/contacts/add-groups-to-contacts',
  addGroupsToContacts: 'contacts/add-groups-to-contacts',
  addTagsToContacts: 'webservices/contacts/add-tags-to-contacts',
  removeGroupsFromContacts: 'webservices/contacts/remove-groups-from-contacts',
  removeTagsFromContacts: 'webservices/contacts/remove-tags-from-contacts',
  createGroupAddContacts: 'webservices/contacts/create-group-add-contacts',
  removeFromGroup: 'remove-from-group',
  exportHistory: 'contacts/export/history',
  export: 'webservices/contacts/export2',
  quickImport: 'contacts/quick-import',
  detailedImport: 'contacts/detailed-import',
  startImport: 'contacts/start-import',
  importHistory: 'contacts/import-history',
  groups: 'contacts/groups',
  archiveContacts: 'webservices/contacts/archive',
  unarchiveContacts: 'webservices/contacts/unarchive',
  supressContacts: 'webservices/contacts/suppress',
  unsupressContacts: 'webservices/contacts/unsuppress',
} as const;
