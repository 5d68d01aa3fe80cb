/** The outside platforms, by the names that the server gives them. */
export const IntegrationType = {
  Clio: 'clio',
  ConstantContact: 'constantContact',
  FrannConnect: 'frannConnect',
  MindBody: 'mindBody',
  Pipedrive: 'pipedrive',
  Hubspot: 'hubspot',
  Sugar: 'sugar',
  SharpSpring: 'sharpspring',
  Shift4Shop: 'threeDCart',
  Square: 'square',
  VoteBuilder: 'votebuilder',
  Quickbooks: 'quickBooks',
  Mailchimp: 'mailChimp',
  HelpScout: 'helpScout',
  Angi: 'angi',
  Zoho: 'zoho',
  MicrosoftDynamics: 'microsoftDynamics',
} as const;
export type IntegrationType = (typeof IntegrationType)[keyof typeof IntegrationType];
/** Those that an account can connect. */
export type PlatformType = Exclude<IntegrationType, 'sugar'>;

/** A dashboard that takes part in an integration. */
export interface IntegrationLocation {
  locationId: LocationId;
}

export interface IntegrationDefinition {
  platform?: string;
  /** "available", "active" or "disconnected" in the list of all integrations. */
  state?: string;
  isEnabledForAllLocations: boolean;
  integrationLocations: IntegrationLocation[];
  /** When the platform has refused the access that it once gave. */
  lastUnauthorizedAccess?: Date;
}
