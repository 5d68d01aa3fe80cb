/*
 * Shows payment requests that were sent and lets the user act on them. The parent owns the paged
 * list; this component reads it and changes single rows through it. Each action waits for
 * PaymentsService to answer whether it was carried out, and then changes the row in place and
 * reloads its opened details.
 */
import { Component, computed, inject, input } from '@angular/core';
import { PaymentDetailsApiService } from '../../business/payments/payment-details-api-service';
import { PaymentStatus } from '../../business/payments/payment-status';
import { VlmContactEditDialog } from '../../contacts';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmSlideButton } from '../../kit/dialogs/buttons/vlm-slide-button';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmCollapseToggler } from '../../kit/lists/collapse/vlm-collapse-toggler';
import type { PagedList } from '../../kit/lists/paged-list';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../kit/lists/vlm-sort-by';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { dollars } from '../dollars';
import type { PaymentRequestItem } from '../payment-records';
import { PaymentsService } from '../payments-service';
import { openedRequests } from './opened-requests';
import { VlmPaymentStatusBadge } from './payment-status-badge';

/** A page of payment requests that went out, with what can be done about them. */
@Component({
  selector: 'vlm-payments-history-list',
  imports: [
    LocalDatePipe,
    VlmCollapseToggler,
    VlmContactEditDialog,
    VlmContentSpinner,
    VlmListTable,
    VlmLoadFailed,
    VlmPaymentStatusBadge,
    VlmSlideButton,
    VlmSortBy,
  ],
  templateUrl: './payments-history-list.html',
  styleUrl: './payments-list.scss',
  host: { '[class.payment--narrow]': 'isContactDetailMode()' },
})
export class VlmPaymentsHistoryList {
  readonly list = input.required<PagedList<PaymentRequestItem>>();
  /** The list is that of one contact. */
  readonly isContactDetailMode = input(false);

  private readonly api = inject(PaymentDetailsApiService);
  protected readonly paymentsService = inject(PaymentsService);
  protected readonly permissionsService = inject(PermissionsService);
  protected readonly dollars = dollars;
  protected readonly columns = computed(() => (this.isContactDetailMode() ? 4 : 6));
  /**
   * Details are kept by conversation id, the same id that change() passes to reload.
   */
  protected readonly opened = openedRequests((id) => this.api.getPaymentsHistoryDetail(id));

  /**
   * Paid, failed, cancelled and marked as paid are not open, so a row stops being open as soon as
   * markAsPaid or cancelRequest has changed it.
   */
  protected isOpen({ paymentStatus }: PaymentRequestItem): boolean {
    return paymentStatus === PaymentStatus.sent || paymentStatus === PaymentStatus.pastDue;
  }

  protected async markAsPaid(item: PaymentRequestItem): Promise<void> {
    // A declined question or a failed request answers false, and the row stays as it was.
    if (await this.paymentsService.markAsPaid(item)) {
      this.change(item, { paymentStatus: PaymentStatus.markedAsPaid });
    }
  }

  protected async sendReminder(item: PaymentRequestItem): Promise<void> {
    // Only the flag changes here; the status stays, so the request remains open.
    if (await this.paymentsService.sendReminder(item)) this.change(item, { reminderWasSent: true });
  }

  protected async cancelRequest(item: PaymentRequestItem): Promise<void> {
    if (await this.paymentsService.cancelPayment(item)) this.change(item, { paymentStatus: PaymentStatus.cancelled });
  }

  /**
   * Puts a merged copy in place of the row with this id and keeps the other row objects. If the
   * row has left the page while the server was answering, no id matches and the rows stay the
   * same.
   */
  private change({ authviaConversationId: id }: PaymentRequestItem, changed: Partial<PaymentRequestItem>): void {
    this.list().change((rows) => rows.map((row) => (row.authviaConversationId === id ? { ...row, ...changed } : row)));
    // Not awaited, since the row itself already shows the outcome.
    void this.opened.reload(id);
  }
}
