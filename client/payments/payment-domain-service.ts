import { inject, Service } from '@angular/core';
import { VlmNotificationService } from '../kit/dialogs/toasts/vlm-notification-service';
import type { PaymentRecipient, PaymentRequester } from '../composer/payments/payment-requester';

/** Lets the user request payments by text. */
@Service()
export class PaymentDomainService implements PaymentRequester {
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /** True once a request was sent. */
  async requestPayment(_recipient: PaymentRecipient): Promise<true | undefined> {
    this.vlmNotificationService.showInfo('Payments cannot be requested from Velmora yet.');
    return undefined;
  }
}
