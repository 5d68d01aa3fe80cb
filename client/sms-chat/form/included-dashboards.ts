import type { Location } from '../../session/permissions/permissions';
import type { SmsChatIncludedDashboard } from '../sms-chat-settings';

const lineLength = 28;

/**
 * The dashboards that visitors can choose, by their ids. Those that are included already keep their lines; a new one, and
 * one whose first line is empty, gets the dashboard's name.
 */
export function includeDashboards(
  included: readonly SmsChatIncludedDashboard[],
  selectedIds: readonly LocationId[],
  dashboards: ReadonlyMap<LocationId, Location>,
): SmsChatIncludedDashboard[] {
  const known = new Map(included.map((each) => [each.id, each]));
  return selectedIds
    .flatMap((id) => {
      const dashboard = dashboards.get(id);
      const entry = known.get(id) ?? (dashboard && { id, line1: '', line2: '' });
      if (!entry) return [];
      if (dashboard) {
        entry.line1 ||= dashboard.descriptionOrPhone.slice(0, lineLength);
        entry.dashboard = dashboard;
      }
      return [entry];
    })
    .sort((a, b) => a.id - b.id);
}
