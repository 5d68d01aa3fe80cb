/*
 * Wraps the server's HubSpot endpoints: the connection, the dashboards that sync and the owners of
 * contacts. Reads turn a missing answer into something that callers can use, while writes hand on
 * the promise of the request, so failures reach the caller. It keeps no state, so each read asks
 * the server again.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { IntegrationDto } from '../../api/integrations-dto';
import { IntegrationsMapService } from '../../api/integrations-map-service';
import type { IntegrationDefinition } from '../../integration-records';
import type { HubspotOwner } from './hubspot-dto';

const paths = {
  integration: 'integrations/hubspot/integration',
  dashboard: 'integrations/hubspot/enable-dashboard',
  all: 'integrations/hubspot/enable-for-all',
  owners: 'integrations/hubspot/owners',
};

@Service()
export class HubspotApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(IntegrationsMapService);

  async getHubspotIntegration(): Promise<IntegrationDefinition | undefined> {
    // The answer can be null. It goes through the mapping shared by the integrations, so callers
    // get an IntegrationDefinition or undefined and don't see the DTO.
    return this.mapService.mapIntegration(await this.authApiService.get<IntegrationDto | null>(paths.integration));
  }

  deleteHubspotIntegration(): Promise<unknown> {
    return this.authApiService.delete(paths.integration);
  }

  /** Answers with the address at which HubSpot asks. */
  registerHubspotIntegrationRequest(): Promise<string> {
    return this.authApiService.postForText(paths.integration);
  }

  setHubspotLocationIsEnabled(locationId: LocationId, isEnabled: boolean): Promise<unknown> {
    // The values go in the third argument, which becomes the query, as in
    // "locationId=1&isEnabled=false"; there is no body. One call changes one dashboard.
    return this.authApiService.put(paths.dashboard, undefined, { locationId, isEnabled });
  }

  setHubspotEnabledForAllLocations(isEnabledForAllLocations: boolean): Promise<unknown> {
    return this.authApiService.put(paths.all, undefined, { isEnabledForAllLocations });
  }

  async getHubspotOwners(): Promise<HubspotOwner[]> {
    // Null becomes an empty list, so callers can tell "no owners" from "not loaded".
    return (await this.authApiService.get<HubspotOwner[] | null>(paths.owners)) ?? [];
  }

  setHubspotOwners(owners: readonly HubspotOwner[]): Promise<unknown> {
    // Each owner is rebuilt from three fields, so anything else that came with the row isn't sent
    // back. A null locationId is left out altogether: an owner without a dashboard goes as name
    // and ownerId only.
    return this.authApiService.post(
      paths.owners,
      owners.map(({ name, ownerId, locationId }) => ({ name, ownerId, ...(locationId ? { locationId } : {}) })),
    );
  }
}
