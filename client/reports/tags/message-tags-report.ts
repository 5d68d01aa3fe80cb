/** A message that carries one of the wanted tags. */
export interface MessageTagsReportItem {
  messageTimestamp: Date;
  messageText: string;
  messageDirection: 'Sent' | 'Received';
  messageIsRedacted: boolean;
  customerPhoneNumber: string;
  responsedByUserName: string;
  contactName: string;
  tag: string;
}

export interface MessageTagsReport {
  items: MessageTagsReportItem[];
  /** On all pages. */
  totalCount: number;
}
