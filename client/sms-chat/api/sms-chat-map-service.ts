import { Service } from '@angular/core';
import type { SmsChatSettings } from '../sms-chat-settings';
import type { SmsChatSettingsDto } from './sms-chat-dto';

@Service()
export class SmsChatMapService {
  mapSmsChatSettings(dto: SmsChatSettingsDto): SmsChatSettings {
    return { ...dto };
  }

  /** Without what only the client knows of the dashboards, and without fields that have no name yet. */
  mapSmsChatSettingsDto({ customFields, includedDashboards, ...settings }: SmsChatSettings): SmsChatSettingsDto {
    return {
      ...settings,
      customFields: customFields.filter(({ fieldName }) => fieldName),
      includedDashboards: includedDashboards.map(({ id, line1, line2 }) => ({ id, line1, line2 })),
    };
  }
}
