/** A text that a user puts under messages. */
export interface Autosignature {
  id: number;
  signature: string;
  /** At most one of a user's. */
  isDefault: boolean;
  userId: number;
}

/** The signed-in user's own record. */
export interface UserProfile {
  accountId: number;
  userName: string;
  firstName: string;
  lastName: string;
  /** Empty for none. */
  profileImageUrl: string;
  passwordChangedDate: Date | null;
  /** Users who sign in elsewhere have no password here. */
  allowChangePassword: boolean;
  setAutoSignatureToAllMessages: boolean;
  autoSignatures: Autosignature[];
}
