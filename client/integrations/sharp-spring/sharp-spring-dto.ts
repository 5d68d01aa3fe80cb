import type { IntegrationLocation } from '../integration-records';

/** An account's connection with SharpSpring. */
export interface SharpSpringIntegration {
  /** Set once SharpSpring refuses the credentials. */
  unauthorizedDateTime?: string | null;
  locations?: IntegrationLocation[] | null;
  /** Who leaves an email list leaves the group too. */
  automaticallyArchiveUnsubscribed?: boolean | null;
  isEnabledForAllLocations?: boolean | null;
}

export interface SharpSpringCredentials {
  sharpSpringAccountId: string;
  sharpSpringSecretKey: string;
}
