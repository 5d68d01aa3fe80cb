/*
 * Sends the signed-in user's changes of profile, signatures, password and second factor to the
 * server, and reads the profile. Answers that carry a profile or a signature go through
 * `UserProfileMapService`, so callers see the client's records; the other calls pass their answer
 * on as unknown. No state is kept here: after a change, callers have to update what they hold.
 */
import { inject, Service } from '@angular/core';
import { apiPaths } from '../../../core/api/api-paths';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { Autosignature, UserProfile } from '../user-profile';
import type { AutosignatureDto, ChangePasswordRequest, UserProfileDto } from './user-profile-dto';
import { UserProfileMapService } from './user-profile-map-service';

/**
 * `default` is no path of its own but the last part of one, after the id of a signature.
 */
const paths = {
  profile: 'user/profile',
  name: 'user/name',
  signatures: 'user/signatures',
  default: 'default',
  signAll: 'user/sign-all',
  password: 'user/password',
  queueTags: 'user/queue-tags',
};

/** What the signed-in user reads and changes of the own profile. */
@Service()
export class UserProfileApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(UserProfileMapService);

  async getUserProfile(): Promise<UserProfile> {
    return this.mapService.mapUserProfile(await this.authApiService.get<UserProfileDto>(paths.profile));
  }

  updateFirstAndLastName(firstName: string, lastName: string): Promise<unknown> {
    return this.authApiService.put(paths.name, { firstName, lastName });
  }

  removePhoto(): Promise<unknown> {
    return this.authApiService.delete(apiPaths.user.photo);
  }

  /**
   * The capital initial is the name of the field in the request, in line with `AutosignatureDto`.
   */
  async createAutosignature(Signature: string): Promise<Autosignature> {
    return this.mapService.mapDtoToAutosignature(
      await this.authApiService.post<AutosignatureDto>(paths.signatures, { Signature }),
    );
  }

  /** Answers with the signature that is the default now, if there is one. */
  async removeAutosignature(id: number): Promise<Autosignature | undefined> {
    const answer = await this.authApiService.delete<AutosignatureDto | null>([paths.signatures, id]);
    // An answer of null and one without an `Id` both mean that no default is left, and give
    // undefined.
    return this.mapService.mapDtoToAutosignature(answer?.Id ? answer : undefined);
  }

  setDefaultAutosignature(id: number): Promise<unknown> {
    // The path says it all, so there is no body: signature 5 goes out as `user/signatures`, 5 and
    // `default`.
    return this.authApiService.put([paths.signatures, id, paths.default]);
  }

  /** Whether every message is signed. */
  setExplicitAutosignatureUsage(isUsed: boolean): Promise<unknown> {
    return this.authApiService.put(paths.signAll, { isUsed });
  }

  /**
   * The request is sent as it is, so its fields must keep their capital initials.
   */
  changePassword(request: ChangePasswordRequest): Promise<unknown> {
    return this.authApiService.post(paths.password, request);
  }

  changeMFAPhoneNumber(phoneNumber: string, code: string): Promise<unknown> {
    // The number and its code travel in one request, so the server can judge them together.
    return this.authApiService.put(apiPaths.user.mfaPhoneNumber, { phoneNumber, code });
  }

  /** Turns the second factor off. */
  removeMFAPhoneNumber(): Promise<unknown> {
    return this.authApiService.delete(apiPaths.user.mfaPhoneNumber);
  }

  /** The tags by which the user's queue of a dashboard is filtered at first. */
  saveQueueFilterPreferences(locationId: LocationId, contactTagIds: number[]): Promise<unknown> {
    return this.authApiService.put(paths.queueTags, { locationId, contactTagIds });
  }
}
