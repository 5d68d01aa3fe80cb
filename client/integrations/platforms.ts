import { AppConfig } from '../core/config/app-config';
import type { PageKey } from '../core/navigation/pages';
import { addressOf, pages } from '../core/navigation/pages';
import type { PlatformType } from './integration-records';

export interface Platform {
  type: PlatformType;
  /** That of its page. */
  name: string;
  /** The classes that draw its logo. */
  icon: string;
  link: string;
  /** The article of the help center about it. */
  help: string;
}

/** The page of each platform that an account can connect, and its logo. SugarCRM has neither. */
const table: Record<PlatformType, [page: PageKey<'integrations'>, icon: string]> = {
  angi: ['angi', 'house-chimney'],
  clio: ['clio', 'scale-balanced'],
  constantContact: ['constant-contact', 'envelope-open-text'],
  frannConnect: ['franconnect', 'store'],
  helpScout: ['help-scout', 'life-ring'],
  hubspot: ['hubspot', 'circle-nodes'],
  mailChimp: ['mailchimp', 'envelopes-bulk'],
  microsoftDynamics: ['microsoft-dynamics', 'chart-line'],
  mindBody: ['mindbody', 'spa'],
  pipedrive: ['pipedrive', 'filter-circle-dollar'],
  quickBooks: ['quickbooks', 'file-invoice-dollar'],
  sharpspring: ['sharp-spring', 'seedling'],
  threeDCart: ['shift4shop', 'cart-shopping'],
  square: ['square', 'square'],
  votebuilder: ['votebuilder', 'check-to-slot'],
  zoho: ['zoho', 'address-card'],
};

export function platformOf(type: PlatformType): Platform {
  const [page, icon] = table[type];
  const help = `${AppConfig.zentoriaLink}/${page}`;
  return { type, name: pages[page].name, icon: `fas fa-${icon}`, link: addressOf(page), help };
}

export const platforms = (Object.keys(table) as PlatformType[]).map(platformOf);
