/*
 * A route table with one entry, which shows PaymentsPage at its empty path.
 */
import type { Routes } from '@angular/router';
import { PaymentsPage } from './payments-page';

export const PaymentsPageModule: Routes = [{ path: '', component: PaymentsPage }];
