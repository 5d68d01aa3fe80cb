/*
 * Translates the receptionist record between the API's shape and the one that the page and the
 * dialogs use. Both directions copy the settings field by field, so a new setting has to be added
 * to each of them, or it is dropped on the way.
 */
import { Service } from '@angular/core';
import type { Receptionist, ReceptionistSettings } from '../receptionist';
import type { ReceptionistDto, ReceptionistSettingsDto } from './receptionist-dto';

@Service()
export class ReceptionistMapService {
  mapReceptionist({ mode, settings }: ReceptionistDto): Receptionist {
    return { mode, settings: this.mapReceptionistSettings(settings) };
  }

  mapReceptionistSettings(settings: ReceptionistSettingsDto): ReceptionistSettings {
    const { phoneNumber, organizationName, callForwardingPhoneNumber } = settings;
    // The rest of the app can then count on a string, and test for "not set up" by its being
    // empty.
    return { phoneNumber, organizationName, callForwardingPhoneNumber: callForwardingPhoneNumber ?? '' };
  }

  mapToReceptionistDto({ mode, settings }: Receptionist): ReceptionistDto {
    return { mode, settings: this.mapToReceptionistSettingsDto(settings) };
  }

  /**
   * A forwarding number that is not set goes out as '', not as null.
   */
  mapToReceptionistSettingsDto(settings: ReceptionistSettings): ReceptionistSettingsDto {
    const { phoneNumber, organizationName, callForwardingPhoneNumber } = settings;
    return { phoneNumber, organizationName, callForwardingPhoneNumber };
  }
}
