/*
 * Fetches the account's integrations and has IntegrationsMapService turn the raw records into
 * definitions.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { IntegrationDefinition } from '../integration-records';
import type { IntegrationDto } from './integrations-dto';
import { IntegrationsMapService } from './integrations-map-service';

const paths = { integrations: 'integrations' };

/** What concerns all integrations of the account. */
@Service()
export class IntegrationsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(IntegrationsMapService);

  /**
   * A failed request rejects before anything is mapped, while a missing list becomes an empty
   * array.
   */
  async getIntegrations(): Promise<IntegrationDefinition[]> {
    return this.mapService.mapIntegrationDefinitions(
      await this.authApiService.get<IntegrationDto[]>(paths.integrations),
    );
  }
}
