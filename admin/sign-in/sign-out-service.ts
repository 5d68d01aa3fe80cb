import { inject, Service } from '@angular/core';
import { DialogService } from '@client/kit/dialogs/dialog-service';
import { SessionService } from '@client/session/auth/session-service';
import { AdminNavigationService } from '../core/admin-navigation-service';

@Service()
export class SignOutService {
  private readonly sessionService = inject(SessionService);
  private readonly dialogService = inject(DialogService);
  private readonly adminNavigationService = inject(AdminNavigationService);

  async signOut(): Promise<void> {
    this.dialogService.closeAll();
    await this.sessionService.clearSession();
    this.adminNavigationService.navigateToLocalLogin();
  }
}
