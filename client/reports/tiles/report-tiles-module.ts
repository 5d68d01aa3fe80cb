/*
 * Opens the tiles page at the bare path of its parent route.
 */
import type { Routes } from '@angular/router';
import { ReportTilesPage } from './report-tiles-page';

export const ReportTilesModule: Routes = [{ path: '', component: ReportTilesPage }];
