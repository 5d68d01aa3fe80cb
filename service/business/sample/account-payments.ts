import type { AccountPayments } from '../records.ts';

/** What an account has before it sets up payments. */
export const noPayments: AccountPayments = {
  hasGateway: false,
  isLive: false,
  settings: {
    merchantName: null,
    brandColor: null,
    convenienceFee: null,
    convenienceFeePerc: null,
    convenienceFeeBehavior: 0,
    daysUntilDelinquent: null,
  },
};
