/*
 * Shows the autoresponder page at the empty path of these routes.
 */
import type { Routes } from '@angular/router';
import { AutoresponderPageComponent } from './page/autoresponder-page';

export const Autoresponder2Module: Routes = [{ path: '', component: AutoresponderPageComponent }];
