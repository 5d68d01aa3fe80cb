import type { Routes } from '@angular/router';
import { UnsavedChangesGuard } from '@client/session/guards/unsaved-changes-guard';
import { AdminAccountPage } from './admin-account-page';
import { AdminAccountService } from './admin-account-service';
import { AdminAccountContact } from './contact/admin-account-contact';
import { AdminAccountIntegrationsTab } from './integrations/admin-account-integrations-tab';
import { AdminAccountOverviewTab } from './overview/admin-account-overview';

export const AdminAccountModule: Routes = [
  {
    path: '',
    component: AdminAccountPage,
    providers: [AdminAccountService],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'overview' },
      { path: 'overview', component: AdminAccountOverviewTab },
      {
        path: 'tenDlc',
        loadComponent: async () =>
          (await import('./tendlc/admin-carrier-registration-tab')).AdminCarrierRegistrationTab,
      },
      { path: 'contact', component: AdminAccountContact, canDeactivate: [UnsavedChangesGuard] },
      { path: 'integrations', component: AdminAccountIntegrationsTab },
    ],
  },
];
