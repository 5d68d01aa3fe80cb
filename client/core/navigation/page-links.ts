import type { Area, PageKey } from './pages';
import { addressOf, areas, pages } from './pages';

/** What leads to a page, be it in the menu, as a tab or on a tile. */
export interface PageLink {
  key: PageKey;
  name: string;
  link: string;
  /** Its classes, for what stands in the menu. */
  icon?: string;
}

export function linkTo(key: PageKey): PageLink {
  const { name, tab = name, icon } = pages[key];
  return { key, name: tab, link: addressOf(key), icon: icon && `fas fa-${icon}` };
}

export const pagesOf = <A extends Area>(area: A) => Object.keys(areas[area]) as PageKey<A>[];

/** The ways to the pages of an area, as far as they stand in the menu. */
export function linksOf(area: Area): PageLink[] {
  return pagesOf(area)
    .map(linkTo)
    .filter(({ icon }) => icon);
}
