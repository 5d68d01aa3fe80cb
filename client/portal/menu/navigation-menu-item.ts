/** An entry of the portal's menu, or one below it. Entries are told apart by their names. */
export interface NavigationMenuItem {
  name: string;
  /** A page of the client, or an outside address together with `newPage`. */
  link?: string;
  newPage?: boolean;
  /** Parts of further addresses that belong to the entry. */
  alterLinks?: string[];
  subMenus?: NavigationMenuItem[];
  /** The click belongs to the widget of the referral programme. */
  isReferralMenu?: boolean;
  /** Classes of the icon. */
  icon?: string;
  /** A picture in place of an icon, and the one under the pointer. */
  image?: string;
  imageHover?: string;
  visible: boolean;
  /** Shows its sub-entries, and marks the area that the user is in. */
  isExpanded?: boolean;
  /** The sub-entry of the open page. */
  isSelected?: boolean;
  namePostfix?: string;
  customClass?: string;
  class?: string;
}
