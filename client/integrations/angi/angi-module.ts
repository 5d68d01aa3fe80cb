/*
 * Puts the Angi page at the empty path for integrationRoutes.
 */
import type { Routes } from '@angular/router';
import { AngiPageComponent } from './angi-page';

export const AngiModule: Routes = [{ path: '', component: AngiPageComponent }];
