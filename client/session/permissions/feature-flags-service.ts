/** The account's feature flags, loaded once for a sign-in. */
export abstract class FeatureFlagsService {
  abstract readonly loaded: boolean;
  abstract loadFeatureFlags(): Promise<unknown>;
  abstract isFeatureEnabled(name: string): boolean;
}
