import type { IdentityProviders, ShellBridge } from '../../../app/bridge';
import { bridgeName, publicIdentityProviders } from '../../../app/bridge';
import type { Environment } from './environment';

/** What a deployment sets besides its environment record. Addresses left empty switch the matching feature off. */
export interface Deployment {
  environment: Environment;
  supportPhone: string;
  supportMail: string;
  /** Where Angi takes the keys of its customers. */
  angiMail: string;
  links: {
    help: string;
    trainingBooking: string;
    apiDocumentation: string;
    browserExtension: string;
    zapierDirectory: string;
    /** Where websites load the chat window from. */
    chatWidget: string;
    /** HubSpot's web application, where staff find the companies. */
    hubspot: string;
  };
  /** Addresses of outside scripts, by what they do; those of `tags` and `guidance` name the property in `id`. */
  scripts: {
    tags: string;
    productAnalytics: string;
    guidance: string;
    referrals: string;
    siteControl: string;
    /** Calendly's widget; its styles lie beside it under the same name. */
    booking: string;
    /** Zapier's list of ready-made connections. */
    zapier: string;
  };
  /** Addresses of HubSpot's embed scripts, loaded into frames of their own; `forms` may hold "{portalId}". */
  hubspotScripts: { meetings: string; forms: string };
  /** Hosts that are asked without telemetry's correlation headers. */
  hostsWithoutCorrelation: string[];
  phoneApp: { bundleId: string; microsoftKeyHash: string };
  /** The campaign code of the referral widget. */
  referralCampaign: string;
  identityProviders: IdentityProviders;
  /** The Firebase project whose messages reach the desktop program; without an application id it asks for none. */
  push: { applicationId: string; projectId: string; apiKey: string; vapidKey: string };
  /** The folder in which the desktop program finds its updates; the shell reads it. */
  updateFeed: string;
}

/** The settings file that a build was given, a JSON object; see scripts/build.ts. */
declare const VELMORA_DEPLOYMENT:
  (Omit<Partial<Deployment>, 'environment'> & { environment?: Partial<Environment> }) | undefined;

const given = typeof VELMORA_DEPLOYMENT === 'undefined' ? undefined : VELMORA_DEPLOYMENT;

/** The local service answers at the page's own address; a page opened from a file hears from the shell where it is. */
const localUrl = globalThis.location?.protocol.startsWith('http')
  ? globalThis.location.origin
  : ((globalThis as { [bridgeName]?: ShellBridge })[bridgeName]?.localService ?? 'http://localhost:4200');

const isLocal = !given?.environment?.url;
const url = given?.environment?.url ?? localUrl;

/** On one machine the local service stands in for the providers. */
const localProvider = `${localUrl}/api/identity`;

export const deployment: Deployment = {
  supportPhone: '202-555-0100',
  supportMail: 'support@velmora.example',
  angiMail: 'crm-setup@angi.example',
  hubspotScripts: { meetings: '', forms: '' },
  hostsWithoutCorrelation: [],
  phoneApp: { bundleId: 'com.velmora.app', microsoftKeyHash: '' },
  referralCampaign: '',
  updateFeed: '',
  ...given,
  links: {
    help: 'https://help.velmora.example',
    trainingBooking: 'https://calendly.com/velmora-training',
    apiDocumentation: 'https://developers.velmora.example/v3',
    browserExtension: 'https://extension.velmora.example',
    zapierDirectory: 'https://zapier.com/apps',
    chatWidget: 'https://chat.velmora.example',
    hubspot: 'https://app.hubspot.com',
    ...given?.links,
  },
  identityProviders: {
    ...(isLocal
      ? { google: localProvider, googleTokens: localProvider, microsoft: localProvider }
      : publicIdentityProviders),
    ...given?.identityProviders,
  },
  push: { applicationId: isLocal ? 'local' : '', projectId: '', apiKey: '', vapidKey: '', ...given?.push },
  scripts: {
    tags: '',
    productAnalytics: '',
    guidance: '',
    referrals: '',
    siteControl: '',
    booking: '',
    zapier: '',
    ...given?.scripts,
  },
  environment: {
    name: 'LOCAL',
    development: true,
    production: false,
    url,
    urlSignalR: `${url}/signalr`,
    urlP2PSend: `${url}/functions/p2p-send`,
    urlOnboardingRoot: `${url}/functions/onboarding/api/webservices`,
    urlUploadCampaignAF: `${url}/functions/upload-campaign`,
    urlContactsExport: `${url}/functions/contacts-export`,
    urlContactsMassAction: `${url}/functions/contacts-mass-action`,
    urlBackoffice: `${url}/functions/back-office`,
    appInsightsKey: '',
    loginUrl: `${url}/app/login`,
    iosBundleId: 'com.velmora.app',
    hubspotPortalId: isLocal ? '1000001' : '',
    googleOAuthClientSecret: '',
    ...given?.environment,
  },
};
