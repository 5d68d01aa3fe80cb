/*
 * Draws the rows of a report list as a table, with headers that name the fields to sort by. The
 * parent owns the list and its loading; the table only reads the rows and passes the list to the
 * `vlmListTable` directive. Rows are tracked by index, since a message has no id, so a new page
 * reuses the row elements of the old one. Opening a row goes through `opened`, which can also show
 * the message in a dialog.
 */
import { booleanAttribute, Component, inject, input } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../kit/lists/vlm-sort-by';
import { openedRows } from '../frame/opened-rows';
import type { ReportList } from '../frame/report-list';
import { VlmReportRow } from '../frame/vlm-report-row';
import { SmsChatMessageReportDialog } from './sms-chat-message-report-dialog';
import type { SmsChatReportItem } from './sms-chat-report';

/** The messages of visitors; where all went to one dashboard, without its name. */
@Component({
  selector: 'vlm-sms-chat-table',
  imports: [LocalDatePipe, TelPipe, VlmListTable, VlmReportRow, VlmSortBy],
  template: `
    <table class="vlm-captioned" [vlmListTable]="list()">
      <thead>
        <tr>
          <td></td>
          <th vlmSortBy="messageTimestamp">DATE</th>
          <th>FROM</th>
          <th>MESSAGE</th>
          <th>PAGE URL</th>
          @if (showsDashboard()) {
            <th vlmSortBy="toDashboard">ROUTED TO</th>
          }
          <th>1ST MSG?</th>
        </tr>
      </thead>
      <tbody>
        @for (message of list().rows(); track $index) {
          <tr [name]="message.fromName" [vlmReportRow]="opened.has(message)" (onToggle)="opened.toggle(message)">
            <td data-caption="DATE">
              <span class="vlm-numbers"
                >{{ message.messageTimestamp | vlmLocalDate: 'MM-dd-yy' }}, <br />{{
                  message.messageTimestamp | vlmLocalDate: 'hh:mm a'
                }}</span
              >
            </td>
            <td data-caption="FROM">
              <span
                >{{ message.fromName }}<br /><span class="vlm-numbers">{{ message.fromPhone | vlmTel }}</span></span
              >
            </td>
            <td data-caption="MESSAGE">
              <span class="report-row__text">{{ message.message }}</span>
            </td>
            <td data-caption="PAGE URL">
              <span class="report-row__text">{{ message.pageUrl }}</span>
            </td>
            @if (showsDashboard()) {
              <td data-caption="ROUTED TO">{{ message.toDashboard }}</td>
            }
            <td data-caption="1ST MSG">{{ message.isFirstMessage ? 'Yes' : 'No' }}</td>
          </tr>
        }
      </tbody>
    </table>
  `,
})
export class VlmSmsChatTable {
  /**
   * Only these three members are required, so the page can pass in either of its lists although
   * their owners differ. The template itself reads `rows`.
   */
  readonly list = input.required<Pick<ReportList<SmsChatReportItem>, 'ask' | 'query' | 'rows'>>();
  /**
   * The bare attribute is enough: `booleanAttribute` turns its empty string into true, while
   * 'false' stays false. Header and cell test the same input, so the columns stay aligned.
   */
  readonly showsDashboard = input(false, { transform: booleanAttribute });

  private readonly dialogService = inject(DialogService);
  /**
   * The message object itself serves both as the mark of an open row and as the dialog's data, so
   * nothing has to be looked up.
   */
  protected readonly opened = openedRows((message: SmsChatReportItem) =>
    this.dialogService.ask(SmsChatMessageReportDialog, { message }),
  );
}
