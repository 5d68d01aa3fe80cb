import { UserRole } from '../../core/navigation/user-role';
import type { Location, UserPermissions } from './permissions';
import { PhoneNumberType } from './permissions';

/** Whether the user holds the role on the dashboard; an administrator holds every role everywhere. */
export function holdsRole(role: UserRole, permissions?: UserPermissions, location?: Location): boolean {
  const isManager = Boolean(permissions?.isAdministrator || location?.hasManagerPermissions);
  switch (role) {
    case UserRole.Admin:
      return Boolean(permissions?.isAdministrator);
    case UserRole.Manager:
      return isManager;
    case UserRole.CSR:
      return isManager || Boolean(location?.hasCSRPermissions);
    default:
      return false;
  }
}

/** What others may have changed while a page is open, in a form that compares. */
export function rightsOf({ isAdministrator, isLockedOut, phoneNumbers }: UserPermissions): string {
  const dashboards = phoneNumbers.map(({ id, hasManagerPermissions }) => [id, hasManagerPermissions]);
  return JSON.stringify([isAdministrator, isLockedOut, dashboards]);
}

/** What a dashboard still lacks before it can text, by the carrier that hosts its number. */
const stepsByCarrier: Record<number, string> = {
  1: 'receiving 10DLC approval',
  2: 'submitting your 10DLC details',
};

/** Why the composers of a dashboard are locked; empty without a dashboard. */
export function composeLockMessage(location?: Location): string | undefined {
  if (!location) return '';
  const step = stepsByCarrier[location.carrierId];
  const hosting = location.phoneNumberType === PhoneNumberType.SmsHosted ? ' and completing number hosting' : '';
  return step && `Get access to messaging after ${step}${hosting}.`;
}
