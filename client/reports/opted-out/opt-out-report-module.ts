/*
 * Leads the empty child path straight to the opt-out report page.
 */
import type { Routes } from '@angular/router';
import { OptOutReportPage } from './opt-out-report-page';

export const OptOutReportModule: Routes = [{ path: '', component: OptOutReportPage }];
