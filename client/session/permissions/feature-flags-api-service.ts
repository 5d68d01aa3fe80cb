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
    const url = `${this.authApiService.getWSRoot()}/${apiPaths.featureFlags}`;
    const { data } = await this.authApiService.request<Record<string, boolean>>(
      this.authApiService.createGetRequest(url),
    );
    return this.featureFlagsMapService.mapFeatureFlags(data);
  }
}
