/** How often a keyword was texted; in a series, how often in one hour or on one day. */
export interface KeywordsReportItemDto {
  keywordId: number;
  keywordName: string;
  /** The keyword's last use, or the start of the hour or day. */
  dateTime: string;
  inboundMsgCount: number;
  contactsCount: number;
}

export interface KeywordsReportDto {
  keywordsInUse: number;
  inboundMsgCount: number;
  contactsCount: number;
  totalCount: number;
  /** One page of keywords; or a series, by the hour for up to two days, else by the day. */
  items?: KeywordsReportItemDto[] | null;
}
