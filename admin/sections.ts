/*
 * Lists the portal's sections once, for the menu and the router alike. The route table turns each
 * entry into a lazy child of 'admin', and its load function fetches the routes when they are first
 * needed. Order matters twice: it is the order of the menu and the order in which the router tries
 * the paths.
 */
import type { Routes } from '@angular/router';

interface Section {
  /**
   * Relative to 'admin' and without a leading slash, so 'partners' opens at '/admin/partners'.
   */
  path: string;
  /**
   * Also the title of the browser's tab if no title is given.
   */
  name: string;
  /** Of the browser's tab, where that says more. */
  title?: string;
  /** None for those that the menu leaves out. */
  icon?: string;
  /** Its pages, loaded when the first of them opens. */
  load: () => Promise<Routes>;
}

/** The portal's sections, in the menu's order. */
export const sections: Section[] = [
  {
    path: 'home',
    name: 'Home',
    icon: 'fa-house',
    // The redirect from the bare '/admin' leads here, so this path can't change without the one in
    // the route table.
    load: async () => (await import('./home/admin-home-module')).AdminHomeModule,
  },
  {
    path: 'accounts',
    name: 'Accounts',
    title: 'Account Search',
    icon: 'fa-building',
    // The menu says 'Accounts' while the browser's tab says 'Account Search'.
    load: async () => (await import('./accounts/admin-accounts-module')).AdminAccountsModule,
  },
  {
    path: 'accounts/:accountId',
    name: 'Account',
    // The path needs an id, so there is no fixed address for a menu entry to lead to. It is a
    // section of its own and not a child of 'accounts'.
    load: async () => (await import('./account/admin-account-module')).AdminAccountModule,
  },
  {
    path: 'partners',
    name: 'Partners',
    icon: 'fa-handshake',
    // The title 'Partners' holds for the list. On a single partner's page, AdminPartnerPage
    // replaces it with the partner's name.
    load: async () => (await import('./partners/admin-partners-module')).AdminPartnersModule,
  },
  {
    path: 'group-messages',
    name: 'Group Messages',
    icon: 'fa-comments',
    load: async () => (await import('./group-messages/admin-group-messages-module')).AdminGroupMessagesModule,
  },
  {
    path: 'list-cleaning',
    name: 'List Cleaning',
    icon: 'fa-broom',
    load: async () => (await import('./list-cleaning/admin-list-cleaning-module')).AdminListCleaningModule,
  },
  {
    path: 'system-health',
    name: 'System Health',
    icon: 'fa-heart-pulse',
    load: async () => (await import('./system-health/admin-system-health-module')).AdminSystemHealthModule,
  },
  {
    path: 'users',
    name: 'Users',
    icon: 'fa-users',
    load: async () => (await import('./users/admin-users-module')).AdminUsersModule,
  },
  {
    path: 'app-status',
    name: 'System Status',
    // Has no icon and so no place in the menu, but its address works like the others and is
    // guarded in the same way.
    load: async () => (await import('./system-status/admin-app-status-module')).AdminAppStatusModule,
  },
];
