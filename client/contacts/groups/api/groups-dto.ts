/** One group with its figures, as the server tells it. */
export interface ContactGroupDetailsDto {
  id: number;
  name: string;
  notes: string | null;
  isKeyword: boolean;
  /**
   * Null and absent mean the same here: the mapper turns both into undefined.
   */
  keywordId?: number | null;
  groupMembers: number;
  /**
   * Like the other optional figures, read as 0 when it is null or absent.
   */
  groupMessagesSent?: number | null;
  individualMessagesSent: number;
  totalResponses: number;
  responseRate?: number | null;
  avgResponseTime?: number | null;
  optOuts?: number | null;
  /**
   * Dates arrive as text and are converted by the mapper.
   */
  dateCreatedUTC: string | null;
  lastEditedUTC: string | null;
  lastMessageSentUTC: string | null;
}

export interface CreateGroupAddContactsDto {
  locationId: LocationId;
  groupName: string;
  contacts: ContactId[];
}
