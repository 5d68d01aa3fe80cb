/** Somebody who may sign in to the portal. */
export interface AdminUser {
  id: number;
  userName: string;
  firstName: string;
  lastName: string;
  email: string;
  /** The name of the permission level. */
  role: string;
}

export interface AdminUsersPage {
  totalCount: number;
  paginationTotalCount: number;
  users: AdminUser[];
}

export const permissionLevels = [
  { id: 'administrator', name: 'Administrator' },
  { id: 'support', name: 'Support' },
];

/** Those unknown here keep the server's name. */
export function formatRole(role: string): string {
  return permissionLevels.find(({ id }) => id === role)?.name ?? role;
}
