import type { Type } from '@angular/core';
import type { Route, Routes } from '@angular/router';
import { loadLate } from '../lifecycle/load-late';

/** The same routes, whose pages are asked for again when they do not come. */
export function lateRoutes(routes: Routes): Routes {
  return routes.map(({ children, loadChildren, loadComponent, ...route }): Route => {
    const result: Route = { ...route };
    if (children) result.children = lateRoutes(children);
    if (loadComponent) result.loadComponent = () => loadLate(loadComponent as () => Promise<Type<unknown>>);
    if (loadChildren) {
      result.loadChildren = async () => lateRoutes(await loadLate(loadChildren as () => Promise<Routes>));
    }
    return result;
  });
}
