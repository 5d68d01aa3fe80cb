/*
 * Ties a date range, a paged list and a download together. The header changes the range; the list
 * watches it and the current dashboard, loads a page through the API service and gives its rows to
 * the table. The range starts from the user's saved state, and the list hands the state back for
 * saving. The list component calls the download with the dashboard and dates.
 */
import { Component, inject } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { UserService } from '../../session/preferences/user-service';
import { reportList } from '../frame/report-list';
import { reportRange } from '../frame/report-range';
import { VlmReportHeader } from '../frame/vlm-report-header';
import { VlmReportList } from '../frame/vlm-report-list';
import { PublicReportsService } from '../public-reports-service';
import { OptOutApiService } from './api/opt-out-api-service';

/** Who no longer wants the current dashboard's texts. */
@Component({
  selector: 'vlm-opt-out-report',
  imports: [LocalDatePipe, TelPipe, VlmListTable, VlmReportHeader, VlmReportList],
  template: `
    <vlm-report-header report="opt-out-report" [(range)]="range" />
    <vlm-report-list class="vlm-page" name="Opt-Out Report" word="entries" [list]="list" [download]="download">
      <table class="vlm-captioned" [vlmListTable]="list">
        <thead>
          <tr>
            <th>PHONE NUMBER</th>
            <th>NAME</th>
            <th>DATE OPTED OUT</th>
          </tr>
        </thead>
        <tbody>
          @for (contact of list.rows(); track $index) {
            <tr>
              <td class="vlm-numbers" data-caption="PHONE #">{{ contact.phoneNumber | vlmTel }}</td>
              <td data-caption="NAME">{{ contact.friendlyName }}</td>
              <td data-caption="DATE">{{ contact.optedOutDate | vlmLocalDate: 'MM/dd/yy' }}</td>
            </tr>
          }
        </tbody>
      </table>
    </vlm-report-list>
  `,
})
export class OptOutReportPage {
  private readonly api = inject(OptOutApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly publicReportsService = inject(PublicReportsService);
  private readonly userService = inject(UserService);

  /**
   * Has to stand before the list, whose initializer reads it at once. With nothing saved it covers
   * the last 30 days.
   */
  protected readonly range = reportRange(() => this.userService.getOptOutReportState());
  protected readonly list = reportList({
    range: this.range,
    // As a function it is read afresh, so the list notices another dashboard: it drops the rows
    // and starts at page 0. Undefined means that nothing is loaded.
    owner: () => this.permissionsService.currentLocationId,
    load: async (locationId, start, end, { page, pageSize }) => {
      const { items, totalCount } = await this.api.getReport(locationId, start, end, page, pageSize);
      return { data: items, totalCount };
    },
    start: { pageSize: 100 },
    keepsPage: true,
    // Runs for what came on show, not for a load that failed or was overtaken.
    save: (state) => this.userService.setOptOutReportState(state),
  });

  /**
   * An arrow function, because it is passed on as an input and would lose its "this" as a plain
   * method.
   */
  protected readonly download = (locationId: LocationId, start: Date, end: Date): Promise<void> =>
    this.publicReportsService.getOptOutReport(locationId, start, end);
}
