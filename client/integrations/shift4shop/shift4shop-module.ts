/*
 * Shows the Shift4Shop page at the root of its route.
 */
import type { Routes } from '@angular/router';
import { Shift4ShopPageComponent } from './shift4shop-page';

export const Shift4ShopModule: Routes = [{ path: '', component: Shift4ShopPageComponent }];
