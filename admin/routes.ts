import type { Route, Routes } from '@angular/router';
import { lateRoutes } from '@client/core/navigation/late-routes';
import { AuthGuard } from '@client/session/auth/auth-guard';
import { LoginPageComponent } from '@client/sign-in';

/** The pages of a section, loaded when the first of them opens. */
function section(path: string, title: string, loadChildren: () => Promise<Routes>): Route {
  return { path, title, loadChildren };
}

/** The pages of signed-in staff. */
const sections: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'home' },
  section('home', 'Home', async () => (await import('./home/admin-home-module')).AdminHomeModule),
  section(
    'accounts',
    'Account Search',
    async () => (await import('./accounts/admin-accounts-module')).AdminAccountsModule,
  ),
  section(
    'accounts/:accountId',
    'Account',
    async () => (await import('./account/admin-account-module')).AdminAccountModule,
  ),
  section('partners', 'Partners', async () => (await import('./partners/admin-partners-module')).AdminPartnersModule),
  section(
    'list-cleaning',
    'List Cleaning',
    async () => (await import('./list-cleaning/admin-list-cleaning-module')).AdminListCleaningModule,
  ),
  section(
    'group-messages',
    'Group Messages',
    async () => (await import('./group-messages/admin-group-messages-module')).AdminGroupMessagesModule,
  ),
  section(
    'system-health',
    'System Health',
    async () => (await import('./system-health/admin-system-health-module')).AdminSystemHealthModule,
  ),
  section('users', 'Users', async () => (await import('./users/admin-users-module')).AdminUsersModule),
  section(
    'app-status',
    'System Status',
    async () => (await import('./system-status/admin-app-status-module')).AdminAppStatusModule,
  ),
];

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
    loadComponent: async () => (await import('./frame/admin-frame')).AdminFrame,
    canActivate: [AuthGuard],
    canActivateChild: [AuthGuard],
    children: sections,
  },
  {
    path: '**',
    title: 'Page Not Found',
    loadComponent: async () => (await import('./sign-in/not-found')).NotFoundPage,
  },
]);
