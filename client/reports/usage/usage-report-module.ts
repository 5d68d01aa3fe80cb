/*
 * Opens the usage report at the bare path of its parent route.
 */
import type { Routes } from '@angular/router';
import { UsageReportPage } from './usage-report-page';

export const UsageReportModule: Routes = [{ path: '', component: UsageReportPage }];
