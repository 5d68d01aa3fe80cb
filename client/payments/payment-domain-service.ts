/*
 * Opens the dialog for requesting a payment if the compose lock allows it, and passes the dialog's
 * answer on to the caller.
 */
import { inject, Service } from '@angular/core';
import { ComposeLock } from '../composer/messages/compose-lock';
import type { PaymentDialogOptions, PaymentRequester } from '../composer/payments/payment-requester';
import { DialogService } from '../kit/dialogs/dialog-service';

/** Lets the user request payments by text. */
@Service()
export class PaymentDomainService implements PaymentRequester {
  private readonly composeLock = inject(ComposeLock);
  private readonly dialogService = inject(DialogService);

  /** True once a request was sent. */
  async requestPayment(recipient: PaymentDialogOptions): Promise<true | undefined> {
    // A closed lock ends the call before the dialog's code is loaded.
    if (!(await this.composeLock.isOpen('Request a Payment'))) return undefined;
    // The import runs only when load is called, which keeps the dialog out of the code loaded up
    // front.
    const load = async () => (await import('./request-dialog/payment-request-dialog')).PaymentRequestDialogComponent;
    return this.dialogService.ask(load, recipient);
  }
}
