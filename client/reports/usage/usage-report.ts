/** What a dashboard has received and sent. */
export interface UsageReportItem {
  phoneNumberId: LocationId;
  phoneNumberDescription: string;
  phoneNumber: string;
  inboundMessagesCount: number;
  outboundMessagesCount: number;
  optOutsCount: number;
  /** Messages in and out, without the opt-outs. */
  totalUsage: number;
}

/** One page of the dashboards, with the totals of all pages. */
export interface UsageReport {
  items: UsageReportItem[];
  totalCount: number;
  totalInboundMessagesCount: number;
  totalOutboundMessagesCount: number;
  totalOptOutsCount: number;
  totalUsageCount: number;
}
