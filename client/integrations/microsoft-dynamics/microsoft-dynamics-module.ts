/*
 * Shows the Microsoft Dynamics page at the very address where these routes are mounted.
 */
import type { Routes } from '@angular/router';
import { MicrosoftDynamicsPageComponent } from './microsoft-dynamics-page';

export const MicrosoftDynamicsModule: Routes = [{ path: '', component: MicrosoftDynamicsPageComponent }];
