import type { ContactGroup } from '../../business/contacts/contact-group';

/** One group with its figures. */
export interface ContactGroupDetails {
  id: number;
  name: string;
  notes: string | null;
  isKeyword: boolean;
  /** The keyword whose subscribers the group holds. */
  keywordId: number | undefined;
  /** Members that have not opted out or been suppressed. */
  groupMembers: number;
  groupMessagesSent: number;
  individualMessagesSent: number;
  totalResponses: number;
  responseRate: number;
  avgResponseTime: number;
  optOuts: number;
  dateCreatedUTC: Date | null;
  lastEditedUTC: Date | null;
  lastMessageSentUTC: Date | null;
  /** Created within the three hours before it was read. */
  isRecentlyCreated: boolean;
}

export function mapToContactGroup(group: ContactGroupDetails): ContactGroup {
  const { id, name, isKeyword, lastEditedUTC, lastMessageSentUTC, dateCreatedUTC, notes } = group;
  return { id, name, isKeyword, lastEditedUTC, lastMessageSentUTC, dateCreatedUTC, notes };
}
