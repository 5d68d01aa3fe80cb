/*
 * Shows the chat messages of the current location in two lists: all of them, and those routed to
 * one chosen dashboard. Both lists share one date range, so new dates reload each that has an
 * owner. The first list also carries the counts per dashboard, from which the user picks the
 * dashboard that gives the second list its owner. A change of location drops that choice and
 * returns to the full list.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { VlmDropdownCombobox } from '../../kit/inputs/dropdowns/vlm-dropdown-combobox';
import { VlmNoItems } from '../../kit/lists/vlm-no-items';
import { VlmItemApply } from '../../kit/popups/vlm-item-apply';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { VlmItemsSlot2 } from '../../kit/popups/vlm-items-slot2';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { UserService } from '../../session/preferences/user-service';
import type { ReportList } from '../frame/report-list';
import { reportList } from '../frame/report-list';
import { reportRange } from '../frame/report-range';
import { VlmReportHeader } from '../frame/vlm-report-header';
import { VlmReportList } from '../frame/vlm-report-list';
import { VlmReportPanel } from '../frame/vlm-report-panel';
import { VlmReportTabs } from '../frame/vlm-report-tabs';
import { PublicReportsService } from '../public-reports-service';
import { SmsChatReportApiService } from './api/sms-chat-report-api-service';
import type { SmsChatReport, SmsChatReportDashboardStat, SmsChatReportItem } from './sms-chat-report';
import { VlmSmsChatStats } from './vlm-sms-chat-stats';
import { VlmSmsChatTable } from './vlm-sms-chat-table';

/**
 * What the full list keeps beside its rows: it belongs to the location and the dates, not to a
 * single page.
 */
type Routing = Pick<SmsChatReport, 'dashboardsStat' | 'isMessageRoutingEnabled'>;

const start = { field: 'messageTimestamp', pageSize: 100 };

/** What visitors wrote in the website's chat window: all of it, or what went to one of the dashboards. */
@Component({
  selector: 'vlm-sms-chat-report',
  imports: [
    FormsModule,
    TelPipe,
    VlmDropdownCombobox,
    VlmItemApply,
    VlmItemsSlot,
    VlmItemsSlot2,
    VlmNoItems,
    VlmReportHeader,
    VlmReportList,
    VlmReportPanel,
    VlmReportTabs,
    VlmSmsChatStats,
    VlmSmsChatTable,
  ],
  templateUrl: './sms-chat-report-page.html',
  styles: `
    vlm-dropdown-combobox {
      width: 320px;
      max-width: 100%;
      margin-bottom: var(--space-3);
    }
  `,
})
export class SmsChatReportPage {
  private readonly api = inject(SmsChatReportApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly publicReportsService = inject(PublicReportsService);
  private readonly userService = inject(UserService);

  /**
   * A computed passes on a change only when the id itself differs, so the signals linked to it
   * aren't reset without need.
   */
  private readonly locationId = computed(() => this.permissionsService.currentLocationId);
  protected readonly byDashboardMode = linkedSignal({ source: this.locationId, computation: () => false });
  protected readonly selectedDashboard = linkedSignal<LocationId | undefined, SmsChatReportDashboardStat | undefined>({
    source: this.locationId,
    computation: () => undefined,
  });
  /**
   * Owner of the routed list. It stays undefined until a dashboard is chosen, and no routed
   * messages are requested until then.
   */
  private readonly route = computed(() => {
    const [locationId, target] = [this.locationId(), this.selectedDashboard()];
    return locationId === undefined || !target ? undefined : { locationId, dashboardId: target.dashboardId };
  });

  protected readonly range = reportRange(() => this.userService.getSmsChatReportState());
  /**
   * The type is written out because `load` reads `this.data`: TypeScript can't infer a type from
   * an initializer that refers to itself.
   */
  protected readonly data: ReportList<SmsChatReportItem, number, Routing> = reportList({
    range: this.range,
    owner: this.locationId,
    load: async (locationId, startDate, endDate, { page, pageSize, field, sort }) => {
      // Another page or order leaves the dashboards' counts as they are.
      const known = this.data.answer();
      // Dates are compared as objects, not by their time, so a range built from new Date objects
      // is counted again even if it covers the same days. Going from page 0 to page 1 keeps the
      // objects, so `recalcStats` is false. Without an earlier answer it is true.
      const isCounted =
        known?.owner === locationId &&
        known.range.customRangeStart === startDate &&
        known.range.customRangeEnd === endDate;
      const report = await this.api.getReport(
        locationId,
        startDate,
        endDate,
        undefined,
        page,
        pageSize,
        !isCounted,
        field,
        sort,
      );
      // An answer without a recount has an empty `dashboardsStat`. Taking it would wipe the counts
      // as soon as the user turned a page, so the known ones are carried over into the new answer.
      const { dashboardsStat, isMessageRoutingEnabled } = isCounted ? known : report;
      return { data: report.items, totalCount: report.totalCount, dashboardsStat, isMessageRoutingEnabled };
    },
    start,
    save: (state) => this.userService.setSmsChatReportState(state),
  });
  /**
   * Never asks for a recount: the counts cover all dashboards and come with `data`.
   */
  protected readonly dashboardData = reportList({
    range: this.range,
    owner: this.route,
    load: async ({ locationId, dashboardId }, startDate, endDate, { page, pageSize, field, sort }) => {
      const report = await this.api.getReport(
        locationId,
        startDate,
        endDate,
        dashboardId,
        page,
        pageSize,
        false,
        field,
        sort,
      );
      return { data: report.items, totalCount: report.totalCount };
    },
    start,
    // Both lists save to the same user state, which is also the one `range` is read from.
    save: (state) => this.userService.setSmsChatReportState(state),
  });

  protected readonly isStatsExpanded = signal(false);
  /** By name; those that share one stand side by side. */
  protected readonly stats = computed(() =>
    (this.data.answer()?.dashboardsStat ?? []).toSorted((a, b) =>
      a.descriptionOrPhone.localeCompare(b.descriptionOrPhone),
    ),
  );
  protected readonly sortItems = [
    { id: 'messageTimestamp', description: 'Date' },
    { id: 'toDashboard', description: 'Routed to' },
  ];

  /**
   * Takes what the full list is loaded with, its owner and the two dates, so the file covers the
   * same messages without regard to the page.
   */
  protected readonly download = (locationId: LocationId, startDate: Date, endDate: Date): Promise<void> =>
    this.publicReportsService.getSmsChatReport(locationId, startDate, endDate);
  /**
   * The same for the routed list, whose owner also names the dashboard.
   */
  protected readonly downloadRouted = (
    { locationId, dashboardId }: { locationId: LocationId; dashboardId: LocationId },
    startDate: Date,
    endDate: Date,
  ): Promise<void> => this.publicReportsService.getSmsChatReport(locationId, startDate, endDate, dashboardId);

  /**
   * Choosing a dashboard gives `route` a value, which makes `dashboardData` load; the mode then
   * brings that list into view. The whole stat is kept, not just its id.
   */
  protected dashboardClick(stat: SmsChatReportDashboardStat): void {
    this.selectedDashboard.set(stat);
    this.byDashboardMode.set(true);
  }
}
