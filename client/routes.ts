import type { Route, Routes } from '@angular/router';
import { UserRole } from './core/navigation/user-role';
import { devRoutes } from './dev-routes';
import { AuthGuard } from './session/auth/auth-guard';
import { LoginPageGuard } from './session/auth/login-page-guard';
import { AccessGuard } from './session/guards/access-guard';
import { MfaSetupRequiredGuard } from './session/guards/mfa-setup-required-guard';
import { ForgotPasswordComponent } from './sign-in/forgot-password/forgot-password';
import { LockedOutComponent } from './sign-in/locked-out/locked-out';
import { LoginPageComponent } from './sign-in/login-page/login-page';
import { ResetPasswordComponent } from './sign-in/reset-password/reset-password';

const { Admin, Manager, CSR } = UserRole;

const canActivate = [AuthGuard, AccessGuard];

/** A portal page whose feature is still to come. */
function later(path: string, accessRole?: UserRole): Route {
  const loadComponent = async () => (await import('./portal/notices/not-built-page')).NotBuiltPage;
  return { path, loadComponent, canActivate, data: { accessRole } };
}

/** The pages of a feature, loaded when the first of them opens. */
function feature(path: string, loadChildren: () => Promise<Routes>, accessRole?: UserRole): Route {
  return { path, loadChildren, canActivate, data: { accessRole } };
}

const smsHostingPage = async () => (await import('./portal/notices/sms-hosting-page')).SmsHostingPage;

/** Pages outside the signed-in portal. */
export const topRoutes: Routes = [
  { path: 'login', component: LoginPageComponent, canActivate: [LoginPageGuard] },
  { path: 'forgot-password', component: ForgotPasswordComponent },
  { path: 'reset-password', component: ResetPasswordComponent },
  { path: 'locked-out', component: LockedOutComponent, canActivate: [AuthGuard] },
  { path: 'sms-hosting', loadComponent: smsHostingPage, canActivate, data: { allowLocked: true } },
  { path: 'sms-hosting/:accountId/:code', loadComponent: smsHostingPage },
  {
    path: 'mfa-setup-required',
    loadComponent: async () => (await import('./portal/notices/mfa-setup-required')).MfaSetupRequiredComponent,
    canActivate,
  },
  {
    path: 'ce-disabled',
    loadComponent: async () => (await import('./portal/notices/ce-disabled-page')).CeDisabledPage,
  },
];

/**
 * The portal's pages, each with the least role that may open it. A feature puts its own module in place of its lines;
 * an area stands behind the pages under its address, so that it is not loaded for them.
 */
export const portalRoutes: Routes = [
  feature('queue', async () => (await import('./queue/queue-page-module')).QueuePageModule),
  feature('thread/:contactId', async () => (await import('./thread/thread-page-module')).ThreadPageModule),
  feature('templates', async () => (await import('./templates/preset-response-module')).PresetResponseModule),

  later('contacts/tags'),
  later('contacts/custom-fields'),
  later('contacts/groups', Manager),
  later('contacts/group/:id'),
  later('contacts/import-history', Manager),
  later('contacts/import-history/:id', Manager),
  later('contacts/export-history', Manager),
  later('contacts'),

  later('groupmessages'),
  later('groupmessage/:id'),
  later('scheduled-messages'),
  later('scheduled-group-messages'),
  later('p2p-campaigns'),
  later('p2p-campaigns-completed'),
  later('p2p-campaign/:campaignId'),
  later('p2p-completed-campaign/:campaignId'),

  later('settings/keywords'),
  later('settings/autoresponder'),
  later('payments'),
  later('payments-settings'),

  later('reviews/requests-sent', CSR),
  later('reviews/campaigns', Manager),
  later('reviews/campaign/:id', Manager),
  later('reviews/settings', Manager),
  later('reviews/performance'),
  later('reviews/conversion'),
  later('reviews/leaderboard'),
  later('reviews', CSR),

  later('reports/usage'),
  later('reports/users'),
  later('reports/login-audit'),
  later('reports/opted-out'),
  later('reports/keywords'),
  later('reports/tags'),
  later('reports/payments-history'),
  later('reports/sms-chat-messages'),

  later('profile/:id'),
  later('profile'),
  later('account/tendlc', Manager),
  later('account'),
  { path: 'tendlc', redirectTo: 'account/tendlc' },

  later('integrations/api', Admin),
  later('integrations/webhook-debug/:id', Admin),
  later('integrations/zapier', Admin),
  later('integrations/hubspot', Admin),
  later('integrations/franconnect', Admin),
  later('integrations/square', Admin),
  later('integrations/zipwhip', Admin),
  later('integrations/zoho', Admin),
  later('integrations/angi', Manager),
  later('integrations/clio', Manager),
  later('integrations/constant-contact', Manager),
  later('integrations/help-scout', Manager),
  later('integrations/mailchimp', Manager),
  later('integrations/microsoft-dynamics', Manager),
  later('integrations/mindbody', Manager),
  later('integrations/pipedrive', Manager),
  later('integrations/quickbooks', Manager),
  later('integrations/sharp-spring', Manager),
  later('integrations/shift4shop', Manager),
  later('integrations/sms-chat', Manager),
  later('integrations/votebuilder', Manager),
  later('integrations/sugarcrm'),
  later('integrations'),

  {
    path: 'unauthorized',
    loadComponent: async () => (await import('./portal/notices/unauthorized')).UnauthorizedComponent,
    canActivate,
  },
  {
    path: '**',
    loadComponent: async () => (await import('./portal/notices/not-found')).NotFoundComponent,
    canActivate,
  },
];

export const routes: Routes = [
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
];
