/*
 * Builds the sample voters and their lists once, when the module loads. One generator gives first
 * the names and then the start of each list, so an extra draw or another order changes the data
 * that follows.
 */
import type { VanList } from '../../client/campaigns/votebuilder/van-list.ts';
import { areaCodes, firstNames, lastNames } from '../business/sample/names.ts';
import { Random } from '../business/sample/random.ts';

export interface Voter {
  phoneNumber: string;
  firstName: string;
  lastName: string;
}

const random = new Random(1920);

/**
 * Each area code gets 100 numbers: 303 with `i` = 7 gives 3035550107. The padding keeps all of
 * them equally long.
 */
const voters: Voter[] = areaCodes.flatMap((area) =>
  Array.from({ length: 100 }, (_, i) => ({
    phoneNumber: `${area}55501${String(i).padStart(2, '0')}`,
    firstName: random.of(firstNames),
    lastName: random.of(lastNames),
  })),
);

const wards = Array.from({ length: 12 }, (_, i) => `Ward ${i + 1}`);

/** Each list takes so many voters, one after the other. */
const sizes: [name: string, size: number][] = [
  ['All Registered Voters', voters.length],
  ['Phone Bank Volunteers', 18],
  ['Ballot Chair', 1],
  ['New Registrations', 0],
  ...wards.flatMap((ward, i): [string, number][] => [
    [`${ward} Supporters`, 40 + 23 * i],
    [`${ward} Early Voters`, 12 + 7 * i],
  ]),
];

/** What a campaign's office keeps in VoteBuilder. */
export const voterLists = sizes.map(([name, listCount], i): VanList & { voters: Voter[] } => {
  // Picks a start from which the whole list still fits. The list of all voters leaves 0 as its one
  // choice. The largest ward list takes 40 + 23 * 11 = 293 voters, so there must be at least that
  // many.
  const start = random.below(voters.length - listCount + 1);
  return {
    savedListId: 4100 + i,
    name,
    listCount,
    doorCount: Math.ceil(listCount * 0.6),
    description: '',
    voters: voters.slice(start, start + listCount),
  };
});
