import { inject, Service } from '@angular/core';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** Keeps the user from writing texts that the current dashboard could not send yet. */
@Service()
export class ComposeLock {
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);

  /** Whether it can text; if not, the user has been told what it lacks. */
  async isOpen(header: string): Promise<boolean> {
    const location = this.permissionsService.currentLocation;
    if (location?.isHostingCompleted !== false) return true;
    const text = this.permissionsService.getComposeLockMessage(location) ?? '';
    const icon = 'vlm-icon vlm-red fal fa-lock';
    await this.standardDialogService.infoFullGrayDialog(header, text, 'Close', undefined, icon);
    return false;
  }
}
