import { allEnded } from '../../kit/requests/all-ended';
import type { IntegrationLocation } from '../integration-records';

/** The dashboards that take part: all of the account, or some. */
export interface DashboardChoice {
  all: boolean;
  ids: readonly LocationId[];
}

export interface DashboardChange {
  locationId: LocationId;
  isActive: boolean;
}

export interface DashboardRequests {
  setAll(isForAll: boolean): Promise<unknown>;
  set(changes: DashboardChange[]): Promise<unknown>;
}

/** What most records of the platforms say of it. */
export interface ChoiceRecord {
  isEnabledForAllLocations?: boolean | null;
  locations?: readonly IntegrationLocation[] | null;
  /** The same in an `IntegrationDefinition`. */
  integrationLocations?: readonly IntegrationLocation[];
}

export function choiceOf(record: ChoiceRecord = {}): DashboardChoice {
  const locations = record.locations ?? record.integrationLocations ?? [];
  return { all: Boolean(record.isEnabledForAllLocations), ids: locations.map(({ locationId }) => locationId) };
}

/** Whether any dashboard takes part. */
export const hasDashboards = ({ all, ids }: DashboardChoice): boolean => all || ids.some((id) => id > 0);

/** Ticks a dashboard or clears it. Those that the user can't see keep their place. */
export function withDashboard(
  { all, ids }: DashboardChoice,
  { locationId, isActive }: DashboardChange,
): DashboardChoice {
  const others = ids.filter((id) => id !== locationId);
  return { all, ids: isActive ? [...others, locationId] : others };
}

/** Sends what has been changed: all or some first, and only then which ones, the cleared before the ticked. */
export async function saveDashboards(
  before: DashboardChoice,
  after: DashboardChoice,
  requests: DashboardRequests,
): Promise<void> {
  if (after.all !== before.all) {
    await requests.setAll(after.all);
    if (after.all) return;
  }
  const missing = (ids: readonly LocationId[], from: readonly LocationId[]) => ids.filter((id) => !from.includes(id));
  await requests.set([
    ...missing(before.ids, after.ids).map((locationId) => ({ locationId, isActive: false })),
    ...missing(after.ids, before.ids).map((locationId) => ({ locationId, isActive: true })),
  ]);
}

/** Lets no dashboard take part any more. */
export async function clearDashboards({ all, ids }: DashboardChoice, requests: DashboardRequests): Promise<void> {
  if (all) await requests.setAll(false);
  await requests.set(ids.map((locationId) => ({ locationId, isActive: false })));
}

/** One request for each change, for services that take them one by one. All have ended when this fails. */
export function oneByOne(
  set: (locationId: LocationId, isActive: boolean) => Promise<unknown>,
): DashboardRequests['set'] {
  return (changes) => allEnded(changes.map(({ locationId, isActive }) => set(locationId, isActive)));
}
