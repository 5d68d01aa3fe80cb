/** How far a payment that a contact was asked for has come. */
export const PaymentStatus = {
  sent: 2,
  paid: 3,
  cancelled: 4,
  failed: 5,
  pastDue: 6,
  markedAsPaid: 7,
} as const;

export type PaymentStatus = (typeof PaymentStatus)[keyof typeof PaymentStatus];
