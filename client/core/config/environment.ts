/** The addresses and keys of one deployment. */
export interface Environment {
  name: string;
  development: boolean;
  production: boolean;
  /** Scheme and host of the service's web application, without a trailing slash. */
  url: string;
  urlSignalR: string;
  urlP2PSend: string;
  urlOnboardingRoot: string;
  urlUploadCampaignAF: string;
  urlContactsExport: string;
  urlContactsMassAction: string;
  urlBackoffice: string;
  appInsightsKey: string;
  loginUrl: string;
  iosBundleId: string;
  hubspotPortalId: string;
  /** The build leaves it out of the programs that run in a browser, which can keep no secret. */
  googleOAuthClientSecret: string;
}
