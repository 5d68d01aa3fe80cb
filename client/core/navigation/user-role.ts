export const UserRole = { Admin: 'Admin', Manager: 'Manager', CSR: 'CSR' } as const;
export type UserRole = (typeof UserRole)[keyof typeof UserRole];

/** What a route asks of the user who opens it. */
export interface AccessRouteData {
  accessRole?: UserRole;
  /** Opens also while the account is locked. */
  allowLocked?: boolean;
  featureFlag?: string;
}

export function isRouteDataChecked(data: AccessRouteData | undefined): data is AccessRouteData {
  return Boolean(data?.accessRole || data?.allowLocked || data?.featureFlag);
}
