import type { Subscription } from 'rxjs';
import type { UserRole } from '../../core/navigation/user-role';
import type { Location, UserPermissions, UserProfile } from './permissions';

/** The one owner of who the signed-in user is, which dashboards the user may open, and which one is current. */
export abstract class PermissionsService {
  abstract readonly permissions: UserPermissions | undefined;
  abstract readonly currentLocation: Location | undefined;
  abstract readonly selectedLocation: Location | undefined;
  abstract readonly userId: number | undefined;
  abstract readonly accountId: number | undefined;
  abstract readonly userProfile: UserProfile | undefined;
  abstract getPermissionsAsync(): Promise<UserPermissions>;
  abstract setCurrentLocationId(id: number): Promise<Location | undefined>;
  /** The current dashboard at once when there is one, then each new one. */
  abstract subscribeLocationChanged(callback: (location: Location) => void): Subscription;
  abstract checkAccountLocked(): Promise<boolean>;
  abstract checkPermission(role: UserRole, navigate?: boolean): Promise<boolean>;
  abstract checkCeFeature(): Promise<boolean>;
  abstract checkMfaSetupRequired(): Promise<boolean>;
}
