import { inject, Service } from '@angular/core';
import { NavigationService } from '../core/navigation/navigation-service';
import { VlmSpinnerService } from '../kit/dialogs/spinners/vlm-spinner-service';
import { PermissionsService } from '../session/permissions/permissions-service';

/** Ends every way to sign in: waits until it is known who the user is, and opens the queue. */
@Service()
export class PortalEntryService {
  private readonly permissionsService = inject(PermissionsService);
  private readonly navigationService = inject(NavigationService);
  private readonly vlmSpinnerService = inject(VlmSpinnerService);

  /** False when the permissions could not be loaded, which the user has been told by then. */
  async enter(): Promise<boolean> {
    // The load hides the spinner at its end, so a load that has ended must find none.
    if (this.permissionsService.state() === 'loading') this.vlmSpinnerService.showGlobalSpinner(true);
    const permissions = await this.permissionsService.whenLoaded();
    // The number set-up leads its user itself.
    if (permissions && !this.permissionsService.isInSmsHosting) this.navigationService.navigateToQueue();
    return Boolean(permissions);
  }

  /** Signs out whom the portal could not be opened for. */
  leave(): void {
    if (this.permissionsService.state() === 'failed') void this.permissionsService.logout();
  }
}
