/*
 * Translates chat settings between the service's form and the client's, in both directions.
 */
import { Service } from '@angular/core';
import type { Answered } from '../../core/api/answered';
import type { SmsChatSettings } from '../sms-chat-settings';
import type { SmsChatSettingsDto } from './sms-chat-dto';

@Service()
export class SmsChatMapService {
  mapSmsChatSettings(dto: Answered<SmsChatSettingsDto>): SmsChatSettings {
    // A list that is null or missing becomes an empty one, so users of the settings can loop
    // without checks.
    return {
      ...dto,
      customFields: dto.customFields ?? [],
      includedDashboards: dto.includedDashboards ?? [],
      langTranslations: dto.langTranslations ?? [],
      excludedPages: dto.excludedPages ?? [],
    };
  }

  /** Without what only the client knows of the dashboards, and without fields that have no name yet. */
  mapSmsChatSettingsDto({ customFields, includedDashboards, ...settings }: SmsChatSettings): SmsChatSettingsDto {
    // Builds new lists and leaves the given settings untouched: a field still without a name is
    // not sent but stays in the client's object.
    return {
      ...settings,
      customFields: customFields.filter(({ fieldName }) => fieldName),
      includedDashboards: includedDashboards.map(({ id, line1, line2 }) => ({ id, line1, line2 })),
    };
  }
}
