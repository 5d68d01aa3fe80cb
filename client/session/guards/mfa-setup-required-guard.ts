import { inject, Service } from '@angular/core';
import type { CanActivate } from '@angular/router';
import { NavigationService } from '../../core/navigation/navigation-service';
import { PermissionsService } from '../permissions/permissions-service';

/** Sends a user who still has to set up a second factor to the page that says so. */
@Service()
export class MfaSetupRequiredGuard implements CanActivate {
  private readonly permissionsService = inject(PermissionsService);
  private readonly navigationService = inject(NavigationService);

  async canActivate(): Promise<boolean> {
    // Nobody is signed in. A check that went on waiting would answer for the next user.
    if (!(await this.permissionsService.getPermissionsOrNotLoggedAsync())) return false;
    if (!(await this.permissionsService.checkMfaSetupRequired())) return true;
    this.navigationService.navigateToMfaSetupRequired();
    return false;
  }
}
