/*
 * Routes the empty path below its parent to the Pipedrive page.
 */
import type { Routes } from '@angular/router';
import { PipedrivePageComponent } from './pipedrive-page';

export const PipedriveModule: Routes = [{ path: '', component: PipedrivePageComponent }];
