/*
 * Shows the keywords report's page at the route's empty path.
 */
import type { Routes } from '@angular/router';
import { KeywordsReportPage } from './keywords-report-page';

export const KeywordsReportModule: Routes = [{ path: '', component: KeywordsReportPage }];
