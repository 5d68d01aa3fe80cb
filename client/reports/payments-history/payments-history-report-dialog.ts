/*
 * Shows one payment as a list of captioned lines with its details below. The item comes from the
 * data the dialog was opened with, and the details component loads the rest by itself.
 */
import { Component } from '@angular/core';
import { format } from 'date-fns';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { VlmReportRecord } from '../frame/vlm-report-record';
import type { PaymentsHistoryReportItem } from './payments-history-report';
import { VlmPaymentDetails } from './vlm-payment-details';

/** One payment of the report, on narrow screens. */
@Component({
  selector: 'vlm-payments-history-report-dialog',
  imports: [VlmPaymentDetails, VlmReportRecord],
  template: `
    <vlm-report-record header="Payments" [lines]="lines">
      <vlm-payment-details [item]="item" />
    </vlm-report-record>
  `,
  styles: `
    vlm-payment-details {
      display: block;
      margin-top: var(--space-3);
      padding-top: var(--space-4);
      border-top: 1px solid var(--line);
    }
  `,
})
export class PaymentsHistoryReportDialog extends DialogBase<{ item: PaymentsHistoryReportItem }> {
  /**
   * Must come before the lines, which read it while the object is being built.
   */
  protected readonly item = this.getData().item;
  /**
   * Worked out once, as the item does not change while the dialog is open. The pipe is called by
   * hand here: 1234.5 becomes 1,234.50.
   */
  protected readonly lines = [
    ['DATE', format(this.item.requestDate, 'MM-dd-yy, hh:mm a')],
    ['CONTACT', this.item.recipient],
    ['DESCRIPTION', this.item.description],
    ['AMOUNT', new NumberPipe().transform(this.item.amountRequested, '1.2-2')],
    ['STATUS', this.item.velmoraPaymentStatus],
  ] as const;
}
