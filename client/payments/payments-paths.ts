/** What the payment provider keeps, as the web services pass it on. */
export const paymentsPaths = {
  payments: 'authvia/payments',
  scheduledPayments: 'authvia/scheduled-payments',
  /** The switch of one dashboard. */
  dashboard: 'authvia/settings/dashboard',
  brandColor: 'authvia/settings/brand-color',
  settings: 'authvia/settings',
  /** Where an account opens its merchant account. */
  merchantSetUp: 'authvia/merchant-set-up',
  liveMode: 'authvia/switch-to-live-mode',
  // These follow one request.
  markPaid: 'mark-paid',
  markCancel: 'cancel',
  requestReminder: 'request-reminder',
} as const;
