import { inject, Service } from '@angular/core';
import type { PaymentDialogOptions, PaymentRequester } from '../composer/payments/payment-requester';
import { DialogService } from '../kit/dialogs/dialog-service';

/** Lets the user request payments by text. */
@Service()
export class PaymentDomainService implements PaymentRequester {
  private readonly dialogService = inject(DialogService);

  /** True once a request was sent. */
  requestPayment(recipient: PaymentDialogOptions): Promise<true | undefined> {
    const load = async () => (await import('./request-dialog/payment-request-dialog')).PaymentRequestDialogComponent;
    // A stray click must not lose what was typed.
    return this.dialogService.ask(load, recipient, { dismissable: false });
  }
}
