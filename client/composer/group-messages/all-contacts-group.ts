import type { ContactGroup } from '../../business/contacts/contact-group';

/** Stands for every contact of a dashboard that may be texted. */
export const allContactsGroup: ContactGroup = { id: -1, name: 'All active, eligible contacts', isAllContacts: true };
