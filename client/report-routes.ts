import type { Routes } from '@angular/router';
import { feature } from './page-routes';

/** The pages of the reports. */
export const reportRoutes: Routes = [
  feature(
    'reports/usage',
    'Usage Report',
    async () => (await import('./reports/usage/usage-report-module')).UsageReportModule,
  ),
  feature(
    'reports/users',
    'Users Report',
    async () => (await import('./reports/users/users-report-module')).UsersReportModule,
  ),
  feature(
    'reports/login-audit',
    'Logins Report',
    async () => (await import('./reports/login-audit/login-report-module')).LoginReportModule,
  ),
  feature(
    'reports/opted-out',
    'Opt-outs Report',
    async () => (await import('./reports/opted-out/opt-out-report-module')).OptOutReportModule,
  ),
  feature(
    'reports/keywords',
    'Keyword Report',
    async () => (await import('./reports/keywords/keywords-report-module')).KeywordsReportModule,
  ),
  feature(
    'reports/tags',
    'Message Tags Report',
    async () => (await import('./reports/tags/message-tags-report-module')).MessageTagsReportModule,
  ),
  feature(
    'reports/payments-history',
    'Payments Report',
    async () => (await import('./reports/payments-history/payments-history-report-module')).PaymentsHistoryReportModule,
  ),
  feature(
    'reports/sms-chat-messages',
    'Website Chat Report',
    async () => (await import('./reports/sms-chat/sms-chat-report-module')).SmsChatReportModule,
  ),
  feature('reports', 'Reports', async () => (await import('./reports/tiles/report-tiles-module')).ReportTilesModule),
];
