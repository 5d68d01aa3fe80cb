import type { IntegrationLocation } from '../integration-records';

export interface HelpScoutMailbox {
  id: number;
  name: string;
  email: string;
}

/** A dashboard whose conversations go to a mailbox. */
export interface HelpScoutConversationSyncLocation {
  /** The dashboard's. */
  id: LocationId;
  mailboxId?: number | null;
}

/** An account's connection with Help Scout. */
export interface HelpScoutIntegration {
  /** Set once Help Scout refuses the access that it gave. */
  unauthorizedDateTime?: string | null;
  isCustomerSyncEnabledForAllLocations?: boolean | null;
  contactSyncLocations?: IntegrationLocation[] | null;
  conversationSyncLocations?: HelpScoutConversationSyncLocation[] | null;
}

/** No mailbox stops the sync. */
export interface MailboxChange {
  locationId: LocationId;
  mailBoxId: number | null;
}
