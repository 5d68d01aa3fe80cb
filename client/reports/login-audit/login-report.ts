/** An attempt to sign in. */
export interface LoginReportItem {
  userName: string;
  timeStamp: Date;
  deviceType: string;
  ipAddress: string;
  /** Whether the user got in. */
  result: boolean;
}

export interface LoginReport {
  items: LoginReportItem[];
  totalCount: number;
}
