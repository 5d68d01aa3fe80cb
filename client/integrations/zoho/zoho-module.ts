/*
 * Shows the Zoho page at this route's own empty path.
 */
import type { Routes } from '@angular/router';
import { ZohoPageComponent } from './zoho-page';

export const ZohoModule: Routes = [{ path: '', component: ZohoPageComponent }];
