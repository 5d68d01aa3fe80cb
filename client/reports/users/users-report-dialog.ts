/*
 * Lays out one row of the users report as labelled lines: two that name the user or dashboard,
 * then four with its counts. The row comes in through `DialogBase`, and its kind is read from the
 * row itself, so the caller passes no flag.
 */
import { Component } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { VlmReportRecord } from '../frame/vlm-report-record';
import type { UsersReportByDashboardItem, UsersReportByUserItem } from './users-report';

/** One row of the report, on narrow screens. */
@Component({
  selector: 'vlm-users-report-dialog',
  imports: [VlmReportRecord],
  template: `<vlm-report-record [header]="isDashboard ? 'DASHBOARD' : 'USER'" [lines]="lines" />`,
})
export class UsersReportReportDialogComponent extends DialogBase<UsersReportByDashboardItem | UsersReportByUserItem> {
  /**
   * Has to come first, as the two fields below read it while the dialog is being built.
   */
  private readonly row = this.getData();
  protected readonly isDashboard = 'dashboardId' in this.row;
  protected readonly lines = [...this.nameLines(), ...this.countLines()];

  private nameLines(): [string, string][] {
    const { row } = this;
    if ('dashboardId' in row) {
      return [
        ['DASHBOARD', row.dashboardName],
        ['NUMBER', row.phoneNumber],
      ];
    }
    return [
      ['NAME', `${row.firstName} ${row.lastName}`],
      ['EMAIL', row.email],
    ];
  }

  /**
   * The pipe is created by hand because the text is put together in code. The rate is already in
   * per cent, so just the sign is added: 98.7 gives '98.7%'.
   */
  private countLines(): [string, string][] {
    const { sentMsg, sentTexts, deliveryRate, conversationsCount } = this.row;
    const number = new NumberPipe();
    return [
      ['SENT MSGS', number.transform(sentMsg)],
      ['SENT TEXTS', number.transform(sentTexts)],
      ['DELIVERY RATE', `${number.transform(deliveryRate)}%`],
      ['UNIQUE CONVERSATIONS', number.transform(conversationsCount)],
    ];
  }
}
