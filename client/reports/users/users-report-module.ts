/*
 * Opens the users report at the bare path of its parent route.
 */
import type { Routes } from '@angular/router';
import { UsersReportPage } from './users-report-page';

export const UsersReportModule: Routes = [{ path: '', component: UsersReportPage }];
