/** What a visitor of the website wrote in its chat window. */
export interface SmsChatReportItem {
  fromName: string;
  fromPhone: string;
  message: string;
  toDashboard: string;
  toDashboardId: LocationId;
  messageTimestamp: Date;
  pageUrl: string;
  isFirstMessage: boolean;
}

/** A dashboard that visitors can choose, and how many messages it got. */
export interface SmsChatReportDashboardStat {
  count: number | null;
  dashboardId: LocationId;
  name: string;
  phoneNumber: string;
  descriptionOrPhone: string;
}

export interface SmsChatReport {
  items: SmsChatReportItem[];
  /** Empty unless they were asked for. */
  dashboardsStat: SmsChatReportDashboardStat[];
  /** On all pages. */
  totalCount: number;
  isMessageRoutingEnabled: boolean;
}
