export interface AdminAccountUserDto {
  id: number;
  firstName: string;
  lastName: string;
  email: string;
}

/** Somebody in the list of an account's users. */
export interface AdminAccountUserItemDto extends AdminAccountUserDto {
  dashboards: number;
  mfaEnabled: boolean;
}

export interface AdminAccountUsersDto {
  users: AdminAccountUserItemDto[];
  total: number;
}

export interface AdminAccountUserDashboardDto {
  id: LocationId;
  description: string;
  phoneNumber: string;
  /** What the user may do there, as text. */
  roleFriendlyName: string;
  dateCreated: string;
  dateDeleted?: string;
  isDeleted: boolean;
}

export interface AdminAccountUserDetailDto {
  user: AdminAccountUserDto;
  activeDashboardCount: number;
  deletedDashboardCount: number;
  /** A second factor has been set up. */
  mfaEnabled: boolean;
  mfaPhoneNumber?: string;
  userDashboards?: AdminAccountUserDashboardDto[];
}
