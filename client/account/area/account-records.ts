type Role = 'main' | 'billing' | 'technical';
type Field = 'FirstName' | 'LastName' | 'Email' | 'PhoneNumber';

/** The people whom the service turns to about the account. */
export type AccountContactFields = Record<`${Role}Contact${Field}`, string>;

export interface AccountContacts extends AccountContactFields {
  accountId: number;
}

export interface AccountUsage {
  billingPeriodStart: Date;
  billingPeriodEnd: Date;
  textsInPlan: number;
  textsUsedInPeriod: number;
  dashboards: number;
  textsSent: number;
  textsReceived: number;
}

export interface RecentUsage {
  billingPeriodStart: Date;
  /** Both days, such as "Mar 05, 2025 – Apr 04, 2025". */
  billingPeriod: string;
  totalTexts: number;
  totalReceivedTexts: number;
  totalSentTexts: number;
  totalMMS: number;
}

/** What a dashboard has texted in the present period. */
export interface UsageByDashboard {
  id: LocationId;
  description: string;
  phoneNumber: string;
  textsUsedInPeriod: number;
  textsSent: number;
  textsReceived: number;
  mms: number;
  dateDeleted: Date | null;
}
