import type { Routes } from '@angular/router';
import { AdminAccountsPage } from './admin-accounts-page';

export const AdminAccountsModule: Routes = [{ path: '', component: AdminAccountsPage }];
