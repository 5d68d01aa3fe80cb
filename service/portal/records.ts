import type { Business } from '../business/business.ts';
import type { Account, User } from '../business/records.ts';

/** What the service's staff keep about an account, besides what its own users see. */
export interface AccountFile {
  accountTypeId: number;
  partnerId?: number;
  signUpUTC: string;
  carrierId: number;
  twilioAccountSid: string;
  hubSpotCompanyId?: string;
  isSalesQualified: boolean;
  stopMessage: string;
  optedOutOfStopMessage: boolean;
  /** What each of its dashboards sends and receives a day, where the texts themselves are not kept. */
  textsADay?: number;
  /** Whoever had it may not sign up again. */
  isBlocked?: boolean;
  /** Its numbers may text before the carriers know the business. */
  isRegistrationExempt: boolean;
  country: string;
  state: string;
  city: string;
  streetAddress: string;
  postalCode: string;
}

/** An account, what staff keep about it, and the business where its users, numbers and texts are. */
export interface AccountEntry {
  account: Account;
  file: AccountFile;
  business: Business;
}

/** An organisation to which accounts can belong. */
export interface Partner {
  id: number;
  name: string;
  signUpUTC: string;
  status: string;
  contacts: PartnerContact[];
  users: (Pick<User, 'firstName' | 'lastName'> & { email: string; createdUTC: string })[];
}

export interface PartnerContact {
  firstName: string;
  lastName: string;
  email: string;
  phoneNumber: string;
}
