/*
 * Sends the QuickBooks page's requests through AuthApiService. Records travel in the server's own
 * shape, with no mapping, and the notification settings and the synced dashboards are changed by
 * separate requests.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { QuickbooksIntegration } from './quickbooks-dto';

const root = 'integrations/quickbooks/integration';
const paths = {
  integration: root,
  enabledForAll: `${root}/enable-for-all-locations`,
  integrationLocation: `${root}/location`,
};

@Service()
export class QuickbooksApiService {
  private readonly authApiService = inject(AuthApiService);

  /**
   * Null becomes undefined in the integration's record, which gives the state 'notConnected'.
   */
  getIntegration(): Promise<QuickbooksIntegration | null> {
    return this.authApiService.get(paths.integration);
  }

  /** The dashboards whose contacts are synced have a request of their own. */
  updateIntegration(integration: QuickbooksIntegration): Promise<unknown> {
    // The empty list comes after the spread and so wins: a record with locations [{ locationId: 1
    // }] is sent with []. The caller's own object is not changed.
    return this.authApiService.put(paths.integration, { ...integration, locations: [] });
  }

  registerIntegration(): Promise<string> {
    return this.authApiService.postForText(paths.integration);
  }

  deleteIntegration(): Promise<unknown> {
    return this.authApiService.delete(paths.integration);
  }

  enableForAllLocations(activate: boolean): Promise<unknown> {
    return this.authApiService.post(paths.enabledForAll, undefined, { activate });
  }

  updateLocation(locationId: LocationId, isActive: boolean): Promise<unknown> {
    return this.authApiService.put(paths.integrationLocation, undefined, { locationId, isActive });
  }
}
