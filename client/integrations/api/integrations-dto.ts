/*
 * Describes an integration as it arrives, before IntegrationsMapService fills its gaps.
 */
import type { IntegrationLocation } from '../integration-records';

export interface IntegrationDto {
  platform?: string;
  state?: string;
  isEnabledForAllLocations?: boolean | null;
  locations?: IntegrationLocation[] | null;
  lastUnauthorizedAccess?: string | null;
}
