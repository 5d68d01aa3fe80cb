import { Component, inject, signal, viewChild } from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import { ApiResponse } from '@client/core/api/api-messages';
import { StandardDialog2Service } from '@client/kit/dialogs/black/standard-dialog2-service';
import { VlmButton2 } from '@client/kit/dialogs/buttons/vlm-button2';
import { DialogBase } from '@client/kit/dialogs/dialog-base';
import { dialogParts } from '@client/kit/dialogs/frame/dialog-parts';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { VlmBlackInput } from '@client/kit/inputs/black/vlm-black-input';
import { VlmEmail } from '@client/kit/inputs/validators/edit-validators';
import { attempt } from '@client/kit/requests/attempt';
import { VlmAdminChoice } from '../core/choice/vlm-admin-choice';
import type { AdminUser } from './admin-user';
import { permissionLevels } from './admin-user';
import { AdminUsersApiService } from './api/admin-users-api-service';

export interface AdminUserDialogData {
  /** None to add one. */
  user?: AdminUser | undefined;
  /** Called once the server has stored it, also when the dialog has been closed by then. */
  onChanged: () => void;
}

/** Adds a user of the portal, or changes the permission level of one, or deletes one. Answers whether it has. */
@Component({
  selector: 'vlm-admin-user-dialog',
  imports: [FormsModule, VlmAdminChoice, VlmBlackInput, VlmButton2, VlmEmail, dialogParts],
  templateUrl: './admin-user-dialog.html',
  styleUrl: './admin-user-dialog.scss',
})
export class AdminUserDialogComponent extends DialogBase<AdminUserDialogData, true> {
  private readonly adminUsersApiService = inject(AdminUsersApiService);
  private readonly standardDialog2Service = inject(StandardDialog2Service);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  protected readonly form = viewChild(NgForm);

  protected readonly user = this.data.user;
  protected readonly levels = permissionLevels;
  protected readonly request = {
    firstName: this.user?.firstName ?? '',
    lastName: this.user?.lastName ?? '',
    userName: this.user?.userName ?? '',
    // A second try, after its answer was lost, adds nobody twice.
    requestUid: crypto.randomUUID(),
  };
  protected readonly roleName = signal(
    permissionLevels.find(({ id, name }) => [id, name].includes(this.user?.role ?? ''))?.id ?? '',
  );
  protected readonly working = attempt();

  protected async submit(): Promise<void> {
    const roleName = this.roleName();
    if (this.form()?.invalid || !roleName) return;
    const { user, request } = this;
    const isDone = await this.working.run(`There was error ${user ? 'updating' : 'creating'} user.`, () =>
      this.advise(
        'Please verify the form data and try again.',
        user
          ? this.adminUsersApiService.updateAdminUser(user.id, roleName)
          : this.adminUsersApiService.createAdminUser({ ...request, roleName }),
      ),
    );
    if (isDone) this.finish(user ? 'updated' : 'created');
  }

  protected async deleteUser({ id }: AdminUser): Promise<void> {
    const isMeant = await this.standardDialog2Service.confirmAction(
      {
        header: 'Delete User',
        text: 'This will permanently delete this user.',
        confirmText: 'Delete User',
        cancelText: 'Cancel',
      },
      'vlm-confirm-action__red-header',
    );
    if (!isMeant) return;
    const isDone = await this.working.run('There was error deleting user.', () =>
      this.advise('Please try again.', this.adminUsersApiService.deleteAdminUser(id)),
    );
    if (isDone) this.finish('deleted');
  }

  /** Says what to do about a failure of which the server has said nothing. */
  private async advise(text: string, request: Promise<unknown>): Promise<void> {
    try {
      await request;
    } catch (failure) {
      const isUnexplained = failure instanceof ApiResponse && !this.vlmNotificationService.fixMessage(failure);
      throw isUnexplained ? new ApiResponse(failure.status, { message: text }) : failure;
    }
  }

  private finish(what: string): void {
    this.vlmNotificationService.showSuccess(`User has been ${what} successfully.`);
    this.data.onChanged();
    this.answer(true);
  }
}
