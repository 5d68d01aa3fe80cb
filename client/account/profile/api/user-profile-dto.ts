import type { Autosignature, UserProfile } from '../user-profile';

export interface UserProfileDto extends Omit<UserProfile, 'passwordChangedDate' | 'profileImageUrl'> {
  profileImageUrl: string | null;
  /** UTC. */
  passwordChangedDate: string | null;
}

/** Signatures are the only part of the profile with capital initials. */
export type AutosignatureDto = { [Field in keyof Autosignature as Capitalize<Field>]: Autosignature[Field] };

export interface ChangePasswordRequest {
  CurrentPassword: string;
  NewPassword: string;
  NewPasswordConfirmation: string;
}
