/*
 * Turns a payment status into a small label: the status picks a text and a tone from one table,
 * and the template hands both to vlm-status.
 */
import { Component, computed, input } from '@angular/core';
import { PaymentStatus } from '../../business/payments/payment-status';
import type { StatusTone } from '../../kit/displays/vlm-status';
import { VlmStatus } from '../../kit/displays/vlm-status';

const { cancelled, failed, markedAsPaid, paid, pastDue, sent } = PaymentStatus;

/**
 * As a Record over PaymentStatus, this stops compiling when a status is added without a look.
 */
const looks: Record<PaymentStatus, [text: string, tone: StatusTone]> = {
  [sent]: ['Sent', 'neutral'],
  [paid]: ['Paid', 'success'],
  [cancelled]: ['Cancelled', 'neutral'],
  [failed]: ['Failed', 'danger'],
  [pastDue]: ['Past Due', 'warning'],
  [markedAsPaid]: ['Marked as paid', 'neutral'],
};

/** How far a payment request has come. */
@Component({
  selector: 'vlm-payment-status-bagde',
  imports: [VlmStatus],
  template: `
    @if (look(); as look) {
      <vlm-status [tone]="look[1]">{{ look[0] }}</vlm-status>
    }
  `,
})
export class VlmPaymentStatusBadge {
  readonly status = input<PaymentStatus>();
  protected readonly look = computed(() => {
    const status = this.status();
    return status && looks[status];
  });
}
