/*
 * The shapes in which payment settings and requests travel to and from the web services, on the
 * far side of PaymentsMapService.
 */
import type { ConvenienceFeeBehavior } from '../convenience-fee-behavior';

export interface PaymentSettingsDto {
  /** With or without the "#" in front. */
  brandColor: string | null;
  /**
   * A null here stays null in the client's settings, whereas brandColor and merchantName become
   * empty strings.
   */
  convenienceFee: number | null;
  convenienceFeePerc: number | null;
  convenienceFeeBehavior: ConvenienceFeeBehavior;
  daysUntilDelinquent: number | null;
  merchantName: string | null;
}

export interface NewPaymentRequestDto {
  customerPhone: string;
  dashboardId: LocationId;
  amount: number;
  description: string;
  referenceNumber: string;
  message: string;
  /** Null to send at once. */
  scheduleFor: string | null;
}

export interface ScheduledPaymentDto {
  id: number;
  /**
   * Text in UTC, like scheduledDateUtc; mapScheduledPayments converts both under their old names.
   */
  creationDateUtc: string;
  contactId: ContactId;
  contactName: string;
  description: string;
  amountRequested: number;
  scheduledDateUtc: string;
  referenceNumber: string;
}

export interface ScheduledPaymentsDto {
  scheduledPayments: ScheduledPaymentDto[];
  totalCount: number;
}
