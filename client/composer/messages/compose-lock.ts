import { inject, Service } from '@angular/core';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** The client's start needs this service, but no dialog. */
const loadDialog = async () =>
  (await import('../../kit/dialogs/standard/vlm-info-full-gray-dialog')).VlmInfoFullGrayDialogComponent;

/** Keeps the user from writing texts that the current dashboard could not send yet. */
@Service()
export class ComposeLock {
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);

  /** Whether it can text; if not, the user has been told what it lacks. */
  async isOpen(header: string): Promise<boolean> {
    const location = this.permissionsService.currentLocation;
    if (location?.isHostingCompleted !== false) return true;
    const text = this.permissionsService.getComposeLockMessage(location) ?? '';
    const data = { header, text, cancelText: 'Close', iconClass: 'vlm-icon vlm-red fal fa-lock' };
    await this.dialogService.ask(loadDialog, data, { backButtonIndex: 15 });
    return false;
  }
}
