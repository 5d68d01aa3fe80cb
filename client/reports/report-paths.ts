/** Where the server writes out reports as files. */
export const reportPaths = {
  contactsExport: 'contacts/search-export',
  invoice: 'invoices',
  invoiceRefund: 'invoices/refunds',
  keyboardsReportByKeyboard: 'reports/keywords/by-keyword/export',
  keywordsReport: 'reports/keywords/by-dashboard/export',
  loginReport: 'reports/login-audit/export',
  optOutReport: 'reports/opted-out/export',
  p2pCampaignAnalytic: 'p2p-campaigns/analytics',
  p2pCampaignRecipients: 'p2p-campaigns/recipients',
  paymentsExport: 'authvia/payments/export',
  smsChatReport: 'sms-chat/messages/export',
  taggedMessagesReport: 'reports/tagged-messages/export',
  users: 'users/dashboard-export',
  usageReport: 'reports/usage/export',
  usersReportByDashboard: 'reports/users/by-dashboard/export',
  usersReportByUser: 'reports/users/by-user/export',
} as const;
