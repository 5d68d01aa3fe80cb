/*
 * Gives the system health section its single page, at the section's own address.
 */
import type { Routes } from '@angular/router';
import { AdminSystemHealthPage } from './admin-system-health-page';

export const AdminSystemHealthModule: Routes = [{ path: '', component: AdminSystemHealthPage }];
