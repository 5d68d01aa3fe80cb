/** An attempt to sign in. */
export interface LoginReportItemDto {
  userName: string;
  loginTimestamp: string;
  deviceType: string;
  ipAddress: string;
  success: boolean;
}

export interface LoginReportDto {
  Items: LoginReportItemDto[];
  TotalCount: number;
}
