import { inject, Service } from '@angular/core';
import type { CanActivate, CanActivateChild } from '@angular/router';
import { PermissionsService } from '../permissions/permissions-service';

/** Asks whether the browser extension may show the page. */
@Service()
export class CeFeatureGuard implements CanActivate, CanActivateChild {
  private readonly permissionsService = inject(PermissionsService);

  canActivate(): Promise<boolean> {
    return this.permissionsService.checkCeFeature();
  }

  async canActivateChild(): Promise<boolean> {
    return true;
  }
}
