/** Texts of a time, as the server counts them. */
export interface UsageLineDto {
  total: number;
  sent: number;
  received: number;
  /** How many of the sent ones arrived, in per cent. */
  deliveryRate: number;
}

export interface UsageSummaryDto {
  currentPeriod: UsageLineDto;
  lastBillingPeriod: UsageLineDto;
  sixMonthAvg: UsageLineDto;
  lifetime: UsageLineDto;
}
