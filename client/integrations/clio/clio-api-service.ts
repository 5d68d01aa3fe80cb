/*
 * Wraps the endpoints for Clio, which all lie below one root: the connection, the texts for bills
 * and appointments, and the dashboards whose conversations are synced. Texts travel as the second
 * argument of put, while the switches for dashboards leave that undefined and pass their values in
 * the third.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { AppointmentTexts } from '../text/appointment-texts';
import type { ClioBilling, ClioIntegration } from './clio-dto';

const root = 'integrations/clio/integration';
const paths = {
  integration: root,
  integrationBilling: `${root}/billing`,
  integrationCalendar: `${root}/calendar`,
  integrationTextSync: `${root}/text-sync`,
  enabledForAll: `${root}/enable-for-all`,
  integrationLocation: `${root}/location`,
};

@Service()
export class ClioApiService {
  private readonly authApiService = inject(AuthApiService);

  getIntegration(): Promise<ClioIntegration | null> {
    return this.authApiService.get(paths.integration);
  }

  registerIntegration(): Promise<string> {
    // The answer is a text and not a record, hence postForText. The Clio page passes this method
    // on as register.
    return this.authApiService.postForText(paths.integration);
  }

  disconnect(): Promise<unknown> {
    return this.authApiService.delete(paths.integration);
  }

  updateIntegrationBilling(billing: ClioBilling): Promise<unknown> {
    return this.authApiService.put(paths.integrationBilling, billing);
  }

  deleteIntegrationBilling(): Promise<unknown> {
    return this.authApiService.delete(paths.integrationBilling);
  }

  updateIntegrationCalendar(texts: AppointmentTexts): Promise<unknown> {
    return this.authApiService.put(paths.integrationCalendar, texts);
  }

  deleteIntegrationCalendar(): Promise<unknown> {
    return this.authApiService.delete(paths.integrationCalendar);
  }

  /**
   * Nothing here writes to this path; syncing is set through enableForAllLocations and
   * updateLocation.
   */
  deleteIntegrationTextSync(): Promise<unknown> {
    return this.authApiService.delete(paths.integrationTextSync);
  }

  enableForAllLocations(isEnabledForAllLocations: boolean): Promise<unknown> {
    return this.authApiService.put(paths.enabledForAll, undefined, { isEnabledForAllLocations });
  }

  /**
   * Switches a single dashboard, so a choice of several takes one call for each.
   */
  updateLocation(locationId: LocationId, isActive: boolean): Promise<unknown> {
    return this.authApiService.put(paths.integrationLocation, undefined, { locationId, isActive });
  }
}
