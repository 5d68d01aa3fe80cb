import { inject, Service } from '@angular/core';
import type { ActivatedRouteSnapshot, CanActivate, CanActivateChild } from '@angular/router';
import { isRouteDataChecked } from '../../core/navigation/user-role';
import { PermissionsService } from '../permissions/permissions-service';

/** Admits whoever may use the account now and holds the route's role; the others have been sent on. */
@Service()
export class AccessGuard implements CanActivate, CanActivateChild {
  private readonly permissionsService = inject(PermissionsService);

  async canActivate({ data }: ActivatedRouteSnapshot): Promise<boolean> {
    // Nobody is signed in. A check that went on waiting would send the next user away for this page's sake.
    if (!(await this.permissionsService.getPermissionsOrNotLoggedAsync())) return false;
    const { allowLocked, accessRole } = isRouteDataChecked(data) ? data : {};
    // A locked account learns that it is locked, also where the role is missing.
    if (!allowLocked && !(await this.permissionsService.checkAccountLocked())) return false;
    return accessRole ? this.permissionsService.checkPermission(accessRole) : true;
  }

  canActivateChild(route: ActivatedRouteSnapshot): Promise<boolean> {
    return this.canActivate(route);
  }
}
