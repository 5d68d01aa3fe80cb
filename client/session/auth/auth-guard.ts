import { inject, Service } from '@angular/core';
import type { CanActivate, CanActivateChild } from '@angular/router';
import { AuthenticationTokenService } from './authentication-token-service';
import { AuthenticationUrlService } from './authentication-url-service';

/** Admits only signed-in users; the others have been sent to the login page. */
@Service()
export class AuthGuard implements CanActivate, CanActivateChild {
  private readonly authenticationTokenService = inject(AuthenticationTokenService);
  private readonly authenticationUrlService = inject(AuthenticationUrlService);

  async canActivate(): Promise<boolean> {
    const isAdmitted = await this.checkAuthentication();
    if (!isAdmitted) console.log('canActivate = false');
    return isAdmitted;
  }

  async canActivateChild(): Promise<boolean> {
    const isAdmitted = await this.checkAuthentication();
    if (!isAdmitted) console.log('canActivateChild = false');
    return isAdmitted;
  }

  async checkAuthentication(): Promise<boolean> {
    await this.authenticationUrlService.settled;
    try {
      return await this.authenticationTokenService.isAuthenticated();
    } catch {
      // Without a connection the stored session counts: the load of the permissions says what is wrong, and tries again.
      return this.authenticationTokenService.authTokenExists();
    }
  }
}
