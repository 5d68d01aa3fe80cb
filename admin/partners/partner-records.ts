import type { UsageLine } from '../core/usage/usage-line';

/** An organisation to which accounts can belong. */
export interface AdminPartner {
  id: number;
  name: string;
  activeAccounts: number;
}

export interface AdminPartnerOverview {
  id: number;
  name: string;
  signUpDate: Date | null;
  status: string;
  mainContactFirstName: string;
  mainContactLastName: string;
  mainContactEmail: string;
  mainContactPhoneNumber: string;
  secondaryContactFirstName: string;
  secondaryContactLastName: string;
  secondaryContactEmail: string;
  secondaryContactPhoneNumber: string;
}

export interface AdminPartnerUsage {
  currentPeriod: AdminPartnerUsageLine;
  sixMonthAvg: AdminPartnerUsageLine;
  lifetime: AdminPartnerUsageLine;
  /** One for each account of the partner. */
  accounts: AdminPartnerUsageLine[];
}

export interface AdminPartnerUsageLine extends UsageLine {
  /** None in sums of several accounts, whose name is that of the time. */
  accountId?: number;
  accountName: string;
}

export interface AdminPartnerUsers {
  users: AdminPartnerUser[];
}

/** Somebody of the partner who signs in to the partners' own portal. */
export interface AdminPartnerUser {
  firstName: string;
  lastName: string;
  email: string;
  dateCreated: Date | null;
}
