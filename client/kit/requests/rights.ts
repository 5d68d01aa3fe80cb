import type { UserRole } from '../../core/navigation/user-role';

/** Knows what the signed-in user may do. */
export abstract class Rights {
  /** Whether the user holds the role on a dashboard, which is the current one unless its id is given. */
  abstract holds(role: UserRole, dashboardId?: LocationId): boolean;
}
