/*
 * Shows the status page at the empty path of its parent.
 */
import type { Routes } from '@angular/router';
import { AdminAppStatusPage } from './admin-app-status-page';

export const AdminAppStatusModule: Routes = [{ path: '', component: AdminAppStatusPage }];
