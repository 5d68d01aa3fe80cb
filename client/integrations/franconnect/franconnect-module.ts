/*
 * Holds one route, whose empty path shows the FranConnect page at the parent's own address.
 */
import type { Routes } from '@angular/router';
import { FranconnectPageComponent } from './franconnect-page';

export const FranconnectModule: Routes = [{ path: '', component: FranconnectPageComponent }];
