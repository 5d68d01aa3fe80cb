/*
 * Makes the report's items from the answered payments: dates from UTC text, names for the
 * statuses, and an empty string where there is no reference.
 */
import { inject, Service } from '@angular/core';
import { PaymentStatus } from '../../../business/payments/payment-status';
import type { Answered } from '../../../core/api/answered';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { PaymentsHistoryReport, PaymentsHistoryReportItem } from '../payments-history-report';
import type { PaymentsHistoryReportDto, PaymentsHistoryReportItemDto } from './payments-history-report-dto';

/**
 * Keyed by plain numbers, so that a status without a name can be looked up too: 7 gives "Marked as
 * paid", while 1 finds nothing and shows as an empty string.
 */
const statusNames = new Map<number, string>([
  [PaymentStatus.sent, 'Sent'],
  [PaymentStatus.paid, 'Paid'],
  [PaymentStatus.cancelled, 'Cancelled'],
  [PaymentStatus.failed, 'Failed'],
  [PaymentStatus.pastDue, 'Past Due'],
  [PaymentStatus.markedAsPaid, 'Marked as paid'],
]);

@Service()
export class PaymentsHistoryReportMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapDtoToPaymentsHistoryReport(dto: Answered<PaymentsHistoryReportDto>): PaymentsHistoryReport {
    const { paymentRequests, numRequestsMade } = dto;
    // A missing list counts as empty; the total is passed on as it came.
    return { paymentRequests: (paymentRequests ?? []).map((item) => this.mapItem(item)), numRequestsMade };
  }

  private mapItem(dto: PaymentsHistoryReportItemDto): PaymentsHistoryReportItem {
    // The copy comes first, so that the fields after it replace the raw ones.
    return {
      ...dto,
      orderReferenceId: dto.orderReferenceId ?? '',
      requestDate: this.dateTimeService.convertFromUtcDateTimeDTO(dto.requestDate),
      velmoraPaymentStatus: statusNames.get(dto.velmoraPaymentStatusId) ?? '',
    };
  }
}
