/*
 * Shows either a table of the location's keywords or the series of one of them. Two report lists
 * share one range, and the mode gives an owner to at most one of them, so that the other has
 * nothing to load. The mode and the keyword are restored together with the range of the last
 * visit, and saved together with it when a list calls its save. The series also waits for the
 * location's keywords, because a restored id counts only if it is among them.
 */
import { Component, computed, inject, linkedSignal, resource, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { IdNameRecord } from '../../core/id-name-record';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmDropdownCombobox } from '../../kit/inputs/dropdowns/vlm-dropdown-combobox';
import { VlmLate } from '../../kit/late/vlm-late';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmNoItems } from '../../kit/lists/vlm-no-items';
import { VlmItemApply } from '../../kit/popups/vlm-item-apply';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { VlmItemsSlot2 } from '../../kit/popups/vlm-items-slot2';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { ReportState } from '../../session/preferences/user-service';
import { UserService } from '../../session/preferences/user-service';
import { reportList } from '../frame/report-list';
import { reportRange } from '../frame/report-range';
import type { ReportFigure } from '../frame/vlm-report-figures';
import { VlmReportFigures } from '../frame/vlm-report-figures';
import { VlmReportHeader } from '../frame/vlm-report-header';
import { VlmReportList } from '../frame/vlm-report-list';
import { VlmReportTabs } from '../frame/vlm-report-tabs';
import { PublicReportsService } from '../public-reports-service';
import { KeywordsReportApiService } from './api/keywords-report-api-service';
import type { KeywordsReportData } from './keywords-report';
import { VlmKeywordSeries } from './vlm-keyword-series';

/** Those who opted in again did so without a keyword of the dashboard. */
const optinKeyword: IdNameRecord = { id: 0, name: 'optin' };

/** How contacts use the current dashboard's keywords: all of them in a table, or one in a chart. */
@Component({
  selector: 'vlm-keywords-report',
  imports: [
    FormsModule,
    LocalDatePipe,
    NumberPipe,
    VlmDropdownCombobox,
    VlmItemApply,
    VlmItemsSlot,
    VlmItemsSlot2,
    VlmKeywordSeries,
    VlmLate,
    VlmListTable,
    VlmLoadFailed,
    VlmNoItems,
    VlmReportFigures,
    VlmReportHeader,
    VlmReportList,
    VlmReportTabs,
  ],
  templateUrl: './keywords-report-page.html',
  styles: `
    vlm-dropdown-combobox {
      max-width: 320px;
      margin-bottom: var(--space-4);
    }
  `,
})
export class KeywordsReportPage {
  private readonly api = inject(KeywordsReportApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly publicReportsService = inject(PublicReportsService);
  private readonly userService = inject(UserService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected readonly loadChart = () => import('./vlm-keyword-series');
  protected readonly byKeywordsMode = signal(false);
  private readonly locationId = computed(() => this.permissionsService.currentLocationId);
  /** Belongs to its dashboard; the one of the last visit may be known before the first dashboard is. */
  private readonly selectedKeywordId = linkedSignal<LocationId | undefined, number | undefined>({
    source: this.locationId,
    // Runs again when the location changes. From undefined to 1 a restored keyword 7 stays; from 1
    // to 2 it is dropped. On the first run there is nothing before, so nothing is selected.
    computation: (_, before) => (before && before.source === undefined ? before.value : undefined),
  });

  protected readonly range = reportRange(
    () => this.userService.getKeywordsReportState(),
    ({ byKeywordsMode, keywordId }) => {
      // The saved state holds more than the range, so the mode and the keyword are put into their
      // signals here. The keyword may arrive before the location, which the linked signal allows
      // for.
      this.byKeywordsMode.set(byKeywordsMode);
      this.selectedKeywordId.set(keywordId);
    },
  );
  /**
   * Stays idle while the location is undefined, and loads anew for each other one.
   */
  protected readonly keywords = resource({
    params: this.locationId,
    loader: async ({ params, abortSignal }) => {
      try {
        // The entry for opting in stands first, also where a location has no keywords.
        return [optinKeyword, ...(await this.api.getKeywords(params))];
      } catch (error) {
        // A change of location aborts the running load, and a failure for a dashboard that was
        // left concerns nobody.
        if (!abortSignal.aborted) this.vlmNotificationService.showFailure('There was error loading keywords.', error);
        // Thrown on so that the resource ends in its error state; otherwise it would count as
        // loaded, without a value.
        throw error;
      }
    },
  });
  /** None for an id that the dashboard lacks. */
  protected readonly selectedKeyword = computed(() => {
    // Reading value() after a failed load throws, hence the question before it.
    const keywords = this.keywords.hasValue() ? this.keywords.value() : [];
    return keywords.find(({ id }) => id === this.selectedKeywordId());
  });

  protected readonly reportByDashboard = reportList({
    range: this.range,
    // Undefined in the other mode, so that only the list on show asks the server.
    owner: () => (this.byKeywordsMode() ? undefined : this.locationId()),
    load: async (locationId, start, end, { page, pageSize }) => {
      const report = await this.api.getReportByDashboard(locationId, start, end, page, pageSize, true);
      return { ...report, data: report.items };
    },
    start: { pageSize: 10 },
    save: (state) => this.saveState(state),
  });
  protected readonly reportByKeyword = reportList({
    range: this.range,
    // Goes through the keyword found and not the stored id, so nothing is asked before the
    // keywords are there. The id 0 is a full owner; only undefined means none.
    owner: () => (this.byKeywordsMode() ? this.selectedKeyword()?.id : undefined),
    load: async (keywordId, start, end) => {
      // Defined here, because an owner exists only once the keywords of a location were loaded.
      const locationId = this.locationId() as LocationId;
      const report = await this.api.getReportByKeyword(locationId, keywordId, start, end);
      // The rows are the points of the series, so their number replaces the total that the spread
      // brings along: 24 hours make 24 rows.
      return { ...report, data: report.items, totalCount: report.items.length };
    },
    // A series comes whole.
    start: { pageSize: Infinity },
    save: (state) => this.saveState(state),
  });

  /**
   * The owner is that of the list on show: the keyword's id in one mode, the location's in the
   * other. It has to be an arrow function, because the list calls it detached from this page.
   */
  protected readonly download = (owner: number, start: Date, end: Date): Promise<void> =>
    this.byKeywordsMode()
      ? this.publicReportsService.getKeywordsByKeywordReport(this.locationId() as LocationId, owner, start, end)
      : this.publicReportsService.getKeywordsReport(owner, start, end);

  protected selectKeyword(keyword: IdNameRecord): void {
    // The new id becomes the owner of the series, which makes it load.
    this.selectedKeywordId.set(keyword.id);
  }

  protected figuresOf({ inboundMsgCount, contactsCount }: KeywordsReportData): ReportFigure[] {
    const help = 'Contacts who texted several times or several keywords count once.';
    return [
      { name: 'Inbound Messages', value: inboundMsgCount },
      { name: 'Unique Contacts', value: contactsCount, help },
    ];
  }

  /**
   * Saves the stored id in either mode, so the choice also outlasts a visit that ends on the
   * table.
   */
  private saveState(state: ReportState): Promise<void> {
    return this.userService.setKeywordsReportState({
      ...state,
      byKeywordsMode: this.byKeywordsMode(),
      keywordId: this.selectedKeywordId(),
    });
  }
}
