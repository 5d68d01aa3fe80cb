/*
 * Builds the route tree of the portal from a table that maps page keys to loaders or to other
 * keys. portalRoute joins an entry with its path, name and role from `pages` and gives a lazy
 * route, or a redirect when the entry is a key. The results are ordered, since the router takes
 * the first match: queue and thread, then longer paths before shorter ones, and the catch-all
 * last. All of them stand inside PortalComponent and PortalLayoutComponent, which take up nothing
 * of the address.
 */
import type { Type } from '@angular/core';
import type { Route, Routes } from '@angular/router';
import type { Area, PageKey } from './core/navigation/pages';
import { keysOf } from './core/members';
import { pages } from './core/navigation/pages';
import { PortalLayoutComponent } from './portal/layout/portal-layout';
import { PortalComponent } from './portal/portal';
import { AuthGuard } from './session/auth/auth-guard';
import { AccessGuard } from './session/guards/access-guard';

/**
 * Shared by the lazy page routes and the not-found route. The order counts: when both refuse,
 * Angular follows the earlier guard, so the answer of AuthGuard goes before that of AccessGuard.
 */
const canActivate = [AuthGuard, AccessGuard];

/** Each page of the portal, loaded when it opens: by itself, or with the pages below its address; or another in its place. */
const portalPages: Record<PageKey<Exclude<Area, 'outside'>>, PageKey | (() => Promise<Routes | Type<unknown>>)> = {
  // The first two entries have to stay queue and thread, in this order, because the destructuring
  // after the table takes them by position.
  queue: async () => (await import('./queue/queue-page-module')).QueuePageModule,
  // By the index, as the queue loads it before it is needed.
  thread: async () => (await import('./thread')).ThreadPageModule,
  'scheduled-messages': async () =>
    (await import('./queue/scheduled/scheduled-messages-module')).ScheduledMessagesModule,
  // The record type asks for an entry for every page key of the areas it covers, so a new page
  // without one does not compile.
  contacts: async () => (await import('./contacts/contacts-page-module')).ContactsPageModule,
  groups: async () => (await import('./contacts/groups/groups-page-module')).GroupsPageModule,
  // A single component instead of routes, which portalRoute puts at the empty child path. Such a
  // page has no addresses below its own.
  group: async () => (await import('./contacts/groups/group/group-page')).GroupPageComponent,
  'contacts-tags': async () => (await import('./contacts/tags/contact-tags-module')).ContactTagsModule,
  'custom-fields': async () => (await import('./contacts/custom-fields/custom-fields-module')).CustomFieldsModule,
  'export-history': async () =>
    (await import('./contacts/export/history/contacts-export-history-page')).ContactsExportHistoryPageComponent,
  'import-history': async () =>
    (await import('./contacts/import/history/contacts-import-history')).ContactsImportHistoryComponent,
  import: async () =>
    (await import('./contacts/import/history/contacts-import-history-details')).ContactsImportHistoryDetailsComponent,
  'group-messages': async () =>
    (await import('./group-messages/pages/list/group-messages-page-module')).GroupMessagesPageModule,
  'group-message': async () =>
    (await import('./group-messages/pages/details/group-message-page-module')).GroupMessagePageModule,
  'scheduled-group-messages': async () =>
    (await import('./group-messages/pages/scheduled/scheduled-group-messages-module')).ScheduledGroupMessagesModule,
  'p2p-campaigns-view': async () => (await import('./campaigns/lists/current-campaigns-page')).CurrentCampaignsPage,
  'p2p-campaign': async () => (await import('./campaigns/running/campaign-page')).CampaignPage,
  'p2p-campaigns-completed': async () =>
    (await import('./campaigns/lists/completed-campaigns-page')).CompletedCampaignsPage,
  'p2p-completed-campaign': async () => {
    // The running and the completed campaign use the same component, told apart by isCompleted in
    // the data of the route. The flag needs a route array, since a bare component could carry no
    // data.
    const { CampaignPage } = await import('./campaigns/running/campaign-page');
    // The router passes data down to a child at an empty path, so this one has isCompleted and
    // also the accessRole set by portalRoute.
    return [{ path: '', component: CampaignPage, data: { isCompleted: true } }];
  },
  'reviews-view': async () => (await import('./reviews/inbox/reviews-page-module')).ReviewsPageModule,
  'requests-sent-view': async () => (await import('./reviews/requests/requests-sent-page')).RequestsSentPageComponent,
  'reviews-campaigns': async () =>
    (await import('./reviews/campaigns/reviews-campaigns-module')).ReviewsCampaignsModule,
  'reviews-campaign': async () => (await import('./reviews/campaign/reviews-campaign-module')).ReviewsCampaignModule,
  'reviews-settings': async () => (await import('./reviews/settings/reviews-settings-module')).ReviewsSettingsModule,
  'reviews-analytics-performance': async () =>
    (await import('./reviews/analytics/performance/reviews-analytics-performance-module'))
      .ReviewsAnalyticsPerformanceModule,
  'reviews-analytics-conversion': async () =>
    (await import('./reviews/analytics/conversion/reviews-analytics-conversion-module'))
      .ReviewsAnalyticsConversiondModule,
  'reviews-analytics-leaderboard': async () =>
    (await import('./reviews/analytics/leaderboard/reviews-analytics-leaderboard-module'))
      .ReviewsAnalyticsLeaderboardModule,
  payments: async () => (await import('./payments/page/payments-page-module')).PaymentsPageModule,
  'payments-settings': async () =>
    (await import('./payments/settings/payments-settings-page-module')).PaymentsSettingsPageModule,
  reports: async () => (await import('./reports/tiles/report-tiles-module')).ReportTilesModule,
  'keywords-report': async () => (await import('./reports/keywords/keywords-report-module')).KeywordsReportModule,
  'login-report': async () => (await import('./reports/login-audit/login-report-module')).LoginReportModule,
  'tags-report': async () => (await import('./reports/tags/message-tags-report-module')).MessageTagsReportModule,
  'opt-out-report': async () => (await import('./reports/opted-out/opt-out-report-module')).OptOutReportModule,
  'payments-report': async () =>
    (await import('./reports/payments-history/payments-history-report-module')).PaymentsHistoryReportModule,
  'sms-chat-report': async () => (await import('./reports/sms-chat/sms-chat-report-module')).SmsChatReportModule,
  'usage-report': async () => (await import('./reports/usage/usage-report-module')).UsageReportModule,
  'users-report': async () => (await import('./reports/users/users-report-module')).UsersReportModule,
  keywords: async () => (await import('./automation/keywords/keywords-page-module')).KeywordsPageModule,
  autoresponder: async () => (await import('./automation/autoresponders/autoresponder2-module')).Autoresponder2Module,
  escalation: async () => (await import('./automation/escalation/escalation-module')).EscalationModule,
  receptionist: async () => (await import('./automation/receptionist/receptionist-module')).ReceptionistModule,
  'message-tags': async () => (await import('./automation/message-tags/message-tags-module')).MessageTagsModule,
  integrations: async () => (await import('./integrations/page/integrations-page')).IntegrationsPageComponent,
  api: async () => (await import('./integrations/webhooks/api-page')).ApiPageComponent,
  webhook: async () => (await import('./integrations/webhooks/webhook-debug-page')).WebhookDebugPageComponent,
  zapier: async () => (await import('./integrations/zapier/zapier-page')).ZapierPageComponent,
  'sms-chat': async () => (await import('./sms-chat/sms-chat-module')).SmsChatModule,
  zipwhip: async () => (await import('./integrations/zipwhip/zipwhip-module')).ZipwhipModule,
  angi: async () => (await import('./integrations/angi/angi-module')).AngiModule,
  clio: async () => (await import('./integrations/clio/clio-module')).ClioModule,
  'constant-contact': async () =>
    (await import('./integrations/constant-contact/constant-contact-module')).ConstantContactModule,
  franconnect: async () => (await import('./integrations/franconnect/franconnect-module')).FranconnectModule,
  'help-scout': async () => (await import('./integrations/help-scout/help-scout-module')).HelpScoutModule,
  hubspot: async () => (await import('./integrations/hubspot/hubspot-module')).HubspotModule,
  mailchimp: async () => (await import('./integrations/mailchimp/mailchimp-module')).MailchimpModule,
  'microsoft-dynamics': async () =>
    (await import('./integrations/microsoft-dynamics/microsoft-dynamics-module')).MicrosoftDynamicsModule,
  mindbody: async () => (await import('./integrations/mindbody/mindbody-page')).MindbodyPageComponent,
  pipedrive: async () => (await import('./integrations/pipedrive/pipedrive-module')).PipedriveModule,
  quickbooks: async () => (await import('./integrations/quickbooks/quickbooks-module')).QuickbooksModule,
  'sharp-spring': async () => (await import('./integrations/sharp-spring/sharp-spring-module')).SharpSpringModule,
  shift4shop: async () => (await import('./integrations/shift4shop/shift4shop-module')).Shift4ShopModule,
  square: async () => (await import('./integrations/square/square-module')).SquareModule,
  // Stands among the integrations here, while its code lies with the campaigns. The key ties an
  // entry to its address, not the folder.
  votebuilder: async () => (await import('./campaigns/votebuilder/votebuilder-module')).VotebuilderModule,
  zoho: async () => (await import('./integrations/zoho/zoho-module')).ZohoModule,
  templates: async () => (await import('./templates/preset-response-module')).PresetResponseModule,
  users: async () => (await import('./account/users/users-page')).UsersPage,
  'email-notifications': async () =>
    (await import('./account/email-notifications/email-notifications-page')).EmailNotificationsPage,
  'text-numbers': async () => (await import('./account/text-numbers/text-numbers-page')).TextNumbersPage,
  account: 'account-usage',
  'account-usage': async () => (await import('./account/area/usage/account-usage-page')).AccountUsagePage,
  'account-tendlc': async () => (await import('./account/tendlc/page/tendlc-page')).TendlcPage,
  'account-security': async () => (await import('./account/area/security/account-security-page')).AccountSecurityPage,
  'account-contacts': async () => (await import('./account/area/contacts/account-contacts-page')).AccountContactsPage,
  profile: async () => (await import('./account/profile/user-profile-module')).UserProfileModule,
  tendlc: 'account-tendlc',
  'vantor-club': async () => (await import('./account/club/vantor-club-module')).VantorClubModule,
  unauthorized: async () => (await import('./portal/notices/unauthorized')).UnauthorizedComponent,
};

/**
 * Handed straight to map, which also passes an index and the array, so a second parameter here
 * would receive the index.
 */
function portalRoute(key: keyof typeof portalPages): Route {
  const { path, name, role } = pages[key];
  const load = portalPages[key];
  // A key stands for a redirect, as account leads to account-usage. The full address has to match,
  // because by prefix the redirect would also catch longer addresses that begin with its path. It
  // has no guards, as redirects are resolved before guards run; the target brings its own.
  if (typeof load === 'string') return { path, pathMatch: 'full', redirectTo: pages[load].path };
  // Called once the start of an address matches this path, even if the rest then fits none of the
  // loaded routes. So the order of the list also decides what is fetched.
  const loadChildren = async (): Promise<Routes> => {
    const loaded = await load();
    // An array is taken as routes and anything else as a component, so an NgModule class has no
    // place in the table. One component becomes one child route, which fits only if nothing of the
    // address is left.
    return Array.isArray(loaded) ? loaded : [{ path: '', component: loaded }];
  };
  return { path, title: name, loadChildren, canActivate, data: { accessRole: role } };
}

/**
 * The others are sorted by the length of their path before use. A path below another is always
 * longer, as 'a/b' with 3 characters against 'a' with 1, and so comes first. A parameter counts as
 * written: ':id' has three characters and stands behind a longer sibling.
 */
const [queue, thread, ...others] = keysOf(portalPages).map(portalRoute);

/**
 * Both outer paths are empty, so the portal and its layout stay in place while the page inside
 * changes. The '**' entry matches any address, and a route placed after it would not be reached.
 */
export const portalRoutes: Routes = [
  {
    path: '',
    component: PortalComponent,
    children: [
      {
        path: '',
        component: PortalLayoutComponent,
        children: [
          // One route is tried after the other, and these two are opened all day.
          queue,
          thread,
          // An area stands behind the pages under its address, so that it is not loaded for them.
          ...others.sort((a, b) => b.path!.length - a.path!.length),
          {
            path: '**',
            title: 'Page Not Found',
            // Loaded directly as a component, for it has no entry in the table. No accessRole is
            // set here, so AccessGuard meets a route without one.
            loadComponent: async () => (await import('./portal/notices/not-found')).NotFoundComponent,
            canActivate,
          },
        ],
      },
    ],
  },
];
