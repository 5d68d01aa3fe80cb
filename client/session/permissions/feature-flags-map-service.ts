import { Service } from '@angular/core';
import { FeatureFlags } from './feature-flags';

@Service()
export class FeatureFlagsMapService {
  /** The server sends each flag with its state. */
  mapFeatureFlags(dto: Record<string, boolean>): FeatureFlags {
    return new FeatureFlags(new Set(Object.keys(dto).filter((name) => dto[name])));
  }
}
