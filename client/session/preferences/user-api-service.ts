import { inject, Service } from '@angular/core';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { UserPreferences, UserPreferencesSaveRequest } from './user-preferences';

/** What the signed-in user may read and change of the own account. */
@Service()
export class UserApiService {
  private readonly authApiService = inject(AuthApiService);

  async getUserPreferences(): Promise<UserPreferences> {
    const preferences = await this.authApiService.get<UserPreferences>(apiPaths.user.preferences);
    return {
      ...preferences,
      locationUserPreferences: (preferences.locationUserPreferences ?? []).map(({ locationId, contactTagIds }) => ({
        locationId,
        contactTagIds: contactTagIds ?? [],
      })),
      visualNotifiedDashboardIds: preferences.visualNotifiedDashboardIds ?? [],
    };
  }

  async saveUserPreferences(preferences: UserPreferencesSaveRequest): Promise<void> {
    await this.authApiService.put(apiPaths.user.preferences, preferences);
  }

  /** Uploads a picture of the user and answers its address. */
  changePhoto({ filename, file }: { filename: string; size: number; file: Blob }): Promise<string> {
    const form = new FormData();
    form.append('file', file, filename);
    return this.authApiService.postForText(apiPaths.user.photo, form);
  }

  /** Has a code texted to a number for the second factor; a change of the number takes the password too. */
  async requestEnrollment(phoneNumber: string, password?: string): Promise<void> {
    await this.authApiService.post(apiPaths.user.enrollment, { phoneNumber, password });
  }

  /** Turns the second factor by text on, with the code that came to the number. */
  async setMFAPhoneNumber(phoneNumber: string, code: string): Promise<void> {
    await this.authApiService.put(apiPaths.user.mfaPhoneNumber, { phoneNumber, code });
  }
}
