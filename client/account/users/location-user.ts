/** What a user may do on a dashboard. */
export interface LocationUserRole {
  id: number;
  name: string;
  isAdmin: boolean;
}

export const adminRoleId = 3;

export const roles: readonly LocationUserRole[] = [
  { id: 1, name: 'Customer Service Rep', isAdmin: false },
  { id: 2, name: 'Manager', isAdmin: false },
  { id: adminRoleId, name: 'Admin', isAdmin: true },
];

/** One user of a dashboard. */
export interface LocationUser {
  id: number;
  firstName: string;
  lastName: string;
  /** By this the server knows the user. */
  userName: string;
  role: LocationUserRole;
}
