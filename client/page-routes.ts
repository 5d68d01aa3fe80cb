import type { Route, Routes } from '@angular/router';
import type { UserRole } from './core/navigation/user-role';
import { AuthGuard } from './session/auth/auth-guard';
import { AccessGuard } from './session/guards/access-guard';

/** What guards each page of the portal. */
export const canActivate = [AuthGuard, AccessGuard];

/** The pages of a feature, loaded when the first of them opens. */
export function feature(
  path: string,
  title: string,
  loadChildren: () => Promise<Routes>,
  accessRole?: UserRole,
): Route {
  return { path, title, loadChildren, canActivate, data: { accessRole } };
}
