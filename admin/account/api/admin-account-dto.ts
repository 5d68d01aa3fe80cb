/*
 * Shapes of what the portal and the server exchange about one account. The account comes as one
 * wide record that includes the contacts and the address, while changes go back in narrower parts,
 * each with a type of its own. Dates are text here and become Date objects only in
 * AdminAccountMapService.
 */
import type { UsageLineDto, UsageSummaryDto } from '../../core/usage/usage-dto';

/** An account as staff see it. */
export interface AdminAccountOverviewDto extends AdminAccountContactsDto, AdminAccountAddress {
  accountTypeId?: number;
  companyName: string;
  signUpDate: string;
  /**
   * When absent, it is handed to the date conversion as null, and isClosed takes anything but null
   * for a closed account.
   */
  subscriptionCancelledDate?: string;
  partnerId?: number;
  twilioAccountSid?: string;
  authViaIsLiveMode: boolean;
  authViaMerchantId?: string;
  stopMessage: string;
  optedOutOfStopMessage: boolean;
  /**
   * Absent or 0 counts as not locked. A closed account shows as closed even with a reason set,
   * since panelStatus looks at that first.
   */
  accountLockedReasonId?: number;
  /** Who has signed the account up. */
  contactFirstName: string;
  contactLastName: string;
  contactEmail: string;
  contactPhoneNumber: string;
  users: number;
  dashboards: number;
  currentUsage: number;
  /**
   * Shown as Complete from 1 upwards and as Incomplete at 0.
   */
  tenDLC: number;
  hubSpotCompanyId?: string;
  isVerified: boolean;
  isSalesQualified: boolean;
  isEmailVerified: boolean;
  isHIPAA: boolean;
  highDashboardCountAllowed: boolean;
  is10DLCOnboardingExempt: boolean;
  isMFAEmailEnabled: boolean;
  carrierId?: number;
}

/**
 * The names follow a pattern from which contactFields builds its 3 × 4 = 12 entries. A field
 * outside the pattern would be neither sent by the contacts request nor compared by
 * areContactsEqual.
 */
export interface AdminAccountContactsDto {
  accountId: number;
  mainContactFirstName: string;
  mainContactLastName: string;
  mainContactEmail: string;
  mainContactPhoneNumber: string;
  billingContactFirstName: string;
  billingContactLastName: string;
  billingContactEmail: string;
  billingContactPhoneNumber: string;
  technicalContactFirstName: string;
  technicalContactLastName: string;
  technicalContactEmail: string;
  technicalContactPhoneNumber: string;
}

export interface AdminAccountAddress {
  country: string;
  state: string;
  city: string;
  streetAddress: string;
  postalCode: string;
}

/** The settings that are saved together. */
export interface AdminAccountUpdateRequest {
  accountId: number;
  accountTypeId?: number;
  companyName: string;
  stopMessage: string;
  optedOutOfStopMessage: boolean;
  /** None unlocks the account. */
  accountLockedReasonId?: number;
  partnerId?: number;
  isVerified: boolean;
  isSalesQualified: boolean;
  highDashboardCountAllowed: boolean;
  carrierId?: number;
}

export interface AdminHipaaConversionRequest {
  accountId: number;
  twilioAccountSid: string;
  /** The auth token of the account at Twilio. */
  twilioSecret: string;
}

export interface AdminAccountUsageDto extends UsageSummaryDto {
  dashboards: AdminDashboardUsageDto[];
}

export interface AdminDashboardUsageDto extends UsageLineDto {
  dashboardId: LocationId;
  phoneNumber: string;
  description: string;
}

export interface AdminAccountIntegrationsDto {
  integrations: { name: string; startDate: string }[];
}
