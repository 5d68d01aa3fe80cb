import type { PaymentStatus } from './payment-status';

/** What happened to a payment request, the first thing first. */
export interface PaymentRequestDetailDto {
  records: { timestampUtc: string; description: string }[];
}

/** A payment that a contact was asked for. */
export interface PaymentRequestDto {
  amountRequested: number;
  authviaConversationId: string;
  contactId: ContactId;
  description: string;
  isPastDue: boolean;
  orderReferenceId: string | null;
  recipient: string;
  reminderWasSent: boolean;
  /** UTC. */
  requestDate: string;
  velmoraPaymentStatusId: PaymentStatus;
  totalPaymentRequests: number;
}

/** One page of them, with the figures of all pages, of which not every server tells more than the first. */
export interface PaymentsHistoryDto {
  paymentRequests: PaymentRequestDto[];
  numRequestsMade: number;
  pastDueRequestsCount?: number;
  /** In percent; none without a request. */
  conversionRate?: number | null;
}
