/*
 * Signs the user out in a fixed order: close the dialogs, ask about unsaved changes, drop them,
 * end the session, and go to the login page.
 */
import { inject, Service } from '@angular/core';
import { HasChangesService } from '@client/core/lifecycle/has-changes-service';
import { DialogService } from '@client/kit/dialogs/dialog-service';
import { SessionService } from '@client/session/auth/session-service';
import { AdminNavigationService } from '../core/admin-navigation-service';

@Service()
export class SignOutService {
  private readonly sessionService = inject(SessionService);
  private readonly dialogService = inject(DialogService);
  private readonly hasChangesService = inject(HasChangesService);
  private readonly adminNavigationService = inject(AdminNavigationService);

  /**
   * If canMove says no, the user stays signed in with the edits intact, though the dialogs are
   * already closed. If clearSession rejects, so does this method, and no navigation follows.
   */
  async signOut(): Promise<void> {
    this.dialogService.closeAll();
    // Edits can be saved only while there is a session.
    if (!(await this.hasChangesService.canMove())) return;
    this.hasChangesService.clearChanges();
    await this.sessionService.clearSession();
    this.adminNavigationService.navigateToLocalLogin();
  }
}
