/**
 * Describes what travels between portal and server for dashboards: a short record for lists, a
 * longer one for details, and the bodies for adding and changing. Answers and requests name some
 * fields differently, so a record can't be sent back as it came. Dates are text here and become
 * Date objects only in the mapping.
 */
export interface AdminAccountDashboardDto {
  id: LocationId;
  description: string;
  phoneNumber: string;
  dateCreated: string;
  dateDeleted?: string;
  isDeleted: boolean;
  carrierId?: number;
  phoneNumberType?: number;
}

/**
 * Has no `isDeleted`; in the details, only a `dateDeleted` tells that the dashboard is gone.
 */
export interface AdminAccountDashboardDetailsDto extends Omit<AdminAccountDashboardDto, 'isDeleted'> {
  phoneNumberStatusId?: number;
  isP2pEnabled: boolean;
  total: number;
  sent: number;
  received: number;
  /** A fraction. */
  deliveryRate: number;
  /** Whether messages of a kind appear in the queue. */
  apiMessagesInQueue?: boolean;
  groupMessagesInQueue?: boolean;
  stopMessage: string;
  resolveConversationByApiMessage: boolean;
  authViaMerchantId: string;
  users: AdminAccountDashboardUserDto[];
}

export interface AdminAccountDashboardUserDto {
  id: number;
  firstName: string;
  lastName: string;
  email: string;
  /** What the user may do there, as text. */
  roleFriendlyName: string;
}

/**
 * Settings common to both bodies. What comes as `phoneNumberType` and `isP2pEnabled` goes back as
 * `phoneNumberTypeId` and `p2PEnabled`.
 */
export interface DashboardRequest {
  phoneNumber: string;
  phoneNumberStatusId?: number;
  carrierId?: number;
  phoneNumberTypeId?: number;
  p2PEnabled: boolean;
  apiMessagesInQueue?: boolean;
  groupMessagesInQueue?: boolean;
  stopMessage: string;
}

export interface CreateDashboardRequest extends DashboardRequest {
  accountId: number;
  /** Its name. */
  dashboard: string;
  requestUid: string;
}

/**
 * Here the name goes as `description`, while adding sends it as `dashboard`.
 */
export interface UpdateDashboardRequest extends DashboardRequest {
  id: LocationId;
  description: string;
  resolveConversationByApiMessage: boolean;
  authViaMerchantId: string;
}
