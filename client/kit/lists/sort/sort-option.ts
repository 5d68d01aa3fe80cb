export type SortDirection = 'asc' | 'desc';

/** What screen readers call the directions. */
export const sortNames = { asc: 'ascending', desc: 'descending' } as const;

/** What a list can be sorted by. The selectors change `sort` in place, so that a list remembers its directions. */
export interface SortOption {
  id: string;
  description: string;
  /** The direction that choosing the option asks for. */
  sort?: SortDirection;
  /** The arrows point the other way, as for dates, whose newest come first. */
  reverseIcon?: boolean;
}

export type SortChoice = Pick<SortOption, 'id' | 'sort' | 'reverseIcon'>;
