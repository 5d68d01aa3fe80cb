import type { Route, Routes } from '@angular/router';
import type { UserRole } from './core/navigation/user-role';
import { AuthGuard } from './session/auth/auth-guard';
import { AccessGuard } from './session/guards/access-guard';

/** What guards each page of the portal. */
export const canActivate = [AuthGuard, AccessGuard];

/** A portal page whose feature is still to come. */
export function later(path: string, title: string, accessRole?: UserRole): Route {
  const loadComponent = async () => (await import('./portal/notices/not-built-page')).NotBuiltPage;
  return { path, title, loadComponent, canActivate, data: { accessRole } };
}

/** The pages of a feature, loaded when the first of them opens. */
export function feature(
  path: string,
  title: string,
  loadChildren: () => Promise<Routes>,
  accessRole?: UserRole,
): Route {
  return { path, title, loadChildren, canActivate, data: { accessRole } };
}
