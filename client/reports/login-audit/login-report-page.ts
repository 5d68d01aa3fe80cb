/*
 * Lists the attempts to sign in within a range of dates, page by page, and offers them as a file.
 * The header writes the chosen range, the list loads for it through the API service, and the
 * template draws the rows that the list holds. The download gets its dates from the list's answer
 * and so covers what the rows show. An attempt carries no id, so the table tracks its rows by
 * their index.
 */
import { Component, inject } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { reportList } from '../frame/report-list';
import { reportRange } from '../frame/report-range';
import { VlmReportHeader } from '../frame/vlm-report-header';
import { VlmReportList } from '../frame/vlm-report-list';
import { PublicReportsService } from '../public-reports-service';
import { LoginApiService } from './api/login-api-service';

/** Who tried to sign in to the account, and whether they got in. */
@Component({
  selector: 'vlm-login-report',
  imports: [LocalDatePipe, VlmListTable, VlmReportHeader, VlmReportList],
  template: `
    <vlm-report-header report="login-report" [(range)]="range" />
    <vlm-report-list class="vlm-page" name="Login Report" [list]="list" [download]="download">
      <table class="vlm-captioned" [vlmListTable]="list">
        <thead>
          <tr>
            <th>USER NAME</th>
            <th>TIME STAMP</th>
            <th>IP ADDRESS</th>
            <th>DEVICE TYPE</th>
            <th>RESULT</th>
          </tr>
        </thead>
        <tbody>
          @for (login of list.rows(); track $index) {
            <tr>
              <td data-caption="USER NAME">{{ login.userName }}</td>
              <td data-caption="TIME STAMP">{{ login.timeStamp | vlmLocalDate: 'MM-dd-yy - hh:mm a' }}</td>
              <td data-caption="IP ADDRESS">{{ login.ipAddress }}</td>
              <td data-caption="DEVICE TYPE">{{ login.deviceType }}</td>
              <td data-caption="RESULT">
                @if (login.result) {
                  Successful
                } @else {
                  <span class="status__login-failed"
                    >Failed <i class="fas fa-triangle-exclamation" aria-hidden="true"></i
                  ></span>
                }
              </td>
            </tr>
          }
        </tbody>
      </table>
    </vlm-report-list>
  `,
  styles: `
    .status__login-failed {
      color: var(--danger);
      font-weight: 700;
    }
  `,
})
export class LoginReportPage {
  private readonly api = inject(LoginApiService);
  private readonly publicReportsService = inject(PublicReportsService);

  /**
   * Takes no source of a saved state, unlike the range of the keywords report.
   */
  protected readonly range = reportRange();
  protected readonly list = reportList({
    range: this.range,
    // The same for every dashboard.
    owner: () => 'account',
    // The list's page goes to the API as it is, which counts from 0: with 100 rows a page, page 1
    // holds rows 101 to 200. The owner is ignored, as it never varies.
    load: async (_, start, end, { page, pageSize }) => {
      const { items, totalCount } = await this.api.getReport(start, end, page, pageSize);
      return { data: items, totalCount };
    },
    start: { pageSize: 100 },
  });

  /**
   * The list hands over its owner first, which the file has no use for. An arrow function keeps
   * this page as its "this" when the list calls it from an input.
   */
  protected readonly download = (_: string, start: Date, end: Date): Promise<void> =>
    this.publicReportsService.getLoginReport(start, end);
}
