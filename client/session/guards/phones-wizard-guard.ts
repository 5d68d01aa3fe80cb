import { inject, Service } from '@angular/core';
import type { CanActivate, CanActivateChild } from '@angular/router';
import { PermissionsService } from '../permissions/permissions-service';
import { PhonesWizard } from './phones-wizard';

/** Belongs on routes of the number set-up alone: it refuses whoever has nothing to set up. */
@Service()
export class PhonesWizardGuard implements CanActivate, CanActivateChild {
  private readonly permissionsService = inject(PermissionsService);
  private readonly phonesWizard = inject(PhonesWizard);

  async canActivate(): Promise<boolean> {
    const permissions = await this.permissionsService.getPermissionsAsync();
    return (await this.phonesWizard.checkPhonesWizard(permissions)) !== false;
  }

  async canActivateChild(): Promise<boolean> {
    return true;
  }
}
