import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { HttpStatusCode } from '@client/core/api/http-status-code';
import { HasChangesService } from '@client/core/lifecycle/has-changes-service';
import type { AuthNavigation } from '@client/core/navigation/auth-navigation';

/** The address of an account, or of what is below it. */
export function accountAddress(...parts: (number | string | undefined)[]): string {
  return ['/admin/accounts', ...parts].join('/');
}

/** Opens the portal's pages and tells which one is open. */
@Service()
export class AdminNavigationService implements AuthNavigation {
  private readonly router = inject(Router);
  private readonly hasChangesService = inject(HasChangesService);

  getCurrentUrl(): string {
    return this.router.url;
  }

  isUserInThePath(path: string): boolean {
    return this.getCurrentUrl().endsWith(path);
  }

  navigateByUrl(url: string): void {
    void this.router.navigateByUrl(url);
  }

  navigateToRoot(): void {
    this.navigateByUrl('/admin');
  }

  /** In the place of the page that may not be seen: the way back would lead to it, and here again. */
  navigateToUnautorized(): void {
    void this.router.navigateByUrl('/admin/unauthorized', { replaceUrl: true });
  }

  navigateToLocalLogin(): void {
    this.navigateByUrl('/admin/login');
  }

  navigateToHome(): void {
    this.navigateByUrl('/admin/home');
  }

  navigateToAccount(accountId: number): void {
    this.navigateByUrl(accountAddress(accountId));
  }

  /** Whoever may not do what a screen has asked for is taken away from it, whatever has been typed there. */
  checkHttpCode(status: number): void {
    if (status !== HttpStatusCode.forbidden) return;
    this.hasChangesService.clearChanges();
    this.navigateToUnautorized();
  }
}
