import type { AccountContactFields } from '../account-records';
import type { AuthProvider } from '../../../session/auth/login-models';

export interface AccountContactsDto extends AccountContactFields {
  accountId: number;
}

export interface AccountUsageDto {
  /** Days of the account, without a zone. */
  billingPeriodStart: string;
  billingPeriodEnd: string;
  textsInPlan: number;
  textsUsedInPeriod: number;
  dashboards: number;
  keywords: number;
  textsSent: number;
  textsReceived: number;
}

export interface RecentUsageDto {
  billingPeriodStart: string;
  billingPeriodEnd: string;
  totalTexts: number;
  totalReceivedTexts: number;
  totalSentTexts: number;
  totalMMS: number;
}

export interface UsageByDashboardDto {
  id: LocationId;
  description: string;
  phoneNumber: string;
  textsUsedInPeriod: number;
  textsSent: number;
  textsReceived: number;
  mms: number;
  dateDeleted: string | null;
}

/** A way in which the account's users can sign in. */
export interface SsoProvider {
  id: AuthProvider;
  isActive: boolean;
  /** Microsoft only, as the next. */
  tenantId?: string;
  clientId?: string;
}

export interface AccountSecurity {
  /** Every user needs a second factor. */
  isMFARequired: boolean;
}
