/*
 * Puts together the portal's route table from a few fixed pages and the entries in sections.
 * Sign-in and the refusal page stand beside the guarded 'admin' route and not below it, since
 * AuthGuard would otherwise also apply to the pages meant for those it turns away.
 */
import type { Routes } from '@angular/router';
import { lateRoutes } from '@client/core/navigation/late-routes';
import { AuthGuard } from '@client/session/auth/auth-guard';
import { LoginPageComponent } from '@client/sign-in';
import { sections } from './sections';

/**
 * The address '/' ends at '/admin/home' by way of two redirects. A section without a title uses
 * its name, so Home gives 'Home' but Accounts gives 'Account Search'. The '**' route matches
 * everything and therefore has to stay last.
 */
export const routes: Routes = lateRoutes([
  { path: '', pathMatch: 'full', redirectTo: 'admin' },
  { path: 'admin/login', title: 'Log In', component: LoginPageComponent },
  {
    path: 'admin/unauthorized',
    title: 'No Access',
    loadComponent: async () => (await import('./sign-in/unauthorized-page')).UnauthorizedPage,
  },
  {
    path: 'admin',
    // The frame stays in place while sections change inside it, so canActivateChild is what has
    // the guard check those moves too.
    loadComponent: async () => (await import('./frame/admin-frame')).AdminFrame,
    canActivate: [AuthGuard],
    canActivateChild: [AuthGuard],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'home' },
      ...sections.map(({ path, name, title = name, load: loadChildren }) => ({ path, title, loadChildren })),
    ],
  },
  {
    path: '**',
    title: 'Page Not Found',
    loadComponent: async () => (await import('./sign-in/not-found')).NotFoundPage,
  },
]);
