/*
 * Describes, as data, what reviews can be narrowed by and how each choice changes the filter.
 * Small builders make choices of three kinds: one value of a field, no restriction on a list, and
 * one member of a list that can be switched on and off. The functions at the end read the same
 * choices to write captions and to tell whether anything is narrowed.
 */
import { THUMB_DOWN, THUMB_UP } from '../../../kit/displays/rating-color';
import { reviewPlatforms, velmoraPlatform } from '../../review-platforms';
import type { ReviewsListFilter } from '../../review-records';

/** One thing to choose in a filter, and what becomes of the filter with it. */
export interface FilterChoice {
  /**
   * Also tells the choices of a section apart when they are drawn, so it must be unique within the
   * section.
   */
  name: string;
  /** Shown in place of the name. */
  rating?: number;
  icon?: string;
  isChosen(filter: ReviewsListFilter): boolean;
  /**
   * Returns a new filter and leaves the given one untouched, which signals need in order to notice
   * the change.
   */
  choose(filter: ReviewsListFilter): ReviewsListFilter;
}

export interface FilterSection {
  name: string;
  /**
   * The first one has to be the choice without restriction, because sectionCaption and isFiltered
   * go by its position.
   */
  choices: readonly FilterChoice[];
}

type ListMember = 'ratings' | 'platforms' | 'tags';

/**
 * The type parameter ties the value to its field, so a reply state cannot be given for 'type'.
 */
const oneOf = <K extends 'type' | 'replyState'>(key: K, value: ReviewsListFilter[K], name: string): FilterChoice => ({
  name,
  isChosen: (filter) => filter[key] === value,
  choose: (filter) => ({ ...filter, [key]: value }),
});
const any = (key: ListMember): FilterChoice => ({
  name: 'All',
  // Chosen exactly when the list is empty, so it is never marked together with one of the list's
  // members.
  isChosen: (filter) => !filter[key].length,
  choose: (filter) => ({ ...filter, [key]: [] }),
});
const several = (key: ListMember, value: number, name: string): FilterChoice => ({
  name,
  isChosen: (filter) => filter[key].includes(value),
  // Clicking switches the value: from [5, 4], a click on 4 gives [5] and a click on 3 gives [5, 4,
  // 3].
  choose: (filter) => ({
    ...filter,
    [key]: filter[key].includes(value) ? filter[key].filter((other) => other !== value) : [...filter[key], value],
  }),
});
const rating = (value: number, name: string): FilterChoice => ({ ...several('ratings', value, name), rating: value });

/** All that reviews can be narrowed by, but for the time. */
export const filterSections: readonly FilterSection[] = [
  {
    name: 'Type',
    choices: [
      oneOf('type', 'all', 'All Reviews'),
      oneOf('type', 'requested', 'Requested Reviews'),
      oneOf('type', 'organic', 'Organic Reviews'),
    ],
  },
  {
    name: 'Status',
    choices: [
      oneOf('replyState', 'all', 'All'),
      oneOf('replyState', 'needsReply', 'Needs Reply'),
      oneOf('replyState', 'replied', 'Replied'),
    ],
  },
  {
    name: 'Rating',
    choices: [
      any('ratings'),
      ...[5, 4, 3, 2].map((stars) => rating(stars, `${stars} stars`)),
      rating(1, '1 star'),
      rating(THUMB_UP, 'Recommended'),
      rating(THUMB_DOWN, 'Not recommended'),
    ],
  },
  {
    name: 'Source',
    choices: [
      any('platforms'),
      ...[...Object.values(reviewPlatforms), velmoraPlatform].map(({ platformFilterId, name }) =>
        several('platforms', platformFilterId, name),
      ),
    ],
  },
  {
    name: 'Flags',
    choices: [
      { ...any('tags'), name: 'All Reviews' },
      { ...several('tags', 1, 'Flags'), icon: 'fas fa-flag' },
      { ...several('tags', 2, 'Spam'), icon: 'fas fa-skull' },
    ],
  },
];

/** A section's name with what is chosen in it. */
export function sectionCaption({ name, choices }: FilterSection, filter: ReviewsListFilter): string {
  // The order is that of the choices, not of the clicks: ratings [3, 5] still put '5 stars' first.
  const [first, ...rest] = choices.filter((choice) => choice.isChosen(filter));
  // The first choice reads 'All' whatever its own name, so an empty tag list gives 'Flags: All'
  // and not 'Flags: All Reviews'.
  const chosen = first === choices[0] ? 'All' : first?.name;
  // Ratings [5, 3] give 'Rating: 5 stars +1': the first by name, the others as a number.
  return `${name}: ${chosen}${rest.length ? ` +${rest.length}` : ''}`;
}

/** The first choice of each section restricts nothing. */
export const isFiltered = (filter: ReviewsListFilter) =>
  filter.time !== 'all' || filterSections.some(({ choices: [all] }) => !all?.isChosen(filter));
