/*
 * Describes the receptionist record in the shape in which it travels to and from the API.
 */
import type { ReceptionistMode } from '../receptionist';

export interface ReceptionistSettingsDto {
  phoneNumber: string;
  organizationName: string;
  /**
   * Missing and null both reach the app as an empty string.
   */
  callForwardingPhoneNumber?: string | null;
}

export interface ReceptionistDto {
  mode: ReceptionistMode;
  settings: ReceptionistSettingsDto;
}
