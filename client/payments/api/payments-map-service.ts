/*
 * Translates between the records of the web services and those the client works with. On the way
 * out, names of ranges and columns become numbers and a chosen last day becomes an instant; on the
 * way in, UTC texts are converted, and missing lists, names and colors become empty ones. Apart
 * from the date conversions, which go through DateTimeService, the methods depend on their
 * arguments and the two ordered lists alone.
 */
import { inject, Service } from '@angular/core';
import { endOfDay } from 'date-fns';
import type { PaymentRequestDto, PaymentsHistoryDto } from '../../business/payments/payment-dto';
import type { Answered } from '../../core/api/answered';
import type { PagedData } from '../../core/api/api-messages';
import { DateTimeService } from '../../core/time/date-time-service';
import type {
  NewPaymentRequest,
  PaymentRequestItem,
  PaymentSettings,
  PaymentsHistory,
  PaymentsHistoryFilter,
  PaymentsRangeMode,
  ScheduledPaymentItem,
} from '../payment-records';
import type { NewPaymentRequestDto, PaymentSettingsDto, ScheduledPaymentsDto } from './payments-dto';

/**
 * The position is the number sent, from 0 for 'all' to 4 for 'custom', so reordering or inserting
 * a name changes what the server is asked for.
 */
const rangeModes: readonly PaymentsRangeMode[] = ['all', '7days', 'monthToDate', 'yearToDate', 'custom'];
/**
 * Order matters here as well, and the first name is also what an unknown column falls back to.
 */
const sortFields: readonly string[] = ['requestDate', 'recipient', 'description', 'amountRequested', 'paymentStatus'];

/** Turns the server's records of payments into the client's and back. */
@Service()
export class PaymentsMapService {
  private readonly dateTimeService = inject(DateTimeService);

  /** The number by which the server knows a range. */
  mapFilterId(rangeMode: PaymentsRangeMode): number {
    return rangeModes.indexOf(rangeMode);
  }

  /** The number by which the server knows a column. */
  mapSortField(sortField: string): number {
    // An unknown name gives -1, which is raised to 0 and so sorts by requestDate;
    // 'amountRequested' gives 3.
    return Math.max(sortFields.indexOf(sortField), 0);
  }

  /** The instant up to which a chosen range goes: its last day counts whole. */
  mapRangeEnd({ customRangeEnd }: PaymentsHistoryFilter): Date | undefined {
    // The day ends at 23:59:59.999 in the browser's time zone. The filter's own date is left
    // untouched, and a missing one stays undefined.
    return customRangeEnd && endOfDay(customRangeEnd);
  }

  mapPaymentReq(dashboardId: LocationId, r: NewPaymentRequest): NewPaymentRequestDto {
    return {
      customerPhone: r.customerPhone,
      dashboardId,
      amount: r.amount,
      description: r.description,
      referenceNumber: r.reference,
      message: r.message,
      scheduleFor: this.dateTimeService.convertToDtoDateTimeString(r.scheduleFor),
    };
  }

  mapPaymentSettings({ brandColor, merchantName, ...settings }: PaymentSettingsDto): PaymentSettings {
    // Null and an empty text both end as an empty text, so that no lone "#" arises. "1a2b3c"
    // becomes "#1a2b3c", and a color that has the sign already is kept.
    const color = brandColor ?? '';
    return {
      ...settings,
      authviaMerchantColor: color && !color.startsWith('#') ? `#${color}` : color,
      merchantName: merchantName ?? '',
    };
  }

  mapPaymentsHistory(r: Answered<PaymentsHistoryDto>): PaymentsHistory {
    // The number of requests made doubles as the total for paging, so the list and the figure
    // above it agree.
    const { numRequestsMade, pastDueRequestsCount, conversionRate } = r;
    const data = (r.paymentRequests ?? []).map((item) => this.mapPaymentRequestItem(item));
    return { data, totalCount: numRequestsMade, numRequestsMade, pastDueRequestsCount, conversionRate };
  }

  mapPaymentRequestItem(r: PaymentRequestDto): PaymentRequestItem {
    return {
      authviaConversationId: r.authviaConversationId,
      requestDate: this.dateTimeService.convertFromUtcDateTimeDTO(r.requestDate),
      recipient: r.recipient,
      contactId: r.contactId,
      description: r.description,
      paymentStatus: r.velmoraPaymentStatusId,
      amountRequested: r.amountRequested,
      orderReferenceId: r.orderReferenceId,
      reminderWasSent: r.reminderWasSent,
    };
  }

  mapScheduledPayments(r: Answered<ScheduledPaymentsDto>): PagedData<ScheduledPaymentItem> {
    const utc = (text: string) => this.dateTimeService.convertFromUtcDateTimeDTO(text);
    // The converted dates have to follow the spread, or the server's texts would overwrite them.
    const data = (r.scheduledPayments ?? []).map((item) => ({
      ...item,
      creationDateUtc: utc(item.creationDateUtc),
      scheduledDateUtc: utc(item.scheduledDateUtc),
    }));
    return { data, totalCount: r.totalCount };
  }
}
