import { InjectionToken } from '@angular/core';

/** The moves that the API client and the sign-in services ask for; each program binds its own. */
export interface AuthNavigation {
  navigateToRoot(): void;
  navigateToHome(): void;
  navigateToLocalLogin(force?: boolean): void;
  /** Hears the status of every answer to an authenticated request. */
  checkHttpCode(status: number): void;
}

export const AUTH_NAVIGATION = new InjectionToken<AuthNavigation>('AUTH_NAVIGATION');
