/*
 * Holds two lists over one shared date range and lets the mode decide which of them is in use.
 * Each list has an `owner`, the id it loads for; the list that is not in use gets `undefined` and
 * sends no request. Restoring the saved state sets the range, the mode and the user, and both
 * lists save through one method, so the next visit opens as this one ended. The figures come from
 * whichever list has an answer.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { LookupUser } from '../../business/lookups/lookup-records';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { VlmUserSelector } from '../../session/pickers/vlm-user-selector';
import type { ReportState } from '../../session/preferences/user-service';
import { UserService } from '../../session/preferences/user-service';
import { reportList } from '../frame/report-list';
import { reportRange } from '../frame/report-range';
import type { ReportFigure } from '../frame/vlm-report-figures';
import { VlmReportFigures } from '../frame/vlm-report-figures';
import { VlmReportHeader } from '../frame/vlm-report-header';
import { VlmReportList } from '../frame/vlm-report-list';
import { VlmReportPanel } from '../frame/vlm-report-panel';
import { VlmReportTabs } from '../frame/vlm-report-tabs';
import { PublicReportsService } from '../public-reports-service';
import { UsersReportApiService } from './api/users-report-api-service';
import type { UsersReportCounts } from './users-report';
import { VlmUsersReportTable } from './vlm-users-report-table';

/** How much people text: all users of the current dashboard, or one user on each dashboard. */
@Component({
  selector: 'vlm-users-report',
  imports: [
    FormsModule,
    VlmReportFigures,
    VlmReportHeader,
    VlmReportList,
    VlmReportPanel,
    VlmReportTabs,
    VlmUserSelector,
    VlmUsersReportTable,
  ],
  templateUrl: './users-report-page.html',
  styleUrl: './users-report-page.scss',
})
export class UsersReportPage {
  private readonly api = inject(UsersReportApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly publicReportsService = inject(PublicReportsService);
  private readonly userService = inject(UserService);

  /**
   * Read by both `owner` functions below, so setting it switches one list off and the other on.
   */
  protected readonly byUsersMode = signal(false);
  protected readonly selectedUser = signal<Pick<LookupUser, 'id' | 'fullName'> | null>(null);
  /**
   * The second function puts back what the range does not hold: the mode and the chosen user.
   */
  protected readonly range = reportRange(
    () => this.userService.getUsersReportState(),
    ({ byUsersMode, userId, userName }) => {
      this.byUsersMode.set(byUsersMode);
      // Needs both an id and a name that is not empty; otherwise the choice stays as it was, null
      // at first. The id is compared with `undefined`, so 0 would still count as an id.
      if (userId !== undefined && userName) this.selectedUser.set({ id: userId, fullName: userName });
    },
  );

  protected readonly reportByDashboard = reportList({
    range: this.range,
    // With user 7 chosen in user mode this gives `undefined`, while the list below gets 7. Back in
    // dashboard mode it gives the current dashboard and the other gets `undefined`.
    owner: () => (this.byUsersMode() ? undefined : this.permissionsService.currentLocationId),
    load: async (locationId, start, end, { page, pageSize }) => {
      // Passes `true` on every load, also when just the page changes.
      const report = await this.api.getReportByDashboard(locationId, start, end, page, pageSize, true);
      return { ...report, data: report.items };
    },
    start: { pageSize: 10 },
    save: (state) => this.saveState(state),
  });
  protected readonly reportByUser = reportList({
    range: this.range,
    // Also `undefined` while no user is chosen, so user mode waits for a choice before it loads.
    owner: () => (this.byUsersMode() ? this.selectedUser()?.id : undefined),
    load: async (userId, start, end, { page, pageSize }) => {
      const report = await this.api.getReportByUser(userId, start, end, page, pageSize, true);
      return { ...report, data: report.items };
    },
    start: { pageSize: 10 },
    save: (state) => this.saveState(state),
  });

  protected readonly isStatsExpanded = signal(true);
  protected readonly figures = computed((): ReportFigure[] => {
    // The dashboard list is asked first, so this counts on a list without an owner having no
    // answer; an old one would hide the user's figures. Before any answer the values are
    // `undefined`, and the unit is left empty so that no lone '%' appears.
    const stats: UsersReportCounts | undefined = this.reportByDashboard.answer() ?? this.reportByUser.answer();
    return [
      { name: 'Sent messages', value: stats?.sentMsg },
      { name: 'Sent texts', value: stats?.sentTexts },
      { name: 'Delivery rate', value: stats?.deliveryRate, unit: stats ? '%' : '' },
      { name: 'Unique conversations', value: stats?.conversationsCount },
    ];
  });

  /**
   * The owner's id comes first in both download functions, a dashboard here and a user in the
   * next.
   */
  protected readonly downloadByDashboard = (locationId: LocationId, start: Date, end: Date): Promise<void> =>
    this.publicReportsService.getUsersReportByDashboard(locationId, start, end);
  protected readonly downloadByUser = (userId: number, start: Date, end: Date): Promise<void> =>
    this.publicReportsService.getUsersReportByUser(userId, start, end);

  /**
   * Adds the mode and the user to the state that a list hands over. With user 7 chosen, `userId:
   * 7` and the name are saved in dashboard mode too, so the choice is still there after a switch
   * back. With no user, no user keys are added. The mode is spread last and wins over a key of the
   * same name in `state`.
   */
  private saveState(state: ReportState): Promise<void> {
    const user = this.selectedUser();
    const chosen = user ? { userId: user.id, userName: user.fullName } : {};
    return this.userService.setUsersReportState({ ...state, ...chosen, byUsersMode: this.byUsersMode() });
  }
}
