/*
 * Shows the club page at the empty path of its route.
 */
import type { Routes } from '@angular/router';
import { VantorClubComponent } from './vantor-club';

export const VantorClubModule: Routes = [{ path: '', component: VantorClubComponent }];
