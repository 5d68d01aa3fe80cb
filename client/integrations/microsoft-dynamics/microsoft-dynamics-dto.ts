import type { IntegrationLocation } from '../integration-records';

/** An account's connection with an organisation in Dynamics 365. */
export interface MicrosoftDynamicsIntegration {
  /** The organisation's address. */
  domain: string;
  locations?: IntegrationLocation[] | null;
  /** Conversations with people who are no contacts there sync too. */
  isCreateTaskForNewConversations?: boolean | null;
  /** Set once Dynamics 365 refuses the access that it gave. */
  unauthorizedDateTime?: string | null;
  isEnabledForAllLocations?: boolean | null;
  /** The add-on is there, without which nothing syncs. */
  isSolutionInstalled?: boolean | null;
}
