/*
 * Checks mappingChanges on five dashboards that cover reordering, exchange, duplicates, a null
 * list and a dashboard that is new to the mapping.
 */
import { mappingChanges, mappingOf } from './franchise-mapping';

it('sends only the dashboards whose franchises differ, exchanged ones too', () => {
  const before = mappingOf([
    { Id: 1, FranchiseIds: [501, null] },
    { Id: 2, FranchiseIds: [501] },
    { Id: 3, FranchiseIds: [502, 502] },
    { Id: 4, FranchiseIds: null },
  ]);
  // Later entries replace earlier ones with the same key, so dashboard 3 keeps its old list while
  // 1, 2 and 4 get new ones and 5 is added.
  const after = new Map([...before, [1, [null, 501]], [2, [502]], [4, []], [5, [null]]] as [
    number,
    (number | null)[],
  ][]);
  expect(mappingChanges(before, after)).toEqual([
    { locationId: 2, franchiseIds: [502] },
    { locationId: 5, franchiseIds: [null] },
  ]);
});
