import type { Routes } from '@angular/router';
import { AdminUsersPage } from './admin-users-page';

export const AdminUsersModule: Routes = [{ path: '', component: AdminUsersPage }];
