/** Where the server writes out reports as files. */
export const reportPaths = {
  keyboardsReportByKeyboard: 'reports/keywords/by-keyword/export',
  keywordsReport: 'reports/keywords/by-dashboard/export',
  loginReport: 'reports/login-audit/export',
  optOutReport: 'reports/opted-out/export',
  paymentsExport: 'authvia/payments/export',
  smsChatReport: 'sms-chat/messages/export',
  taggedMessagesReport: 'reports/tagged-messages/export',
  usageReport: 'reports/usage/export',
  usersReportByDashboard: 'reports/users/by-dashboard/export',
  usersReportByUser: 'reports/users/by-user/export',
} as const;
