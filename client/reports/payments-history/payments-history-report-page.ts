/*
 * Loads a dashboard's payment requests by date range and page, and opens a row's details in place
 * or in a dialog. Unlike a list that follows its dashboard, this one keeps its rows when another
 * is chosen. Each answer therefore carries the dashboard it was loaded for, and the download takes
 * it from there.
 */
import { Component, inject } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { openedRows } from '../frame/opened-rows';
import { reportList } from '../frame/report-list';
import { reportRange } from '../frame/report-range';
import { VlmReportHeader } from '../frame/vlm-report-header';
import { VlmReportList } from '../frame/vlm-report-list';
import { VlmReportRow } from '../frame/vlm-report-row';
import { PublicReportsService } from '../public-reports-service';
import { PaymentsHistoryReportApiService } from './api/payments-history-report-api-service';
import type { PaymentsHistoryReportItem } from './payments-history-report';
import { PaymentsHistoryReportDialog } from './payments-history-report-dialog';
import { VlmPaymentDetails } from './vlm-payment-details';

/** The payments that a dashboard asked its contacts for. */
@Component({
  selector: 'vlm-payments-history-report',
  imports: [LocalDatePipe, NumberPipe, VlmListTable, VlmPaymentDetails, VlmReportHeader, VlmReportList, VlmReportRow],
  templateUrl: './payments-history-report-page.html',
})
export class PaymentsHistoryReportPage {
  private readonly api = inject(PaymentsHistoryReportApiService);
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly publicReportsService = inject(PublicReportsService);

  /**
   * Nothing is restored, and the list below saves nothing, so each visit starts with the default
   * dates.
   */
  protected readonly range = reportRange();
  /**
   * The owner is just true or undefined: going from dashboard 1 to 2 leaves it true and starts no
   * load, while undefined holds loading back until there is a dashboard.
   */
  protected readonly list = reportList({
    range: this.range,
    // The rows stay when the dashboard changes; only the next load is for the new one.
    owner: () => this.permissionsService.currentLocationId !== undefined || undefined,
    load: async (_, start, end, { page, pageSize }) => {
      // Read before the wait, so that the request and the answer name the same dashboard even if
      // another is chosen meanwhile.
      const dashboardId = this.permissionsService.currentLocationId!;
      const report = await this.api.getReport(dashboardId, start, end, page, pageSize);
      return { data: report.paymentRequests, totalCount: report.numRequestsMade, dashboardId };
    },
    start: { pageSize: 100 },
    keepsPage: true,
  });
  /**
   * The callback shows a single item as a dialog, for when a row is not opened in place.
   */
  protected readonly opened = openedRows((item: PaymentsHistoryReportItem) =>
    this.dialogService.ask(PaymentsHistoryReportDialog, { item }),
  );

  /**
   * The first argument is the owner, here merely true, so it cannot say which dashboard is meant.
   */
  protected readonly download = (_: boolean, start: Date, end: Date): Promise<void> => {
    // Needs an answer, so it may be called only once a load has succeeded.
    const { dashboardId } = this.list.answer()!;
    return this.publicReportsService.getPaymentReport(4, start, end, false, undefined, dashboardId, 'desc', 0);
  };
}
