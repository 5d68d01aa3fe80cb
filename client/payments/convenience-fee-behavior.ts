/** Who bears the fee for a payment. */
export const ConvenienceFeeBehavior = { Merchant: 0, Customer: 1 } as const;
export type ConvenienceFeeBehavior = (typeof ConvenienceFeeBehavior)[keyof typeof ConvenienceFeeBehavior];
