import { inject, Service } from '@angular/core';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { FeatureFlags } from './feature-flags';
import { FeatureFlagsMapService } from './feature-flags-map-service';

@Service()
export class FeatureFlagsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly featureFlagsMapService = inject(FeatureFlagsMapService);

  async getFeatureFlags(): Promise<FeatureFlags> {
    const flags = await this.authApiService.get<Record<string, boolean>>(apiPaths.featureFlags);
    return this.featureFlagsMapService.mapFeatureFlags(flags);
  }
}
