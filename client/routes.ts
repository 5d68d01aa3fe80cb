import type { Routes } from '@angular/router';
import { lateRoutes } from './core/navigation/late-routes';
import { UserRole } from './core/navigation/user-role';
import { devRoutes } from './dev-routes';
import { integrationRoutes } from './integration-routes';
import { canActivate, feature } from './page-routes';
import { reportRoutes } from './report-routes';
import { reviewRoutes } from './review-routes';
import { AuthGuard } from './session/auth/auth-guard';
import { LoginPageGuard } from './session/auth/login-page-guard';
import { MfaSetupRequiredGuard } from './session/guards/mfa-setup-required-guard';
import { LockedOutComponent } from './sign-in/locked-out/locked-out';
import { LoginPageComponent } from './sign-in/login-page/login-page';

const { Admin, Manager } = UserRole;

const onboardingPages = async () =>
  (await import('./account/onboarding/page/onboarding-page-module')).OnboardingPageModule;

/** Pages outside the signed-in portal. */
export const topRoutes: Routes = [
  { path: 'login', title: 'Log In', component: LoginPageComponent, canActivate: [LoginPageGuard] },
  {
    path: 'forgot-password',
    title: 'Forgot Password',
    loadComponent: async () => (await import('./sign-in/forgot-password/forgot-password')).ForgotPasswordComponent,
  },
  {
    path: 'reset-password',
    title: 'Reset Password',
    loadComponent: async () => (await import('./sign-in/reset-password/reset-password')).ResetPasswordComponent,
  },
  { path: 'locked-out', title: 'Account Locked', component: LockedOutComponent, canActivate: [AuthGuard] },
  {
    path: 'sms-hosting',
    title: 'Set Up a Number',
    loadChildren: onboardingPages,
    canActivate,
    data: { allowLocked: true },
  },
  { path: 'sms-hosting/:accountId/:code', title: 'Verify Your Email', loadChildren: onboardingPages },
  {
    path: 'mfa-setup-required',
    title: 'One More Step',
    loadComponent: async () => (await import('./portal/notices/mfa-setup-required')).MfaSetupRequiredComponent,
    canActivate,
  },
  {
    path: 'ce-disabled',
    title: 'Not Available',
    loadComponent: async () => (await import('./portal/notices/ce-disabled-page')).CeDisabledPage,
  },
];

/**
 * The portal's pages, each with the least role that may open it. An area stands behind the pages under its address, so
 * that it is not loaded for them.
 */
export const portalRoutes: Routes = [
  feature('queue', 'Conversations', async () => (await import('./queue/queue-page-module')).QueuePageModule),
  // By the index, as the queue loads it before it is needed.
  feature('thread/:contactId', 'Conversation', async () => (await import('./thread')).ThreadPageModule),
  feature(
    'templates',
    'Templates',
    async () => (await import('./templates/preset-response-module')).PresetResponseModule,
  ),

  feature(
    'contacts/tags',
    'Contact Tags',
    async () => (await import('./contacts/tags/contact-tags-module')).ContactTagsModule,
  ),
  feature(
    'contacts/custom-fields',
    'Custom Fields',
    async () => (await import('./contacts/custom-fields/custom-fields-module')).CustomFieldsModule,
  ),
  feature(
    'contacts/groups',
    'Groups',
    async () => (await import('./contacts/groups/groups-page-module')).GroupsPageModule,
    Manager,
  ),
  feature(
    'contacts/group/:id',
    'Group',
    async () => (await import('./contacts/groups/group/group-page-module')).GroupPageModule,
  ),
  feature(
    'contacts/import-history',
    'Import History',
    async () => (await import('./contacts/import/history/contacts-import-history-module')).ContactsImportHistoryModule,
    Manager,
  ),
  feature(
    'contacts/import-history/:id',
    'Import',
    async () =>
      (await import('./contacts/import/history/contacts-import-history-module')).ContactsImportHistoryDetailsModule,
    Manager,
  ),
  feature(
    'contacts/export-history',
    'Export History',
    async () => (await import('./contacts/export/history/contacts-export-history-module')).ContactsExportHistoryModule,
    Manager,
  ),
  feature('contacts', 'Contacts', async () => (await import('./contacts/contacts-page-module')).ContactsPageModule),

  feature(
    'groupmessages',
    'Group Messages',
    async () => (await import('./group-messages/pages/list/group-messages-page-module')).GroupMessagesPageModule,
  ),
  feature(
    'groupmessage/:id',
    'Group Message',
    async () => (await import('./group-messages/pages/details/group-message-page-module')).GroupMessagePageModule,
  ),
  feature(
    'scheduled-messages',
    'Scheduled Messages',
    async () => (await import('./queue/scheduled/scheduled-messages-module')).ScheduledMessagesModule,
  ),
  feature(
    'scheduled-group-messages',
    'Scheduled Group Messages',
    async () =>
      (await import('./group-messages/pages/scheduled/scheduled-group-messages-module')).ScheduledGroupMessagesModule,
  ),
  feature('p2p-campaigns', 'Campaigns', async () => [
    { path: '', component: (await import('./campaigns/lists/current-campaigns-page')).CurrentCampaignsPage },
  ]),
  feature('p2p-campaigns-completed', 'Completed Campaigns', async () => [
    { path: '', component: (await import('./campaigns/lists/completed-campaigns-page')).CompletedCampaignsPage },
  ]),
  feature('p2p-campaign/:campaignId', 'Campaign', async () => [
    { path: '', component: (await import('./campaigns/running/campaign-page')).CampaignPage },
  ]),
  feature('p2p-completed-campaign/:campaignId', 'Completed Campaign', async () => [
    {
      path: '',
      component: (await import('./campaigns/running/campaign-page')).CampaignPage,
      data: { isCompleted: true },
    },
  ]),

  feature(
    'settings/keywords',
    'Keywords',
    async () => (await import('./automation/keywords/keywords-page-module')).KeywordsPageModule,
  ),
  feature(
    'settings/autoresponder',
    'Autoresponders',
    async () => (await import('./automation/autoresponders/autoresponder2-module')).Autoresponder2Module,
  ),
  feature(
    'settings/escalation',
    'Escalation',
    async () => (await import('./automation/escalation/escalation-module')).EscalationModule,
  ),
  feature(
    'settings/receptionist',
    'Receptionist',
    async () => (await import('./automation/receptionist/receptionist-module')).ReceptionistModule,
  ),
  feature(
    'settings/message-tags',
    'Message Tags',
    async () => (await import('./automation/message-tags/message-tags-module')).MessageTagsModule,
  ),
  feature(
    'payments',
    'Payments',
    async () => (await import('./payments/page/payments-page-module')).PaymentsPageModule,
  ),
  feature(
    'payments-settings',
    'Payment Settings',
    async () => (await import('./payments/settings/payments-settings-page-module')).PaymentsSettingsPageModule,
  ),

  ...reviewRoutes,

  ...reportRoutes,

  feature('profile', 'Profile', async () => (await import('./account/profile/user-profile-module')).UserProfileModule),
  feature(
    'account/tendlc',
    '10DLC Registration',
    async () => [{ path: '', component: (await import('./account/tendlc/page/tendlc-page')).TendlcPage }],
    Manager,
  ),
  feature(
    'vantor-club',
    'Vantor Club',
    async () => (await import('./account/club/vantor-club-module')).VantorClubModule,
  ),
  feature(
    'account/usage',
    'Account Usage',
    async () => [{ path: '', component: (await import('./account/area/usage/account-usage-page')).AccountUsagePage }],
    Admin,
  ),
  feature(
    'account/security',
    'Account Security',
    async () => [
      { path: '', component: (await import('./account/area/security/account-security-page')).AccountSecurityPage },
    ],
    Admin,
  ),
  feature(
    'account/contacts',
    'Account Contacts',
    async () => [
      { path: '', component: (await import('./account/area/contacts/account-contacts-page')).AccountContactsPage },
    ],
    Admin,
  ),
  feature(
    'text-numbers',
    'Text Numbers',
    async () => [{ path: '', component: (await import('./account/text-numbers/text-numbers-page')).TextNumbersPage }],
    Admin,
  ),
  feature(
    'users',
    'Users',
    async () => [{ path: '', component: (await import('./account/users/users-page')).UsersPage }],
    Manager,
  ),
  feature(
    'email-notifications',
    'Email Notifications',
    async () => [
      {
        path: '',
        component: (await import('./account/email-notifications/email-notifications-page')).EmailNotificationsPage,
      },
    ],
    Manager,
  ),
  { path: 'account', pathMatch: 'full', redirectTo: 'account/usage' },
  { path: 'tendlc', redirectTo: 'account/tendlc' },

  ...integrationRoutes,

  {
    path: 'unauthorized',
    title: 'Permission Denied',
    loadComponent: async () => (await import('./portal/notices/unauthorized')).UnauthorizedComponent,
    canActivate,
  },
  {
    path: '**',
    title: 'Page Not Found',
    loadComponent: async () => (await import('./portal/notices/not-found')).NotFoundComponent,
    canActivate,
  },
];

export const routes: Routes = lateRoutes([
  ...devRoutes,
  {
    path: 'app',
    children: [
      // With the whole address, the parameters of a link stay behind.
      { path: '', pathMatch: 'full', redirectTo: '/app/queue' },
      ...topRoutes,
      {
        path: '',
        loadComponent: async () => (await import('./portal/portal')).PortalComponent,
        canActivate: [AuthGuard, MfaSetupRequiredGuard],
        children: [
          {
            path: '',
            loadComponent: async () => (await import('./portal/layout/portal-layout')).PortalLayoutComponent,
            children: portalRoutes,
          },
        ],
      },
    ],
  },
  { path: '**', redirectTo: 'app' },
]);
