/** How much a dashboard texted. */
export interface UsageReportItemDto {
  PhoneNumberId: LocationId;
  PhoneNumberDescription: string;
  PhoneNumber: string;
  InboundMessagesCount: number;
  OutboundMessagesCount: number;
  OptOutsCount: number;
}

/** One page of dashboards, with the totals of all of them. */
export interface UsageReportDto {
  Items: UsageReportItemDto[];
  TotalInboundMessagesCount: number;
  TotalOutboundMessagesCount: number;
  TotalOptOutsCount: number;
  TotalUsageCount: number;
}
