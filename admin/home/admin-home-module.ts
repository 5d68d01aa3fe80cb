/*
 * Shows the admin home page at the empty path below its parent route.
 */
import type { Routes } from '@angular/router';
import { AdminHomePage } from './admin-home-page';

export const AdminHomeModule: Routes = [{ path: '', component: AdminHomePage }];
