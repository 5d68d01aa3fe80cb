import type { ContactGroup } from '../../business/contacts/contact-group';

/** One group with its figures. */
export class ContactGroupDetails {
  id!: number;
  name = '';
  notes: string | null = null;
  isKeyword = false;
  /** The keyword whose subscribers the group holds. */
  keywordId?: number;
  /** Members that have not opted out or been suppressed. */
  groupMembers = 0;
  groupMessagesSent = 0;
  individualMessagesSent = 0;
  totalResponses = 0;
  responseRate = 0;
  avgResponseTime = 0;
  optOuts = 0;
  dateCreatedUTC: Date | null = null;
  lastEditedUTC: Date | null = null;
  lastMessageSentUTC: Date | null = null;
  /** Created within the three hours before it was read. */
  isRecentlyCreated = false;

  static mapToContactGroup(group: ContactGroupDetails): ContactGroup {
    const { id, name, isKeyword, lastEditedUTC, lastMessageSentUTC, dateCreatedUTC, notes } = group;
    return { id, name, isKeyword, lastEditedUTC, lastMessageSentUTC, dateCreatedUTC, notes };
  }
}
