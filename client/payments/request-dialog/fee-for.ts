import { ConvenienceFeeBehavior } from '../convenience-fee-behavior';
import type { PaymentSettings } from '../payment-records';

/** What a contact pays besides the amount, in whole cents. */
export function feeFor(amount: number, settings: PaymentSettings | undefined): number {
  if (settings?.convenienceFeeBehavior !== ConvenienceFeeBehavior.Customer) return 0;
  const cents = (settings.convenienceFee ?? 0) * 100 + amount * (settings.convenienceFeePerc ?? 0);
  // A half cent counts up, also where it comes out as 0.4999….
  return Math.round(Number(cents.toFixed(6))) / 100;
}
