import { DestroyRef, Directive, inject, input, output } from '@angular/core';
import type { PaymentDialogOptions } from './payment-requester';
import { PaymentRequester } from './payment-requester';

export interface PaymentDialogState {
  isOpen: boolean;
  /** True once a request was sent. */
  res?: true;
}

/** A click lets the user request a payment, where payments are switched on. */
@Directive({
  selector: '[vlmPaymentDialog]',
  host: { '[class.vlm-payments-disabled]': 'paymentsDisabled()', '(click)': 'requestPayment()' },
})
export class VlmPaymentDialog {
  readonly vlmPaymentDialog = input.required<PaymentDialogOptions>();
  readonly paymentsDisabled = input(false);
  readonly dialogStateChange = output<PaymentDialogState>();

  private readonly paymentRequester = inject(PaymentRequester);
  private readonly destroyRef = inject(DestroyRef);

  protected async requestPayment(): Promise<void> {
    const options = this.vlmPaymentDialog();
    if (this.paymentsDisabled() || !options.isEnabled) return;
    this.dialogStateChange.emit({ isOpen: true });
    let res: true | undefined;
    try {
      res = await this.paymentRequester.requestPayment(options);
    } finally {
      // The user may have gone to another page from the dialog.
      if (!this.destroyRef.destroyed) this.dialogStateChange.emit({ isOpen: false, res });
    }
  }
}
