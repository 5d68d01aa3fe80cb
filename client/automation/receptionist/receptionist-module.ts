/*
 * Shows the receptionist page at the empty path of its parent route.
 */
import type { Routes } from '@angular/router';
import { ReceptionistPageComponent } from './page/receptionist-page';

export const ReceptionistModule: Routes = [{ path: '', component: ReceptionistPageComponent }];
