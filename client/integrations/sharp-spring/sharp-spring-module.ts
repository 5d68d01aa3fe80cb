/*
 * Shows the SharpSpring page at the root of its route.
 */
import type { Routes } from '@angular/router';
import { SharpSpringPageComponent } from './sharp-spring-page';

export const SharpSpringModule: Routes = [{ path: '', component: SharpSpringPageComponent }];
