import { inject, Service } from '@angular/core';
import { NavigationService } from '../core/navigation/navigation-service';
import { addressOf } from '../core/navigation/pages';
import { VlmSpinnerService } from '../kit/dialogs/spinners/vlm-spinner-service';
import { PermissionsService } from '../session/permissions/permissions-service';
import { SignInEntry } from './sign-in-entry';

/** Waits until it is known who the user is, and opens the queue. */
@Service()
export class PortalEntryService extends SignInEntry {
  private readonly permissionsService = inject(PermissionsService);
  private readonly navigationService = inject(NavigationService);
  private readonly vlmSpinnerService = inject(VlmSpinnerService);

  override readonly forgotPasswordLink = addressOf('forgot-password');

  async enter(): Promise<boolean> {
    // The load hides the spinner at its end, so a load that has ended must find none.
    if (this.permissionsService.state() === 'loading') this.vlmSpinnerService.showGlobalSpinner(true);
    const permissions = await this.permissionsService.whenLoaded();
    // The number set-up leads its user itself.
    if (permissions && !this.permissionsService.isInSmsHosting) this.navigationService.navigateToQueue();
    return Boolean(permissions);
  }

  leave(): void {
    if (this.permissionsService.state() === 'failed') void this.permissionsService.logout();
  }
}
