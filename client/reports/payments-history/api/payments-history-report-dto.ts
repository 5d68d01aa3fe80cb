/** A payment that a contact was asked for. */
export interface PaymentsHistoryReportItemDto {
  amountRequested: number;
  authviaConversationId: string;
  contactId: ContactId;
  description: string;
  isPastDue: boolean;
  /**
   * The map service turns null into an empty string.
   */
  orderReferenceId: string | null;
  recipient: string;
  reminderWasSent: boolean;
  /**
   * UTC as text, until the map service makes a date of it.
   */
  requestDate: string;
  /**
   * Looked up among the status names.
   */
  velmoraPaymentStatusId: number;
  totalPaymentRequests: number;
}

export interface PaymentsHistoryReportDto {
  paymentRequests: PaymentsHistoryReportItemDto[];
  numRequestsMade: number;
}
