/** A list of contacts that a dashboard's users write to together. */
export interface ContactGroup {
  id: number;
  name: string;
  /** Whether the group collects a keyword's subscribers. */
  isKeyword?: boolean;
  notes?: string | null;
  lastMessageSentUTC?: Date | null;
  dateCreatedUTC?: Date | null;
  lastEditedUTC?: Date | null;
  /** Such as "Today" and "1 day ago". */
  lastMessageText?: string | null;
  lastEditedText?: string | null;
  /** None while it has not been counted. */
  groupMembersCount?: number;
  /** Marks the client's own group of all eligible contacts. */
  isAllContacts?: boolean;
}
