/*
 * Draws the rows of either list of the users report in one table. The parent hands in the list and
 * the two heads of the naming columns; the count columns are the same for both kinds of row. Each
 * row holds its wide and its narrow cells at once, told apart by class, and a click on a narrow
 * cell opens the dialog with that very row, so no further request is made here.
 */
import { Component, inject, input } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmCollapseToggler } from '../../kit/lists/collapse/vlm-collapse-toggler';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import type { ReportList } from '../frame/report-list';
import type { UsersReportByDashboardItem, UsersReportByUserItem } from './users-report';
import { UsersReportReportDialogComponent } from './users-report-dialog';

/**
 * Told apart at run time by the key `dashboardId`, which user rows must therefore never carry.
 */
type Row = UsersReportByDashboardItem | UsersReportByUserItem;

/** How much each user or dashboard has texted. Narrow screens name them, and a dialog shows the figures. */
@Component({
  selector: 'vlm-users-report-table',
  imports: [NumberPipe, VlmCollapseToggler, VlmListTable],
  template: `
    <table [vlmListTable]="list()">
      <thead class="vlm-wide">
        <tr>
          <th>{{ heads()[0] }}</th>
          <th>{{ heads()[1] }}</th>
          <th class="vlm-figure">SENT MSGS</th>
          <th class="vlm-figure">SENT TEXTS</th>
          <th class="vlm-figure">DELIVERY RATE</th>
          <th class="vlm-figure">UNIQUE<br />CONVERSATIONS</th>
        </tr>
      </thead>
      <tbody>
        @for (row of list().rows(); track $index) {
          @let names = namesOf(row);
          <tr>
            <td class="vlm-narrow users-report__toggler" (click)="openMessageDetails(row)">
              <vlm-collapse-toggler [name]="names[0]" isCollapsed />
            </td>
            <td class="vlm-narrow" (click)="openMessageDetails(row)">
              <button type="button" class="vlm-row-link">{{ names[0] }}</button>
              <br />{{ names[1] }}
            </td>
            <td class="vlm-wide">
              <b>{{ names[0] }}</b>
            </td>
            <td class="vlm-wide">{{ names[1] }}</td>
            <td class="vlm-wide vlm-figure">{{ row.sentMsg | vlmNumber }}</td>
            <td class="vlm-wide vlm-figure">{{ row.sentTexts | vlmNumber }}</td>
            <td class="vlm-wide vlm-figure">{{ row.deliveryRate | vlmNumber }}%</td>
            <td class="vlm-wide vlm-figure">{{ row.conversationsCount | vlmNumber }}</td>
          </tr>
        }
      </tbody>
    </table>
  `,
  styles: `
    .users-report__toggler {
      width: 1px;
    }
  `,
})
export class VlmUsersReportTable {
  /**
   * Asks for just three members of a list, so the lists of both modes fit. The template reads
   * `rows` itself and hands the whole object to the `vlmListTable` directive.
   */
  readonly list = input.required<Pick<ReportList<Row>, 'ask' | 'query' | 'rows'>>();
  /** Of the columns that say whose row it is. */
  readonly heads = input.required<readonly [string, string]>();

  private readonly dialogService = inject(DialogService);

  /**
   * The order has to match `heads`: the first text stands under the first head and also names the
   * row on narrow screens. A dashboard row gives its name and number, as in ['North',
   * '202-555-0142']; a user row gives the full name and the email.
   */
  protected namesOf(row: Row): [string, string] {
    if ('dashboardId' in row) return [row.dashboardName, row.phoneNumber];
    return [`${row.firstName} ${row.lastName}`, row.email];
  }

  /**
   * Bound to the narrow cells, not to the button inside. A click on the button, or Enter while it
   * has the focus, bubbles up to its cell and opens the dialog once; a handler on the button as
   * well would open it twice. `void` marks that nobody waits for the dialog's result.
   */
  protected openMessageDetails(row: Row): void {
    void this.dialogService.ask(UsersReportReportDialogComponent, row);
  }
}
