import { InjectionToken } from '@angular/core';
import { version } from '../../../package.json';
import { deployment } from './deployment';

const { environment } = deployment;

export interface ApiConfig {
  url: string;
  urlWS: string;
  urlApi: string;
  loginUrl: string;
  urlSignalR: string;
  urlP2PSend: string;
  urlOnboardingRoot: string;
  urlContactsExport: string;
  urlUploadCampaignAF: string;
  urlContactsMassAction: string;
  urlBackoffice: string;
  version: string;
  requestDateFormat: string;
}

const apiConfig: ApiConfig = {
  url: environment.url,
  urlWS: `${environment.url}/webservices`,
  urlApi: `${environment.url}/API`,
  loginUrl: 'app/login',
  urlSignalR: environment.urlSignalR,
  urlP2PSend: environment.urlP2PSend,
  urlOnboardingRoot: environment.urlOnboardingRoot,
  urlContactsExport: environment.urlContactsExport,
  urlUploadCampaignAF: environment.urlUploadCampaignAF,
  urlContactsMassAction: environment.urlContactsMassAction,
  urlBackoffice: environment.urlBackoffice,
  version: 'v1',
  requestDateFormat: 'MM-dd-yyyy',
};

/** The constants of the client, the same in every deployment but for the settings they take over. */
export const AppConfig = {
  api: { apiConfig },
  mobileMaxWidth: 576,
  smallTabletMaxWidth: 768,
  tabletMaxWidth: 1024,
  environmentName: environment.name,
  isProduction: environment.production,
  isDevelopment: environment.development,
  appInsightsKey: environment.appInsightsKey,
  appVersion: version,
  velmoraPhone: deployment.supportPhone,
  velmoraMail: deployment.supportMail,
  media: { maxTotalSize: 5_242_880, maxVideoSize: 691_200 },
  photo: { types: ['png', 'jpg', 'jpeg'], maxSizeKb: 1024, minWidth: 100, minHeight: 100 },
  cropper: {
    boundary: { width: 500, height: 400 },
    viewport: { width: 100, height: 100, type: 'square' },
  },
  zentoriaLink: deployment.links.help,
  scheduleTraningLink: deployment.links.trainingBooking,
  defaultTagColor: '#626572',
  tagsColorsList: [
    '#00596b',
    '#056fc7',
    '#15c6d6',
    '#9fcc47',
    '#288201',
    '#F7E400',
    '#ff7b29',
    '#ef123e',
    '#a10227',
    '#777b88',
  ],
  maxUserIdBeforeContactManagement: 34572,
  sso: {
    bundleId: deployment.phoneApp.bundleId,
    iosBundleId: environment.iosBundleId,
    microsoft: { keyHash: deployment.phoneApp.microsoftKeyHash },
    google: { clientSecret: environment.googleOAuthClientSecret },
  },
  referrals: { popupClass: `rf-popup-${deployment.referralCampaign}` },
  validators: {
    emailPattern: /^[^\s@<>(),;:"[\]\\]+@[a-z0-9](?:[a-z0-9-]*[a-z0-9])?(?:\.[a-z0-9](?:[a-z0-9-]*[a-z0-9])?)+$/i,
    phonePattern: /^\s*(?:\+?1[\s.-]?)?(?:\(\d{3}\)|\d{3})[\s.-]?\d{3}[\s.-]?\d{4}\s*$/,
    zipPattern: /^\d{5}(?:-\d{4})?$/,
    zipPatternCanada: /^[ABCEGHJ-NPRSTVXY]\d[ABCEGHJ-NPRSTV-Z][ -]?\d[ABCEGHJ-NPRSTV-Z]\d$/i,
    ipv4Pattern: /^(?:(?:25[0-5]|2[0-4]\d|1\d\d|[1-9]?\d)(?:\.(?!$)|$)){4}$/,
    cvvPattern: /^\d{3,4}$/,
    einPattern: /^\d{2}-?\d{7}$/,
    uriPattern: /^https?:\/\/[^\s/?#.]+(?:\.[^\s/?#.]+)*(?::\d{1,5})?(?:[/?#]\S*)?$/i,
    guidPattern: /^[\da-f]{8}-[\da-f]{4}-[\da-f]{4}-[\da-f]{4}-[\da-f]{12}$/i,
    cardNumberPattern: /^(?:\d[ -]?){12,18}\d$/,
  },
} as const;

export const API_CONFIG = new InjectionToken<ApiConfig>('API_CONFIG');
