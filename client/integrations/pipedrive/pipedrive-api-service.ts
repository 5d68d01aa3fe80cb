/*
 * Sends the Pipedrive page's requests through AuthApiService and returns the promises, so a
 * failure reaches the caller. Only the read changes its answer, which passes through the mapper,
 * null included, before the page gets it.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { IntegrationDto } from '../api/integrations-dto';
import { IntegrationsMapService } from '../api/integrations-map-service';
import type { IntegrationDefinition } from '../integration-records';

/**
 * The integration path serves four requests, told apart by their method: read, register, switch
 * for all dashboards and delete. The location path switches a single dashboard.
 */
const paths = { integration: 'integrations/pipedrive/integration', location: 'integrations/pipedrive/location' };

@Service()
export class PipedriveApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(IntegrationsMapService);

  async getIntegration(): Promise<IntegrationDefinition | undefined> {
    return this.mapService.mapIntegration(await this.authApiService.get<IntegrationDto | null>(paths.integration));
  }

  registerIntegration(): Promise<string> {
    return this.authApiService.postForText(paths.integration);
  }

  setLocationIsEnabled(locationId: LocationId, isEnabled: boolean): Promise<unknown> {
    return this.authApiService.put(paths.location, undefined, { locationId, isEnabled });
  }

  enableForAllLocations(isEnabledForAllLocations: boolean): Promise<unknown> {
    return this.authApiService.put(paths.integration, undefined, { isEnabledForAllLocations });
  }

  deleteIntegration(): Promise<unknown> {
    return this.authApiService.delete(paths.integration);
  }
}
