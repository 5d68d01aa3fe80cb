import { AppConfig } from '../../core/config/app-config';
import { deployment } from '../../core/config/deployment';
import type { OutsideWindow } from '../../core/platform/outside-scripts';
import type { Location, UserPermissions, UserProfile } from './permissions';

const page = globalThis as OutsideWindow;

/** The user's rights on a dashboard as the outside services count them. */
function securityLevel(permissions: UserPermissions, location: Location): number {
  if (permissions.isAdministrator) return 3;
  if (location.hasManagerPermissions) return 2;
  return location.hasCSRPermissions ? 1 : 0;
}

export function identifyToGuidance(permissions: UserPermissions, location: Location): void {
  const { userId, p2pEnabled, enabledFeatures, planId } = permissions;
  const { Userlane } = page;
  if (!Userlane || !deployment.scripts.guidance) return;
  Userlane('identify', String(userId), {
    securityLevel: securityLevel(permissions, location),
    existedBeforeContactManagement: userId <= AppConfig.maxUserIdBeforeContactManagement,
    dashboardIsHighVolume: p2pEnabled,
    enabledFeatures,
    planId,
  });
  // The script's address names the property that it serves.
  Userlane('init', new URL(deployment.scripts.guidance).searchParams.get('id'));
}

export function identifyToAnalytics(permissions: UserPermissions, location: Location): void {
  const { userId, userName, firstName, lastName, accountId, planId, enabledFeatures } = permissions;
  page.pendo?.initialize({
    visitor: { id: userId, email: userName, firstName, lastName, role: securityLevel(permissions, location) },
    account: { id: accountId, planId, enabledFeatures },
  });
}

export function identifyToTags(userId: number): void {
  page.gtag?.('set', { user_id: userId });
}

/** Fills the record from which the referral widget takes who recommends. */
export function fillReferralUser(profile: UserProfile, permissions: UserPermissions | undefined): void {
  page.RF ??= {};
  Object.assign((page.RF.user ??= {}), {
    first_name: profile.firstName || '',
    last_name: profile.lastName || '',
    email: profile.userName || '',
    business: permissions?.companyName || '',
    account_id: permissions?.accountId ? String(permissions.accountId) : '',
  });
}

export async function loadReferralWidget(): Promise<void> {
  if (!deployment.scripts.referrals) return;
  if (!page.loadRFPopupScript) {
    console.log('preloadRFPopupScript: loadRFPopupScript function not available');
    return;
  }
  try {
    await page.loadRFPopupScript();
  } catch (error) {
    console.log('preloadRFPopupScript: Error loading RF popup script:', error);
  }
}
