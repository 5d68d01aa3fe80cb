import { inject, Service } from '@angular/core';
import { loadLate } from '../../core/lifecycle/load-late';
import type { DialogRecord } from '../../kit/dialogs/dialog-records';
import { DialogService } from '../../kit/dialogs/dialog-service';

const LOGIN_DIALOG = 'VlmLoginComponent_MODAL';

/** Lets a user whose session has expired sign in again without leaving the screen. */
@Service()
export class LoginDialogService {
  private readonly dialogService = inject(DialogService);

  async showLoginDialog(): Promise<DialogRecord> {
    const { VlmLoginComponent } = await loadLate(() => import('./vlm-login/vlm-login'));
    return this.dialogService.showDialog(VlmLoginComponent, LOGIN_DIALOG);
  }

  closeLoginDialog(): void {
    this.dialogService.closeDialogIfOpen(LOGIN_DIALOG);
  }
}
