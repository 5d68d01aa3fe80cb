/*
 * Maps the profile and its signatures field by field, so a field that the server adds stays out of
 * the client's records until it is named here.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '../../../core/api/answered';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { Autosignature, UserProfile } from '../user-profile';
import type { AutosignatureDto, UserProfileDto } from './user-profile-dto';

/** Turns the server's record of the signed-in user into the client's. */
@Service()
export class UserProfileMapService {
  private readonly dateTimeService = inject(DateTimeService);

  /**
   * A missing picture becomes an empty string and missing signatures an empty list, so that
   * callers need not check for null. The date arrives in UTC and is converted by the date service.
   */
  mapUserProfile(r: Answered<UserProfileDto>): UserProfile {
    return {
      accountId: r.accountId,
      userName: r.userName,
      firstName: r.firstName,
      lastName: r.lastName,
      profileImageUrl: r.profileImageUrl ?? '',
      passwordChangedDate: this.dateTimeService.convertFromUtcDateTimeDTO(r.passwordChangedDate),
      allowChangePassword: r.allowChangePassword,
      setAutoSignatureToAllMessages: r.setAutoSignatureToAllMessages,
      autoSignatures: r.autoSignatures ?? [],
    };
  }

  /**
   * A caller that surely has a signature, as after creating one, gets a result without undefined.
   */
  mapDtoToAutosignature(r: AutosignatureDto): Autosignature;
  /**
   * For answers that may hold no signature, as after removing one; null and undefined both give
   * undefined.
   */
  mapDtoToAutosignature(r: AutosignatureDto | null | undefined): Autosignature | undefined;
  mapDtoToAutosignature(r: AutosignatureDto | null | undefined): Autosignature | undefined {
    return r ? { id: r.Id, signature: r.Signature, isDefault: r.IsDefault, userId: r.UserId } : undefined;
  }
}
