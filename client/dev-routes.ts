import type { Routes } from '@angular/router';

/** Pages for developers. Shipped builds have none; the development build takes them from `showcase/`. */
export const devRoutes: Routes = [];
