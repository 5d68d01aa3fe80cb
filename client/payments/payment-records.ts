import type { PaymentStatus } from '../business/payments/payment-status';
import type { PagedData } from '../core/api/api-messages';
import type { ConvenienceFeeBehavior } from './convenience-fee-behavior';

/** How the account takes money. */
export interface PaymentSettings {
  /** Begins with "#"; empty for none. */
  authviaMerchantColor: string;
  convenienceFee: number | null;
  /** Of the amount. */
  convenienceFeePerc: number | null;
  convenienceFeeBehavior: ConvenienceFeeBehavior;
  /** The days that contacts have to pay; null for no end. */
  daysUntilDelinquent: number | null;
  merchantName: string;
}

export interface NewPaymentRequest {
  customerPhone: string;
  amount: number;
  description: string;
  /** The business's own mark for the request. */
  reference: string;
  /** What the contact reads in front of the link. */
  message: string;
  /** None to send at once. */
  scheduleFor?: Date;
}

export type PaymentsRangeMode = 'all' | '7days' | 'monthToDate' | 'yearToDate' | 'custom';

/** Which of the sent requests are wanted. */
export interface PaymentsHistoryFilter {
  rangeMode: PaymentsRangeMode;
  customRangeStart?: Date;
  customRangeEnd?: Date;
  showOnlyPastDueRequests?: boolean;
}

export const isFiltered = ({ rangeMode, showOnlyPastDueRequests }: PaymentsHistoryFilter) =>
  Boolean(showOnlyPastDueRequests) || rangeMode !== 'all';

export interface PaymentRequestItem {
  /** The provider's conversation about the request. */
  authviaConversationId: string;
  requestDate: Date;
  recipient: string;
  contactId: ContactId;
  description: string;
  paymentStatus: PaymentStatus;
  amountRequested: number;
  orderReferenceId: string | null;
  reminderWasSent: boolean;
}

export interface PaymentFigures {
  numRequestsMade: number;
  /** Unknown where the server does not tell it. */
  pastDueRequestsCount: number | undefined;
  /** In percent; none without a request. */
  conversionRate: number | null | undefined;
}

export type PaymentsHistory = PagedData<PaymentRequestItem> & PaymentFigures;

export interface ScheduledPaymentItem {
  id: number;
  creationDateUtc: Date;
  contactId: ContactId;
  contactName: string;
  description: string;
  amountRequested: number;
  scheduledDateUtc: Date;
  referenceNumber: string;
}
