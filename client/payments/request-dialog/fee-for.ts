import { ConvenienceFeeBehavior } from '../convenience-fee-behavior';
import type { PaymentSettings } from '../payment-records';

/** What a contact pays besides the amount. */
export function feeFor(amount: number, settings: PaymentSettings | undefined): number {
  if (settings?.convenienceFeeBehavior !== ConvenienceFeeBehavior.Customer) return 0;
  return (settings.convenienceFee ?? 0) + (amount * (settings.convenienceFeePerc ?? 0)) / 100;
}
