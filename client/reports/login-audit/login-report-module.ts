/*
 * Shows the login report's page at the route's empty path.
 */
import type { Routes } from '@angular/router';
import { LoginReportPage } from './login-report-page';

export const LoginReportModule: Routes = [{ path: '', component: LoginReportPage }];
