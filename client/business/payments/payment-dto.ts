/** What happened to a payment request, the first thing first. */
export interface PaymentRequestDetailDto {
  records: { timestampUtc: string; description: string }[];
}
