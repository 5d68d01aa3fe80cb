import { inject, Service } from '@angular/core';
import type { CanActivate, CanActivateChild } from '@angular/router';
import { AUTH_NAVIGATION } from '../../core/navigation/auth-navigation';
import { PermissionsService } from '../permissions/permissions-service';
import { AuthenticationTokenService } from './authentication-token-service';
import { AuthenticationUrlService } from './authentication-url-service';

/** Admits the login page only while nobody is signed in. */
@Service()
export class LoginPageGuard implements CanActivate, CanActivateChild {
  private readonly authenticationTokenService = inject(AuthenticationTokenService);
  private readonly authenticationUrlService = inject(AuthenticationUrlService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly navigation = inject(AUTH_NAVIGATION);

  async canActivate(): Promise<boolean> {
    const isAdmitted = await this.canActivateChild();
    if (!isAdmitted) this.navigation.navigateToHome();
    return isAdmitted;
  }

  async canActivateChild(): Promise<boolean> {
    await this.authenticationUrlService.settled;
    // A logout keeps its session until the resources that need it are released.
    if (this.permissionsService.logoutInProcess) return true;
    return !(await this.authenticationTokenService.isAuthenticated().catch(() => false));
  }
}
