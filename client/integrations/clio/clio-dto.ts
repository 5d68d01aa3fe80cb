import type { IntegrationLocation } from '../integration-records';
import type { AppointmentTexts } from '../text/appointment-texts';

/** An account's connection with Clio. */
export interface ClioIntegration extends ClioBilling, AppointmentTexts {
  /** Set once Clio refuses the access that it gave. */
  LastUnauthorizedAccess?: string | null;
  /** The dashboards whose conversations Clio keeps. */
  isEnabledForAllLocations?: boolean | null;
  locations?: IntegrationLocation[] | null;
}

/** What clients are texted when a bill is sent. */
export interface ClioBilling {
  billingLocationId?: LocationId | null;
  billSentNotificationMessage?: string | null;
  billRenderedShouldBeAttached?: boolean | null;
  /** Adds a link to pay the bill. */
  billLawPayShouldBeAttached?: boolean | null;
}
