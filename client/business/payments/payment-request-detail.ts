/** What happened to a payment request, the first thing first. */
export interface PaymentRequestDetail {
  records: { date: Date; description: string }[];
}
