/*
 * Converts the stored locations to a map from dashboard to franchise ids, and compares two such
 * maps to find what has to be sent.
 */
import type { FranconnectContactSyncLocationDto, FranconnectMappingChange } from './franconnect-dto';

/** The franchises of each dashboard. */
export type FranchiseMapping = ReadonlyMap<LocationId, readonly (number | null)[]>;

export function mappingOf(locations: readonly FranconnectContactSyncLocationDto[]): FranchiseMapping {
  // A null or absent list becomes an empty one, so a dashboard without franchises compares equal
  // to one that was cleared.
  return new Map(locations.map(({ Id, FranchiseIds }) => [Id, FranchiseIds ?? []]));
}

/** Only the dashboards whose franchises differ; their order does not matter. */
export function mappingChanges(
  before: FranchiseMapping,
  after: FranchiseMapping,
): FranconnectMappingChange['locationsToChange'] {
  const isChanged = (locationId: LocationId, franchiseIds: readonly (number | null)[]) => {
    // Sets drop order and duplicates, and a dashboard missing from the former map gives an empty
    // set. The size check alone would miss an exchange: [501] against [502] has size 1 on both
    // sides, and only the search for 502 reveals it.
    const [former, current] = [new Set(before.get(locationId)), new Set(franchiseIds)];
    return former.size !== current.size || [...current].some((id) => !former.has(id));
  };
  // Only the entries of the later map are visited, so a dashboard is cleared by giving it an empty
  // list; leaving it out would report nothing.
  return [...after]
    .filter(([locationId, franchiseIds]) => isChanged(locationId, franchiseIds))
    .map(([locationId, franchiseIds]) => ({ locationId, franchiseIds: [...franchiseIds] }));
}
