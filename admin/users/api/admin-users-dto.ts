/** The server may leave out any of it. */
export interface AdminUserDto {
  id?: number;
  userName?: string;
  firstName?: string;
  lastName?: string;
  email?: string;
  /** The id of a permission level. */
  role?: string;
}

export interface AdminUsersDto {
  totalCount?: number;
  /** Of those that the search and the permission level leave. */
  paginationTotalCount?: number;
  users?: AdminUserDto[];
}

export interface AdminUserRequest {
  firstName: string;
  lastName: string;
  userName: string;
  /** The id of a permission level. */
  roleName: string;
  requestUid: string;
}
