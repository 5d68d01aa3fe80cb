import { AppConfig } from '../../core/config/app-config';
import type { NavigationMenuItem } from './navigation-menu-item';

export interface MenuRights {
  userLogged: boolean;
  hasManagerPermissions: boolean;
  hasAdminPermissions: boolean;
  p2pEnabled: boolean;
  reviewsEnabled: boolean;
  isFeatureAuthviaEnabled: boolean;
  /** The deployment takes part in the referral programme. */
  hasReferrals: boolean;
}

const page = (name: string, link: string, icon: string, visible = true, ...alterLinks: string[]) => ({
  name,
  link: `/app/${link}`,
  icon: `fas ${icon}`,
  visible,
  alterLinks: alterLinks.map((address) => `/app/${address}/`),
});

/** The client's areas with their pages. The first page of an area is open to everybody who sees the area. */
export function menuTable(rights: MenuRights): NavigationMenuItem[] {
  const { userLogged, hasAdminPermissions, p2pEnabled, reviewsEnabled, isFeatureAuthviaEnabled } = rights;
  const isManager = rights.hasManagerPermissions || hasAdminPermissions;
  const area = (name: string, icon: string, visible: boolean, ...subMenus: NavigationMenuItem[]) => ({
    name,
    icon: `fas ${icon}`,
    visible: userLogged && visible,
    subMenus,
  });
  return [
    {
      ...page('Conversations', 'queue', 'fa-comments', userLogged, 'thread'),
      alterLinks: ['/app/queue', '/app/thread/', '/app/scheduled-messages'],
    },
    area(
      'Contacts',
      'fa-address-book',
      true,
      page('All Contacts', 'contacts', 'fa-user-group'),
      page('Groups', 'contacts/groups', 'fa-people-group', isManager, 'contacts/group'),
      page('Contact Tags', 'contacts/tags', 'fa-tags', isManager),
      page('Custom Fields', 'contacts/custom-fields', 'fa-table-list', isManager),
      page('Import History', 'contacts/import-history', 'fa-file-import', isManager, 'contacts/import-history'),
      page('Export History', 'contacts/export-history', 'fa-file-export', isManager),
    ),
    area(
      'Group Messages',
      'fa-bullhorn',
      true,
      page('Sent', 'groupmessages', 'fa-paper-plane', true, 'groupmessage'),
      page('Scheduled', 'scheduled-group-messages', 'fa-clock'),
    ),
    area(
      'Campaigns',
      'fa-paper-plane',
      p2pEnabled,
      page('Active', 'p2p-campaigns', 'fa-play', true, 'p2p-campaign'),
      page('Completed', 'p2p-campaigns-completed', 'fa-check', true, 'p2p-completed-campaign'),
    ),
    area(
      'Reviews',
      'fa-star',
      reviewsEnabled,
      page('All Reviews', 'reviews', 'fa-star-half-stroke'),
      page('Requests Sent', 'reviews/requests-sent', 'fa-envelope-open-text'),
      page('Review Campaigns', 'reviews/campaigns', 'fa-rectangle-list', isManager, 'reviews/campaign'),
      page('Performance', 'reviews/performance', 'fa-chart-line'),
      page('Conversion', 'reviews/conversion', 'fa-filter'),
      page('Leaderboard', 'reviews/leaderboard', 'fa-trophy'),
      page('Review Settings', 'reviews/settings', 'fa-sliders', isManager),
    ),
    area(
      'Payments',
      'fa-credit-card',
      isFeatureAuthviaEnabled,
      page('Payments History', 'payments', 'fa-receipt'),
      page('Payments Settings', 'payments-settings', 'fa-sliders'),
    ),
    area(
      'Reports',
      'fa-chart-column',
      true,
      page('All Reports', 'reports', 'fa-table-cells-large'),
      page('Usage', 'reports/usage', 'fa-gauge'),
      page('Users', 'reports/users', 'fa-users'),
      page('Logins', 'reports/login-audit', 'fa-right-to-bracket'),
      page('Opt-outs', 'reports/opted-out', 'fa-ban'),
      page('Keyword Report', 'reports/keywords', 'fa-key'),
      page('Message Tags', 'reports/tags', 'fa-tag'),
      page('Payments', 'reports/payments-history', 'fa-dollar-sign', isFeatureAuthviaEnabled),
      page('Website Chat', 'reports/sms-chat-messages', 'fa-comment-dots'),
    ),
    area(
      'Automation',
      'fa-robot',
      true,
      page('Keywords', 'settings/keywords', 'fa-key'),
      page('Autoresponders', 'settings/autoresponder', 'fa-reply'),
      page('Escalation', 'settings/escalation', 'fa-arrow-up-right-dots'),
      page('Receptionist', 'settings/receptionist', 'fa-phone'),
      page('Message Tags', 'settings/message-tags', 'fa-tag'),
    ),
    page('Integrations', 'integrations', 'fa-plug', userLogged, 'integrations'),
    area(
      'Settings',
      'fa-gear',
      true,
      page('Templates', 'templates', 'fa-file-lines'),
      page('Users', 'users', 'fa-users', isManager),
      page('Email Notifications', 'email-notifications', 'fa-envelope', isManager),
      page('Text Numbers', 'text-numbers', 'fa-phone', hasAdminPermissions),
      page('Account', 'account', 'fa-building', hasAdminPermissions, 'account'),
    ),
    {
      name: 'Refer a Friend',
      icon: 'fas fa-gift',
      visible: userLogged && rights.hasReferrals,
      isReferralMenu: true,
      customClass: AppConfig.referrals.popupClass,
    },
  ];
}
