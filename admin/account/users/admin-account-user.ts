import type {
  AdminAccountUserDashboardDto,
  AdminAccountUserDetailDto,
  AdminAccountUserItemDto,
} from './api/admin-account-users-dto';

/** A dashboard that somebody may use, or might before it was deleted. */
export interface AdminAccountUserDashboard extends Omit<AdminAccountUserDashboardDto, 'dateCreated' | 'dateDeleted'> {
  formattedPhoneNumber: string;
  dateCreated: Date | null;
  dateDeleted: Date | null;
}

export interface AdminAccountUserDetail extends Omit<AdminAccountUserDetailDto, 'userDashboards'> {
  mfaPhoneNumber: string;
  userDashboards: AdminAccountUserDashboard[];
}

/** One page of an account's users. */
export interface AdminAccountUsers {
  users: AdminAccountUserItemDto[];
  /** All that match. */
  total: number;
}
