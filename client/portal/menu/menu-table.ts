import { AppConfig } from '../../core/config/app-config';
import { linkTo, pagesOf } from '../../core/navigation/page-links';
import type { Area, PageKey } from '../../core/navigation/pages';
import { addressOf } from '../../core/navigation/pages';
import type { NavigationMenuItem } from './navigation-menu-item';

export interface MenuRights {
  userLogged: boolean;
  mayOpen: (page: PageKey) => boolean;
  p2pEnabled: boolean;
  reviewsEnabled: boolean;
  isFeatureAuthviaEnabled: boolean;
  /** The deployment takes part in the referral programme. */
  hasReferrals: boolean;
}

/** The client's areas with their pages. The first page of an area is open to everybody who sees the area. */
export function menuTable(rights: MenuRights): NavigationMenuItem[] {
  const { userLogged, mayOpen, p2pEnabled, reviewsEnabled, isFeatureAuthviaEnabled } = rights;

  const entriesOf = (...of: Area[]) => {
    const entries: NavigationMenuItem[] = [];
    for (const key of of.flatMap(pagesOf)) {
      const { icon, ...entry } = linkTo(key);
      const visible = userLogged && mayOpen(key) && (key !== 'payments-report' || isFeatureAuthviaEnabled);
      if (icon) entries.push({ ...entry, icon, visible, alterLinks: [] });
      else entries.at(-1)?.alterLinks?.push(addressOf(key, ''));
    }
    return entries;
  };
  const area = (name: string, icon: string, visible: boolean, ...of: Area[]) => ({
    name,
    icon: `fas fa-${icon}`,
    visible: userLogged && visible,
    subMenus: entriesOf(...of),
  });
  return [
    ...entriesOf('conversations'),
    area('Contacts', 'address-book', true, 'contacts'),
    area('Group Messages', 'bullhorn', true, 'groupMessages'),
    area('Campaigns', 'paper-plane', p2pEnabled, 'campaigns'),
    area('Reviews', 'star', reviewsEnabled, 'reviews', 'reviewAnalytics'),
    area('Payments', 'credit-card', isFeatureAuthviaEnabled, 'payments'),
    area('Reports', 'chart-column', true, 'reportsOverview', 'reports'),
    area('Automation', 'robot', true, 'automation'),
    ...entriesOf('integrations'),
    area('Settings', 'gear', true, 'settings', 'account'),
    {
      name: 'Refer a Friend',
      icon: 'fas fa-gift',
      visible: userLogged && rights.hasReferrals,
      isReferralMenu: true,
      customClass: AppConfig.referrals.popupClass,
    },
  ];
}
