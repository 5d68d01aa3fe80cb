import type { NavigationMenuItem } from './navigation-menu-item';

const leadsTo = ({ link, alterLinks }: NavigationMenuItem, address: string) =>
  Boolean(link && address.endsWith(link)) || Boolean(alterLinks?.some((part) => address.includes(part)));

/** The entry as it stands while the page at the address is open. */
export function selectByAddress(menu: NavigationMenuItem, address: string): NavigationMenuItem {
  const subMenus = menu.subMenus?.map((subMenu) => ({ ...subMenu, isSelected: leadsTo(subMenu, address) }));
  const isExpanded = leadsTo(menu, address) || Boolean(subMenus?.some(({ isSelected }) => isSelected));
  return { ...menu, isExpanded, ...(subMenus && { subMenus }) };
}

/** The entry with the named one of its sub-entries selected, or none. */
export function selectByName(menu: NavigationMenuItem, name?: string): NavigationMenuItem {
  const subMenus = menu.subMenus?.map((subMenu) => ({ ...subMenu, isSelected: subMenu.name === name }));
  return { ...menu, ...(subMenus && { subMenus }) };
}
