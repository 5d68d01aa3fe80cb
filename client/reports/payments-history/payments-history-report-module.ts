/*
 * Leads the empty child path straight to the payments history page.
 */
import type { Routes } from '@angular/router';
import { PaymentsHistoryReportPage } from './payments-history-report-page';

export const PaymentsHistoryReportModule: Routes = [{ path: '', component: PaymentsHistoryReportPage }];
