/*
 * Shows the Square page at the root of its route.
 */
import type { Routes } from '@angular/router';
import { SquarePageComponent } from './square-page';

export const SquareModule: Routes = [{ path: '', component: SquarePageComponent }];
