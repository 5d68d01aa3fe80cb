import { inject, Service } from '@angular/core';
import type { PaymentRequestDetail } from '../../business/payments/payment-request-detail';
import { PaymentDetailsApiService } from '../../business/payments/payment-details-api-service';
import type { PaymentsHistoryReportItem } from './payments-history-report';

/** What happened to the payments on show: asked for once each, however often and wherever it is looked at. */
@Service()
export class PaymentDetailsService {
  private readonly api = inject(PaymentDetailsApiService);
  private readonly held = new WeakMap<PaymentsHistoryReportItem, Promise<PaymentRequestDetail>>();

  async get(item: PaymentsHistoryReportItem): Promise<PaymentRequestDetail> {
    const details = this.held.get(item) ?? this.api.getPaymentsHistoryDetail(item.authviaConversationId);
    this.held.set(item, details);
    try {
      return await details;
    } catch (error) {
      // The next one asks again, unless that has happened meanwhile.
      if (this.held.get(item) === details) this.held.delete(item);
      throw error;
    }
  }
}
