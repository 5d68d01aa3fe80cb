/*
 * Fetches the events of one payment conversation and hands them on in the order received, with
 * each UTC text turned into a Date by the shared time service, so that callers need not know the
 * wire format.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import { DateTimeService } from '../../core/time/date-time-service';
import type { PaymentRequestDetailDto } from './payment-dto';
import type { PaymentRequestDetail } from './payment-request-detail';

/** Reads what became of payment requests. */
@Service()
export class PaymentDetailsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly dateTimeService = inject(DateTimeService);

  async getPaymentsHistoryDetail(authviaConversationId: string): Promise<PaymentRequestDetail> {
    const { records } = await this.authApiService.get<PaymentRequestDetailDto>([
      'authvia/conversations',
      authviaConversationId,
      'events',
    ]);
    // An answer without records, or with null for them, becomes an empty list, so callers can loop
    // over it without a check.
    return {
      records: (records ?? []).map(({ timestampUtc, description }) => ({
        date: this.dateTimeService.convertFromUtcDateTimeDTO(timestampUtc),
        description,
      })),
    };
  }
}
