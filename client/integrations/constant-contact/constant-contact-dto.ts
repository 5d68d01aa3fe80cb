import type { IntegrationLocation } from '../integration-records';

/** An account's connection with Constant Contact. */
export interface ConstantContactIntegration {
  /** Set once Constant Contact refuses the access that it gave. */
  unauthorizedDateTime?: string | null;
  locations?: IntegrationLocation[] | null;
  /** Who leaves an email list leaves the group too. */
  automaticallyArchiveUnsubscribed?: boolean | null;
  isEnabledForAllLocations?: boolean | null;
}
