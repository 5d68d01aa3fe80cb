/** How a dashboard's number came to be. */
export const PhoneNumberType = { Provisioned: 1, SmsHosted: 2 } as const;
export type PhoneNumberType = (typeof PhoneNumberType)[keyof typeof PhoneNumberType];

/** One dashboard: a text-enabled number of the account with its own settings, users and conversations. */
export interface Location {
  readonly id: LocationId;
  readonly description: string;
  readonly phoneNumber: string;
  readonly formattedPhoneNumber: string;
  /** A Windows time-zone id. */
  readonly timeZoneId: string;
  readonly hasManagerPermissions: boolean;
  readonly hasCSRPermissions: boolean;
  readonly isHostingCompleted: boolean;
  readonly phoneNumberStatusId: number;
  readonly phoneNumberType: PhoneNumberType;
  /** 1 Twilio, 2 Bandwidth. */
  readonly carrierId: number;
  readonly authViaEnabled: boolean;
  readonly isHighVolume: boolean;
  /** Messages that arrived unseen; kept by the client. */
  readonly arrivedMessagesCount: number;
  /** Kept by the client. */
  readonly isFavorite: boolean;
  /** The name, else the number. */
  readonly descriptionOrPhone: string;
  /** Name and number, for lists. */
  readonly descriptionAndPhone: string;
}

/** The signed-in user's rights, account and dashboards. */
export interface UserPermissions {
  userId: number;
  userName: string;
  firstName: string;
  lastName: string;
  profileImageUrl: string;
  accountId: number;
  companyName: string;
  isAdministrator: boolean;
  isEmailVerified: boolean;
  isLockedOut: boolean;
  accountLockedReasonId?: number;
  /** The dashboards that the user may open, in the server's order. */
  phoneNumbers: readonly Location[];
  p2pEnabled: boolean;
  reviewsEnabled: boolean;
  isHIPAA: boolean;
  featureAuthvia: boolean;
  authViaIsLiveMode: boolean;
  authViaHasLivePaymentGateway: boolean;
  isTenDlcSubmitted: boolean;
  isTenDlcRejected: boolean;
  showTenDLCNagBar: boolean;
  hasTenDLCIssues: boolean;
  isTenDLCExpertMode: boolean;
  highDashboardCountAllowed: boolean;
  isVerified: boolean;
  enabledFeatures: string[];
  planId: number;
  /** The account asks for a second factor, and the user has none yet. */
  isMfaSetupRequired?: boolean;
  /** The user signs every message. */
  setAutoSignatureToAllMessages?: boolean;
}

export interface AccountDetails {
  companyName: string;
}

/** The signed-in user as screens show it. */
export interface UserProfile {
  firstName: string;
  lastName: string;
  userName: string;
  profileImageUrl: string;
}
