/*
 * Lays out the pages of one account as child routes under a single parent page.
 * AdminAccountService is provided on the parent route, so the page and its tabs share one instance
 * and with it the one loaded account. An empty path leads on to the overview, and the overview and
 * contact tabs can be left only through UnsavedChangesGuard.
 */
import type { Routes } from '@angular/router';
import { UnsavedChangesGuard } from '@client/session/guards/unsaved-changes-guard';
import { AdminAccountPage } from './admin-account-page';
import { AdminAccountService } from './admin-account-service';
import { AdminAccountContact } from './contact/admin-account-contact';
import { AdminAccountDashboardsTab } from './dashboards/admin-account-dashboards';
import { AdminAccountIntegrationsTab } from './integrations/admin-account-integrations-tab';
import { listOrRecord } from './list-or-record';
import { AdminAccountOverviewTab } from './overview/admin-account-overview';
import { AdminAccountUsersTab } from './users/admin-account-users';
import { AdminAccountUsageTab } from './usage/admin-account-usage';

/**
 * None of these paths holds the account's id, which AdminAccountPage requires as an input.
 */
export const AdminAccountModule: Routes = [
  {
    path: '',
    component: AdminAccountPage,
    providers: [AdminAccountService],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'overview' },
      { path: 'overview', component: AdminAccountOverviewTab, canDeactivate: [UnsavedChangesGuard] },
      { path: 'contact', component: AdminAccountContact, canDeactivate: [UnsavedChangesGuard] },
      {
        path: 'tenDlc',
        // Loaded when the tab is first opened, whereas the other tabs are imported above and come
        // along with these routes.
        loadComponent: async () =>
          (await import('./tendlc/admin-carrier-registration-tab')).AdminCarrierRegistrationTab,
      },
      { path: 'usage', component: AdminAccountUsageTab },
      { path: 'integrations', component: AdminAccountIntegrationsTab },
      { matcher: listOrRecord('dashboards', 'dashboardId'), component: AdminAccountDashboardsTab },
      { matcher: listOrRecord('users', 'userId'), component: AdminAccountUsersTab },
    ],
  },
];
