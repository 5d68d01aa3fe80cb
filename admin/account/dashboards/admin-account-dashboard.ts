import type { AdminAccountDashboardDetailsDto, AdminAccountDashboardDto } from './api/admin-account-dashboards-dto';

interface Derived {
  formattedPhoneNumber: string;
  dateCreated: Date | null;
  dateDeleted: Date | null;
}

/** A text-enabled number of an account, as the list shows it. */
export interface AdminAccountDashboard extends Omit<AdminAccountDashboardDto, keyof Derived>, Derived {
  /** None for a type that the portal doesn't know. */
  phoneNumberTypeDesc: string | undefined;
}

/** The same with its figures, settings and users. The ids stay those that came, to be sent back. */
export interface AdminAccountDashboardDetails extends Omit<AdminAccountDashboardDetailsDto, keyof Derived>, Derived {
  /** In whole per cents. */
  deliveryRate: number;
}

/** What staff enter of a dashboard. */
export interface AdminDashboardForm {
  description: string;
  phoneNumber: string;
  phoneNumberStatusId?: number;
  carrierId?: number;
  phoneNumberTypeId?: number;
  p2PEnabled: boolean;
  apiMessagesInQueue?: boolean;
  groupMessagesInQueue?: boolean;
  stopMessage: string;
  resolveConversationByApiMessage: boolean;
  authViaMerchantId: string;
}

export const formOf = (details: AdminAccountDashboardDetails): AdminDashboardForm => ({
  ...details,
  phoneNumberTypeId: details.phoneNumberType,
  p2PEnabled: details.isP2pEnabled,
});
