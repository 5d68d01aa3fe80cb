/*
 * Holds the fixed list of platforms from which the integrations page builds its cards. A small
 * helper derives both the page's address and the help article from one path, so the two cannot
 * drift apart. The order of the list is the order of the cards.
 */
import type { IntegrationType } from '../integration-records';

/**
 * `type` is the key by which the account's definitions are matched, so it has to keep the
 * service's spelling even where name and path differ, as with 'threeDCart', 'Shift4Shop' and
 * 'shift4shop'.
 */
export interface Platform {
  type: IntegrationType;
  name: string;
  /** The classes that draw its logo. */
  icon: string;
  link: string;
  /** Where the help center tells about it. */
  article: string;
}

/**
 * The path 'sharp-spring' gives the link '/app/integrations/sharp-spring' and the article
 * 'integrations-sharp-spring'. A changed path therefore moves both.
 */
const platform = (type: IntegrationType, name: string, icon: string, path: string): Platform => {
  return { type, name, icon, link: `/app/integrations/${path}`, article: `integrations-${path}` };
};

/** Those that an account can connect; SugarCRM has no page. */
export const platforms: readonly Platform[] = [
  platform('angi', 'Angi', 'fas fa-house-chimney', 'angi'),
  platform('clio', 'Clio', 'fas fa-scale-balanced', 'clio'),
  platform('constantContact', 'Constant Contact', 'fas fa-envelope-open-text', 'constant-contact'),
  platform('frannConnect', 'FranConnect', 'fas fa-store', 'franconnect'),
  platform('helpScout', 'Help Scout', 'fas fa-life-ring', 'help-scout'),
  platform('hubspot', 'HubSpot', 'fas fa-circle-nodes', 'hubspot'),
  platform('mailChimp', 'Mailchimp', 'fas fa-envelopes-bulk', 'mailchimp'),
  platform('microsoftDynamics', 'Microsoft Dynamics 365 Sales', 'fas fa-chart-line', 'microsoft-dynamics'),
  platform('mindBody', 'MindBody', 'fas fa-spa', 'mindbody'),
  platform('pipedrive', 'Pipedrive', 'fas fa-filter-circle-dollar', 'pipedrive'),
  platform('quickBooks', 'QuickBooks', 'fas fa-file-invoice-dollar', 'quickbooks'),
  platform('sharpspring', 'SharpSpring', 'fas fa-seedling', 'sharp-spring'),
  platform('threeDCart', 'Shift4Shop', 'fas fa-cart-shopping', 'shift4shop'),
  platform('square', 'Square', 'fas fa-square', 'square'),
  platform('votebuilder', 'VoteBuilder', 'fas fa-check-to-slot', 'votebuilder'),
  platform('zoho', 'Zoho CRM', 'fas fa-address-card', 'zoho'),
];
