/*
 * Builds the route table of the integration pages, one feature() call for each, with a path, a
 * name, a loader and, but for the list at the end, a role. The loaders wrap dynamic imports, so
 * the code of a page is fetched when its loader runs and not together with this table. A loader
 * resolves to child routes in one of two ways: the API, webhook and Zapier pages put their
 * component at an empty path right here, while the others hand over what their module exports,
 * which for Angi and Clio is a ready array of routes.
 */
import type { Routes } from '@angular/router';
import { UserRole } from './core/navigation/user-role';
import { feature } from './page-routes';

/**
 * Admin goes with the API, webhook, Zapier, HubSpot, FranConnect, Square, Zipwhip and Zoho pages,
 * Manager with the other single integrations. The role may be left out, as the list does, so the
 * compiler does not notice when a new page lacks one. New pages belong above the bare
 * 'integrations': the router tries routes in their order and by default matches a path as a
 * prefix, and 'integrations' also begins 'integrations/clio'. The path need not follow the folder:
 * the website chat and VoteBuilder are loaded from outside the integrations folder.
 */
const { Admin, Manager } = UserRole;

/** The pages of the systems with which Velmora works, and their list, which stands behind them. */
export const integrationRoutes: Routes = [
  feature(
    'integrations/api',
    'API',
    async () => [{ path: '', component: (await import('./integrations/webhooks/api-page')).ApiPageComponent }],
    Admin,
  ),
  feature(
    'integrations/webhook-debug/:id',
    'Webhook',
    async () => [
      { path: '', component: (await import('./integrations/webhooks/webhook-debug-page')).WebhookDebugPageComponent },
    ],
    Admin,
  ),
  feature(
    'integrations/zapier',
    'Zapier',
    async () => [{ path: '', component: (await import('./integrations/zapier/zapier-page')).ZapierPageComponent }],
    Admin,
  ),
  feature(
    'integrations/hubspot',
    'HubSpot',
    async () => (await import('./integrations/hubspot/hubspot-module')).HubspotModule,
    Admin,
  ),
  feature(
    'integrations/franconnect',
    'FranConnect',
    async () => (await import('./integrations/franconnect/franconnect-module')).FranconnectModule,
    Admin,
  ),
  feature(
    'integrations/square',
    'Square',
    async () => (await import('./integrations/square/square-module')).SquareModule,
    Admin,
  ),
  feature(
    'integrations/zipwhip',
    'Zipwhip',
    async () => (await import('./integrations/zipwhip/zipwhip-module')).ZipwhipModule,
    Admin,
  ),
  feature('integrations/zoho', 'Zoho', async () => (await import('./integrations/zoho/zoho-module')).ZohoModule, Admin),
  feature(
    'integrations/angi',
    'Angi',
    async () => (await import('./integrations/angi/angi-module')).AngiModule,
    Manager,
  ),
  feature(
    'integrations/clio',
    'Clio',
    async () => (await import('./integrations/clio/clio-module')).ClioModule,
    Manager,
  ),
  feature(
    'integrations/constant-contact',
    'Constant Contact',
    async () => (await import('./integrations/constant-contact/constant-contact-module')).ConstantContactModule,
    Manager,
  ),
  feature(
    'integrations/help-scout',
    'Help Scout',
    async () => (await import('./integrations/help-scout/help-scout-module')).HelpScoutModule,
    Manager,
  ),
  feature(
    'integrations/mailchimp',
    'Mailchimp',
    async () => (await import('./integrations/mailchimp/mailchimp-module')).MailchimpModule,
    Manager,
  ),
  feature(
    'integrations/microsoft-dynamics',
    'Microsoft Dynamics',
    async () => (await import('./integrations/microsoft-dynamics/microsoft-dynamics-module')).MicrosoftDynamicsModule,
    Manager,
  ),
  feature(
    'integrations/mindbody',
    'MindBody',
    async () => (await import('./integrations/mindbody/mindbody-module')).MindbodyModule,
    Manager,
  ),
  feature(
    'integrations/pipedrive',
    'Pipedrive',
    async () => (await import('./integrations/pipedrive/pipedrive-module')).PipedriveModule,
    Manager,
  ),
  feature(
    'integrations/quickbooks',
    'QuickBooks',
    async () => (await import('./integrations/quickbooks/quickbooks-module')).QuickbooksModule,
    Manager,
  ),
  feature(
    'integrations/sharp-spring',
    'SharpSpring',
    async () => (await import('./integrations/sharp-spring/sharp-spring-module')).SharpSpringModule,
    Manager,
  ),
  feature(
    'integrations/shift4shop',
    'Shift4Shop',
    async () => (await import('./integrations/shift4shop/shift4shop-module')).Shift4ShopModule,
    Manager,
  ),
  feature(
    'integrations/sms-chat',
    'Website Chat',
    async () => (await import('./sms-chat/sms-chat-module')).SmsChatModule,
    Manager,
  ),
  feature(
    'integrations/votebuilder',
    'VoteBuilder',
    async () => (await import('./campaigns/votebuilder/votebuilder-module')).VotebuilderModule,
    Manager,
  ),
  feature(
    'integrations',
    'Integrations',
    async () => (await import('./integrations/integrations-module')).IntegrationsModule,
  ),
];
