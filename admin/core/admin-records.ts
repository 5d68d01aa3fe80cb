/** What an account search looks for. */
export const AccountSearchType = { all: 0, phoneNumber: 1, accountId: 2, companyName: 3, email: 4 } as const;
export type AccountSearchType = (typeof AccountSearchType)[keyof typeof AccountSearchType];

/** One account of a search. */
export interface AdminAccount {
  id: number;
  companyName: string;
  partnerId?: number;
  partnerName: string;
  status: string;
  dashboards: number;
  signUpDate: Date | null;
}

export interface AdminAccountsResult {
  accounts: AdminAccount[];
  /** All that match. */
  total: number;
}

/** How much the service is used, each with what was made in the last week. */
export interface AdminKpi {
  activeAccounts: number;
  activeAccountsMadeInPast7Days: number;
  activeDashboards: number;
  activeDashboardsMadeInPast7Days: number;
  activePartnerDashboards: number;
  activePartnerDashboardsMadeInPast7Days: number;
  partners: number;
  partnersMadeInPast7Days: number;
}

/** What a carrier says about a telephone number. */
export interface AdminCarrierLookup {
  phoneNumber: string;
  formattedPhoneNumber: string;
  phoneNumberType: string;
  numberInvalid: boolean;
  numberNotFound: boolean;
  carrier: string;
}

/** A figure beside that of the period before. */
export class AdminPeriodValue {
  constructor(
    readonly value: number,
    readonly previousValue: number,
  ) {}

  /** The change as a fraction; none can be told from nothing. */
  get diff(): number {
    return this.previousValue === 0 ? 0 : (this.value - this.previousValue) / this.previousValue;
  }

  /** The same in per cent. */
  get diffP(): number {
    return this.diff * 100;
  }
}

export interface AdminPartnerLookup {
  id: number;
  name: string;
}

export interface AccountLockReason {
  id: number;
  reason: string;
}
