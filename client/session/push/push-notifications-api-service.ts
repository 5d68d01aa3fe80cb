import { inject, Service } from '@angular/core';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { PushRegistration, PushRegistrationDto } from './push-notifications-map-service';
import { PushNotificationsMapService } from './push-notifications-map-service';

/** Registers this client for push messages, and takes the registration back. */
@Service()
export class PushNotificationsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly pushNotificationsMapService = inject(PushNotificationsMapService);

  async pushNotifications(registrationId: string, deviceType: string, templateVersion = 2): Promise<PushRegistration> {
    const request = this.authApiService.createPostRequest(this.url(), { registrationId, deviceType, templateVersion });
    const { data } = await this.authApiService.request<PushRegistrationDto>(request);
    return this.pushNotificationsMapService.mapPushRegistrationData(data);
  }

  async removePushNotifications(registrationId: string): Promise<unknown> {
    const request = this.authApiService.createDeleteRequest(`${this.url()}/${registrationId}`);
    return (await this.authApiService.request(request)).data;
  }

  private url(): string {
    return `${this.authApiService.getWSRoot()}/${apiPaths.push}`;
  }
}
