/*
 * Shows one page of dashboards with the totals of the whole report, and offers a download for the
 * same kind of date range. The range starts from the state saved for the user, the list loads
 * through the API service with that range, and the list's state goes back to the user service. One
 * answer feeds both the rows and the figures, so the two cannot come from different requests.
 */
import { Component, inject } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { UserService } from '../../session/preferences/user-service';
import { reportList } from '../frame/report-list';
import { reportRange } from '../frame/report-range';
import type { ReportFigure } from '../frame/vlm-report-figures';
import { VlmReportFigures } from '../frame/vlm-report-figures';
import { VlmReportHeader } from '../frame/vlm-report-header';
import { VlmReportList } from '../frame/vlm-report-list';
import { PublicReportsService } from '../public-reports-service';
import { UsageReportApiService } from './api/usage-report-api-service';
import type { UsageReport } from './usage-report';

/** How much each dashboard of the account has received and sent. */
@Component({
  selector: 'vlm-usage-report',
  imports: [NumberPipe, TelPipe, VlmListTable, VlmReportFigures, VlmReportHeader, VlmReportList],
  templateUrl: './usage-report-page.html',
})
export class UsageReportPage {
  private readonly api = inject(UsageReportApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly publicReportsService = inject(PublicReportsService);
  private readonly userService = inject(UserService);

  /**
   * Has to stand before `list`, which reads `this.range` while the fields are being set up in
   * order.
   */
  protected readonly range = reportRange(() => this.userService.getUsageReportState());
  protected readonly list = reportList({
    range: this.range,
    // The rows are the account's, and come anew with another dashboard.
    owner: () => this.permissionsService.currentLocationId,
    // The first argument is the dashboard id from `owner`. It goes unused, as the request names no
    // dashboard.
    load: async (_, start, end, { page, pageSize }) => {
      const report = await this.api.getReport(start, end, page, pageSize);
      // The list wants its rows as `data`; the spread keeps the totals beside them for
      // `figuresOf`.
      return { ...report, data: report.items };
    },
    start: { pageSize: 50 },
    keepsPage: true,
    save: (state) => this.userService.setUsageReportState(state),
  });

  /**
   * An arrow function, so `this` holds when it is handed on as a value. The ignored number is the
   * owner's id.
   */
  protected readonly download = (_: number, start: Date, end: Date): Promise<void> =>
    this.publicReportsService.getUsageReport(start, end);

  /**
   * Reads the server's totals instead of adding up the rows, which are just one page.
   */
  protected figuresOf(report: UsageReport): ReportFigure[] {
    return [
      { name: 'Messages received', value: report.totalInboundMessagesCount },
      { name: 'Messages sent', value: report.totalOutboundMessagesCount },
      { name: 'Opt-outs', value: report.totalOptOutsCount },
      { name: 'Total usage', value: report.totalUsageCount },
    ];
  }
}
