import type { AccountContactsDto, SsoProvider } from '../../client/account/area/api/account-dto.ts';
import type { Business } from '../business/business.ts';
import type { User } from '../business/records.ts';

/** What an account's administrators set for all of its users. */
export interface AccountSettings {
  contacts: Omit<AccountContactsDto, 'accountId'>;
  signInMethods: SsoProvider[];
  isMFARequired: boolean;
}

const methodIds = { password: 1, google: 2, microsoft: 3 } as const;

const nobody: AccountSettings['contacts'] = {
  mainContactFirstName: '',
  mainContactLastName: '',
  mainContactEmail: '',
  mainContactPhoneNumber: '',
  billingContactFirstName: '',
  billingContactLastName: '',
  billingContactEmail: '',
  billingContactPhoneNumber: '',
  technicalContactFirstName: '',
  technicalContactLastName: '',
  technicalContactEmail: '',
  technicalContactPhoneNumber: '',
};

export function accountSettings(business: Business, accountId: number): AccountSettings {
  const known = business.accountSettings.get(accountId);
  if (known) return known;
  const owner = business.users.find((user) => user.accountId === accountId && user.isAdministrator);
  const settings: AccountSettings = {
    contacts: {
      ...nobody,
      mainContactFirstName: owner?.firstName ?? '',
      mainContactLastName: owner?.lastName ?? '',
      mainContactEmail: owner?.userName ?? '',
    },
    signInMethods: [
      { id: methodIds.microsoft, isActive: true, tenantId: 'harbor', clientId: 'velmora-microsoft' },
      { id: methodIds.google, isActive: true },
      { id: methodIds.password, isActive: true },
    ],
    isMFARequired: false,
  };
  business.accountSettings.set(accountId, settings);
  return settings;
}

/** The ways in which a user can sign in: the user's own, as far as the account allows them. */
export function signInMethods(business: Business, user: User): User['signInWith'] {
  const { signInMethods: methods } = accountSettings(business, user.accountId);
  return user.signInWith.filter((name) => methods.some(({ id, isActive }) => isActive && id === methodIds[name]));
}

export function needsSecondFactor(business: Business, user: User): boolean {
  return user.isMFARequired || accountSettings(business, user.accountId).isMFARequired;
}
