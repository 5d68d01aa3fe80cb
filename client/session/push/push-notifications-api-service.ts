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
    const body = { registrationId, deviceType, templateVersion };
    const registration = await this.authApiService.post<PushRegistrationDto>(apiPaths.push, body);
    return this.pushNotificationsMapService.mapPushRegistrationData(registration);
  }

  removePushNotifications(registrationId: string): Promise<unknown> {
    return this.authApiService.delete([apiPaths.push, registrationId]);
  }
}
