/*
 * Shows the MindBody page at the very address where these routes are mounted.
 */
import type { Routes } from '@angular/router';
import { MindbodyPageComponent } from './mindbody-page';

export const MindbodyModule: Routes = [{ path: '', component: MindbodyPageComponent }];
