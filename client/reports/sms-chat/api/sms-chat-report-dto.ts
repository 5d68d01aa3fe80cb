/** What a visitor of the website wrote in its chat window. */
export interface SmsChatReportItemDto {
  fromName: string | null;
  fromPhone: string;
  message: string;
  toDashboard: string;
  toDashboardId: LocationId;
  messageTimestamp: string;
  pageUrl: string;
  isFirstMessage: boolean;
}

/** How many messages went to a dashboard. */
export interface SmsChatReportDashboardStatDto {
  count: number | null;
  dashboardId: LocationId;
  name: string | null;
  phoneNumber: string;
}

export interface SmsChatReportDto {
  items: SmsChatReportItemDto[];
  /** Only with a request that asks to count anew. */
  dashboardsStat: SmsChatReportDashboardStatDto[] | null;
  totalCount: number;
  isMessageRoutingEnabled: boolean;
}
