/*
 * Puts the Clio page at the empty path for integrationRoutes.
 */
import type { Routes } from '@angular/router';
import { ClioPageComponent } from './clio-page';

export const ClioModule: Routes = [{ path: '', component: ClioPageComponent }];
