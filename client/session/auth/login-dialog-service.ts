import { inject, Service } from '@angular/core';
import { DialogService } from '../../kit/dialogs/dialog-service';

/** Lets a user whose session has expired sign in again without leaving the screen. */
@Service()
export class LoginDialogService {
  private readonly dialogService = inject(DialogService);

  closeLoginDialog(): void {
    this.dialogService.closeDialogIfOpen('VlmLoginComponent_MODAL');
  }
}
