/*
 * Maps the addresses below a section's path to the list of partners and to one partner's page with
 * four tabs. The tabs are children because they render in the outlet of AdminPartnerPage, and two
 * of them inject that page.
 */
import type { Routes } from '@angular/router';
import { AdminPartnersPage } from './admin-partners-page';
import { AdminPartnerPage } from './detail/admin-partner-page';
import { PartnerContactTab } from './detail/partner-contact-tab';
import { PartnerOverviewTab } from './detail/partner-overview-tab';
import { PartnerUsageTab } from './detail/partner-usage-tab';
import { PartnerUsersTab } from './detail/partner-users-tab';

/**
 * An empty path is a prefix of any address, so the redirect needs pathMatch 'full'. With it, '7'
 * leads on to '7/overview', while '7/usage' is left as it is.
 */
export const AdminPartnersModule: Routes = [
  { path: '', component: AdminPartnersPage },
  {
    path: ':partnerId',
    component: AdminPartnerPage,
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'overview' },
      { path: 'overview', component: PartnerOverviewTab },
      { path: 'contact', component: PartnerContactTab },
      { path: 'usage', component: PartnerUsageTab },
      { path: 'users', component: PartnerUsersTab },
    ],
  },
];
