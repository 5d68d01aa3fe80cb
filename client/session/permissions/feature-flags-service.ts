import { inject, Service, signal } from '@angular/core';
import { AppBusService } from '../bus/app-bus-service';
import { FeatureFlags } from './feature-flags';
import { FeatureFlagsApiService } from './feature-flags-api-service';

/** The account's feature flags, loaded once for a sign-in. */
@Service()
export class FeatureFlagsService {
  private readonly apiService = inject(FeatureFlagsApiService);
  private readonly featureFlags = signal<FeatureFlags | undefined>(undefined);
  private request?: Promise<FeatureFlags>;

  constructor() {
    inject(AppBusService).onLogout$.subscribe(() => {
      this.request = undefined;
      this.featureFlags.set(undefined);
    });
  }

  get loaded(): boolean {
    return this.featureFlags() !== undefined;
  }

  /** Never fails: without an answer every feature is off. */
  async loadFeatureFlags(): Promise<FeatureFlags> {
    const request = (this.request ??= this.apiService.getFeatureFlags().catch(() => new FeatureFlags()));
    const flags = await request;
    // An answer that arrives after a logout was the former user's.
    if (request === this.request) this.featureFlags.set(flags);
    return flags;
  }

  isFeatureEnabled(name: string): boolean {
    return this.featureFlags()?.isEnabled(name) ?? false;
  }
}
