/** Somebody who no longer wants a dashboard's texts. */
export interface OptOutReportItemDto {
  FriendlyName: string;
  OptedOutDate: string;
  PhoneNumber: string;
}
