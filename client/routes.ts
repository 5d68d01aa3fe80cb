import type { Routes } from '@angular/router';

/** Pages outside the signed-in portal. */
export const topRoutes: Routes = [];

/** The portal's pages; each feature adds its line. */
export const portalRoutes: Routes = [];

export const routes: Routes = [
  { path: 'app', children: [...topRoutes, ...portalRoutes] },
  { path: '', pathMatch: 'full', redirectTo: 'app' },
];
