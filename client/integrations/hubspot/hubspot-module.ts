/*
 * Shows the HubSpot page at the path that mounts these routes.
 */
import type { Routes } from '@angular/router';
import { HubspotPageComponent } from './hubspot-page';

export const HubspotModule: Routes = [{ path: '', component: HubspotPageComponent }];
