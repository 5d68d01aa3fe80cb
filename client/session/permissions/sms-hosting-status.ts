/** How far a dashboard's own number has come on its way to being hosted for texting. */
export const SmsHostingStatus = {
  HostingNotStarted: 0,
  TwilioProcessing: 1,
  Received: 2,
  PendingVerification: 3,
  Verified: 4,
  /** Waits for the signed letter of authorisation. */
  PendingLoa: 5,
  CarrierProcessing: 6,
  Testing: 7,
  Completed: 8,
  /** Waits for the customer. */
  ActionRequired: 9,
  Failed: 10,
  VoipCheck: 11,
  /** The customer has named a number to be told on. */
  NotificationMethodSet: 12,
} as const;
export type SmsHostingStatus = (typeof SmsHostingStatus)[keyof typeof SmsHostingStatus];
