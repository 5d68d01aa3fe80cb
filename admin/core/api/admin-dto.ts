// The records of the requests that several screens share, as the server sends them.

export interface AdminAccountDto {
  id: number;
  companyName: string;
  partnerId?: number;
  partnerName: string;
  status: string;
  dashboards: number;
  signUpDate: string;
}

export interface AdminAccountsDto {
  accounts: AdminAccountDto[];
  total: number;
}

export interface AdminKpiDto {
  activeAccounts: number;
  activeAccountsMadeInPast7Days: number;
  activeDashboards: number;
  activeDashboardsMadeInPast7Days: number;
  activePartnerDashboards: number;
  activePartnerDashboardsMadeInPast7Days: number;
  partners: number;
  partnersMadeInPast7Days: number;
}

export interface AdminCarrierLookupDto {
  phoneNumber: string;
  phoneNumberType: string;
  numberInvalid: boolean;
  numberNotFound: boolean;
  carrier: string;
}

export interface AdminPeriodValueDto {
  value: number;
  previousValue: number;
}

export interface AdminPartnerLookupDto {
  id: number;
  name: string;
}

export interface AccountLockReasonDto {
  id: number;
  reason: string;
}
