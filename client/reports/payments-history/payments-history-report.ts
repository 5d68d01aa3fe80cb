/** A payment that the dashboard asked a contact for. */
export interface PaymentsHistoryReportItem {
  amountRequested: number;
  /** The payment provider's conversation about it. */
  authviaConversationId: string;
  contactId: ContactId;
  description: string;
  isPastDue: boolean;
  orderReferenceId: string;
  recipient: string;
  reminderWasSent: boolean;
  requestDate: Date;
  velmoraPaymentStatusId: number;
  totalPaymentRequests: number;
  velmoraPaymentStatus: string;
}

export interface PaymentsHistoryReport {
  paymentRequests: PaymentsHistoryReportItem[];
  /** On all pages. */
  numRequestsMade: number;
}
