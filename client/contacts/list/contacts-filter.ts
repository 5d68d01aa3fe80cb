import type { ContactGroup } from '../../business/contacts/contact-group';
import type { ContactTag } from '../../business/contacts/contact-tag';

/** Which contacts a list, a group's members or an export hold. */
export class ContactsFilter {
  active = true;
  archived = false;
  hasMessageHistory = false;
  hasNoMessageHistory = false;
  blocked = false;
  optedOut = false;
  suppressed = false;
  groupMembership: Pick<ContactGroup, 'id' | 'name'>[] = [];
  tags: ContactTag[] = [];
}
