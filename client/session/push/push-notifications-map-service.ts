import { Service } from '@angular/core';
import type { Answered } from '../../core/api/answered';
import type { PushRegistration as StoredPushRegistration } from '../../core/api/session-records';

/** This client's registration for push messages, which is removed again by its `registrationId`. */
export interface PushRegistration extends Partial<StoredPushRegistration> {
  installationId?: string;
  platformType?: string;
  deviceType?: string;
  userId?: number;
  tags: string[];
}

export interface PushRegistrationDto {
  RegistrationId: string;
  InstallationId: string;
  PlatformType: string;
  DeviceType: string;
  UserId: number;
  Tags: string[];
}

@Service()
export class PushNotificationsMapService {
  mapPushRegistrationData(dto: Answered<PushRegistrationDto> | null | undefined): PushRegistration {
    if (!dto) return { tags: [] };
    return {
      registrationId: dto.RegistrationId,
      installationId: dto.InstallationId,
      platformType: dto.PlatformType,
      deviceType: dto.DeviceType,
      userId: dto.UserId,
      tags: dto.Tags ?? [],
    };
  }
}
