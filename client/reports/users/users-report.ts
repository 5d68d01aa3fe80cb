/** How much was texted, by somebody or on a dashboard. */
export interface UsersReportCounts {
  sentMsg: number;
  sentTexts: number;
  errorsCount: number;
  conversationsCount: number;
  /** In percent. */
  deliveryRate: number;
}

/** One user of the dashboard. */
export interface UsersReportByDashboardItem extends UsersReportCounts {
  userId: number;
  firstName: string;
  lastName: string;
  email: string;
}

/** One dashboard of the user. */
export interface UsersReportByUserItem extends UsersReportCounts {
  dashboardId: LocationId;
  dashboardName: string;
  phoneNumber: string;
}

/** One page, with the totals of all of them. */
interface UsersReportData<T> extends UsersReportCounts {
  items: T[];
  totalCount: number;
}

export type UsersReportByDashboardData = UsersReportData<UsersReportByDashboardItem>;
export type UsersReportByUserData = UsersReportData<UsersReportByUserItem>;
