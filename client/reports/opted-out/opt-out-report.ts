/** Somebody who no longer wants a dashboard's texts. */
export interface OptOutReportItem {
  friendlyName: string;
  optedOutDate: Date;
  phoneNumber: string;
}

export interface OptOutReport {
  items: OptOutReportItem[];
  totalCount: number;
}
