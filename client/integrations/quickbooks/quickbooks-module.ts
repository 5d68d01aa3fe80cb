/*
 * Routes the empty path below its parent to the QuickBooks page.
 */
import type { Routes } from '@angular/router';
import { QuickbooksPageComponent } from './quickbooks-page';

export const QuickbooksModule: Routes = [{ path: '', component: QuickbooksPageComponent }];
