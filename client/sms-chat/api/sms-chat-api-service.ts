/*
 * Reads chat settings by location and posts them back to the same path. SmsChatMapService stands
 * between the two forms, so callers handle complete SmsChatSettings and not the DTO.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { SmsChatSettings } from '../sms-chat-settings';
import type { SmsChatSettingsDto } from './sms-chat-dto';
import { SmsChatMapService } from './sms-chat-map-service';

const path = ['sms-chat', 'settings-internal'] as const;

/** A dashboard's chat settings, read and published whole. */
@Service()
export class SmsChatApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(SmsChatMapService);

  async getSmsChatSettings(locationId: LocationId): Promise<SmsChatSettings> {
    return this.mapService.mapSmsChatSettings(await this.authApiService.get<SmsChatSettingsDto>(path, { locationId }));
  }

  /**
   * Takes the whole settings, not a change to them; the service's answer is handed on unmapped.
   */
  saveSmsChatSettings(settings: SmsChatSettings): Promise<unknown> {
    return this.authApiService.post(path, this.mapService.mapSmsChatSettingsDto(settings));
  }
}
