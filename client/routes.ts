import type { Route, Routes } from '@angular/router';
import { lateRoutes } from './core/navigation/late-routes';
import type { PageKey } from './core/navigation/pages';
import { keysOf } from './core/members';
import { addressOf, pages } from './core/navigation/pages';
import { devRoutes } from './dev-routes';
import { AuthGuard } from './session/auth/auth-guard';
import { LoginPageGuard } from './session/auth/login-page-guard';
import { AccessGuard } from './session/guards/access-guard';
import { MfaSetupRequiredGuard } from './session/guards/mfa-setup-required-guard';
import { LockedOutComponent } from './sign-in/locked-out/locked-out';
import { LoginPageComponent } from './sign-in/login-page/login-page';

const canActivate = [AuthGuard, AccessGuard];

const loadOnboarding = async () =>
  (await import('./account/onboarding/page/onboarding-page-module')).OnboardingPageModule;

/** Pages outside the signed-in portal. */
const outerPages: Record<PageKey<'outside'>, Route> = {
  login: { component: LoginPageComponent, canActivate: [LoginPageGuard] },
  'forgot-password': {
    loadComponent: async () => (await import('./sign-in/forgot-password/forgot-password')).ForgotPasswordComponent,
  },
  'reset-password': {
    loadComponent: async () => (await import('./sign-in/reset-password/reset-password')).ResetPasswordComponent,
  },
  'locked-out': { component: LockedOutComponent, canActivate: [AuthGuard] },
  'sms-hosting': { loadChildren: loadOnboarding, canActivate, data: { allowLocked: true } },
  'email-verification': { loadChildren: loadOnboarding },
  'mfa-setup-required': {
    loadComponent: async () => (await import('./portal/notices/mfa-setup-required')).MfaSetupRequiredComponent,
    canActivate,
  },
  'ce-disabled': {
    loadComponent: async () => (await import('./portal/notices/ce-disabled-page')).CeDisabledPage,
  },
};

export const routes: Routes = lateRoutes([
  ...devRoutes,
  {
    path: 'app',
    children: [
      // With the whole address, the parameters of a link stay behind.
      { path: '', pathMatch: 'full', redirectTo: addressOf('queue') },
      ...keysOf(outerPages).map((key) => ({ path: pages[key].path, title: pages[key].name, ...outerPages[key] })),
      {
        path: '',
        loadChildren: async () => (await import('./portal-routes')).portalRoutes,
        canActivate: [AuthGuard, MfaSetupRequiredGuard],
      },
    ],
  },
  { path: '**', redirectTo: 'app' },
]);
