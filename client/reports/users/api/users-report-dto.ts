/** How much was texted, by somebody or on a dashboard. */
export interface UsersReportCountsDto {
  sentMsg: number;
  sentTexts: number;
  errorsCount: number;
  conversationsCount: number;
  /** From 0 to 1. */
  deliveryRate: number;
}

export interface UsersReportByDashboardItemDto extends UsersReportCountsDto {
  userId: number;
  firstName: string;
  lastName: string;
  email: string;
}

export interface UsersReportByUserItemDto extends UsersReportCountsDto {
  dashboardId: LocationId;
  dashboardName: string;
  phoneNumber: string;
}

/** One page, with the totals of all of them. */
export interface UsersReportDto<T extends UsersReportCountsDto> extends UsersReportCountsDto {
  items?: T[] | null;
  totalCount: number;
}
