import type { LocationDto, UserPermissionsDto } from '../../client/session/permissions/permissions-map-service.ts';
import { needsSecondFactor, signInMethods } from '../account/account-settings.ts';
import { numberStatusId } from '../account/number-status.ts';
import { canText, isRegistrationDue, isRejected, isSubmitted } from '../account/readiness.ts';
import { dashboardFor } from '../business/access.ts';
import type { Business } from '../business/business.ts';
import { formatted } from '../business/phone-number.ts';
import type { Dashboard, User } from '../business/records.ts';
import { addition } from '../http/dialect.ts';
import type { Parts } from '../parts.ts';
import { bearerOf } from './tokens.ts';

function locationOf(business: Business, user: User, dashboard: Dashboard): LocationDto {
  const { id, description, phoneNumber, timeZoneId, authViaEnabled, isHighVolume, isSmsHosted, carrier } = dashboard;
  return {
    id,
    description,
    phoneNumber,
    formattedPhoneNumber: formatted(phoneNumber),
    timeZoneId,
    hasManagerPermissions: user.isAdministrator || user.managerOf.includes(id),
    hasCSRPermissions: user.csrOf.includes(id),
    isHostingCompleted: canText(business, dashboard),
    phoneNumberStatusId: numberStatusId(dashboard),
    phoneNumberType: isSmsHosted ? 2 : 1,
    carrierId: carrier,
    authViaEnabled,
    isHighVolume,
  };
}

function permissionsOf(business: Business, user: User, isByPassword: boolean): UserPermissionsDto {
  const account = business.account(user);
  const {
    id: accountId,
    companyName,
    isEmailVerified,
    isVerified,
    isHIPAA,
    highDashboardCountAllowed,
    lockedReasonId,
    enabledFeatures,
    payments,
    registration,
  } = account;
  return {
    userId: user.id,
    userName: user.userName,
    firstName: user.firstName,
    lastName: user.lastName,
    profileImageUrl: user.profileImageUrl,
    accountId,
    companyName,
    isAdministrator: user.isAdministrator,
    isEmailVerified,
    isLockedOut: lockedReasonId !== undefined,
    ...(lockedReasonId === undefined ? {} : { accountLockedReasonId: lockedReasonId }),
    phoneNumbers: business.dashboardsOf(user).map((dashboard) => locationOf(business, user, dashboard)),
    p2pEnabled: true,
    reviewsEnabled: true,
    isHIPAA,
    featureAuthvia: true,
    authViaIsLiveMode: payments.isLive,
    authViaHasLivePaymentGateway: payments.hasGateway,
    isTenDlcSubmitted: isSubmitted(registration),
    isTenDlcRejected: isRejected(registration),
    showTenDLCNagBar: isRegistrationDue(business, account),
    hasTenDLCIssues: isRejected(registration),
    isTenDLCExpertMode: false,
    highDashboardCountAllowed,
    isVerified,
    enabledFeatures,
    planId: 1,
    ...addition({
      // Only a password is followed by a second factor: whoever signs in otherwise is never led to its set-up.
      isMfaSetupRequired:
        isByPassword &&
        signInMethods(business, user).includes('password') &&
        needsSecondFactor(business, user) &&
        !user.mfaPhoneNumber,
      setAutoSignatureToAllMessages: user.signsAll,
    }),
  };
}

/** The signed-in user: rights and dashboards, account and favourites. */
export function addUser({ router, business, hub, tokens }: Parts): void {
  router.on('GET', 'webservices/user/permissions', ({ user, headers }) =>
    permissionsOf(business, user, tokens.beganWithPassword(bearerOf({ headers }))),
  );
  router.on('GET', 'webservices/user/account', ({ user }) => ({ companyName: business.account(user).companyName }));
  router.on('GET', 'webservices/feature-flags', ({ user }) =>
    Object.fromEntries(business.account(user).enabledFeatures.map((name) => [name, true])),
  );

  router.on('GET', 'webservices/locations/favorite', ({ user }) => ({ dashboardIds: user.favorites }));
  router.on('PUT', 'webservices/locations/:id/favorite', ({ user, path, query }) => {
    const { id } = dashboardFor(business, user, path.id);
    user.favorites = user.favorites.filter((each) => each !== id);
    if (query.get('isFavorite') === 'true') user.favorites.push(id);
    const favorites = { dashboardIds: user.favorites };
    hub.sendToUser(user, 'userFavoriteDashboardsChanged', favorites);
    return favorites;
  });
}
