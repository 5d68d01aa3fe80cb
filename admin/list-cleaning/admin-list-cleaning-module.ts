/*
 * Shows the list cleaning page at the empty path below its parent route.
 */
import type { Routes } from '@angular/router';
import { AdminListCleaningPage } from './admin-list-cleaning-page';

export const AdminListCleaningModule: Routes = [{ path: '', component: AdminListCleaningPage }];
