/** An account's registration with Angi, which it has from the first visit on. */
export interface AngiIntegration {
  /** By this Angi knows whose leads they are. */
  crmKey: string;
  /** Angi has delivered a first lead, so both sides are set up. */
  firstLeadSent?: boolean | null;
  /** Without one new leads are not texted. */
  locationId?: LocationId | null;
  leadCreatedTextMessage?: string | null;
}
