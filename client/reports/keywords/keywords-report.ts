/** How often a keyword was texted; in a series, how often in one hour or on one day. */
export interface KeywordsReportItem {
  keywordId: number;
  keywordName: string;
  /** The keyword's last use, or the hour or day. */
  dateTime: Date | null;
  inboundMsgCount: number;
  contactsCount: number;
}

/** One page of keywords, or the series of one, with the sums of all. */
export interface KeywordsReportData {
  keywordsInUse: number;
  inboundMsgCount: number;
  contactsCount: number;
  totalCount: number;
  items: KeywordsReportItem[];
}
