import { Component, computed, inject, signal } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule } from '@angular/forms';
import { ApiResponse } from '../../../core/api/api-messages';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmErrorsSlot } from '../../../kit/inputs/control/vlm-errors-slot';
import { VlmMdPassword } from '../../../kit/inputs/text/vlm-md-password';
import { VlmExternal } from '../../../kit/inputs/validators/vlm-external';
import { passwordRules } from '../../../session/auth/password-rules';
import { UserProfileApiService } from '../api/user-profile-api-service';

/** Lets users change their own password. */
@Component({
  selector: 'vlm-change-password-dialog',
  imports: [FormsModule, VlmErrorsSlot, VlmExternal, VlmMdPassword, dialogParts],
  templateUrl: './change-password-dialog.html',
  styleUrl: './change-password-dialog.scss',
})
export class ChangePasswordDialogComponent extends DialogBase<undefined, true> {
  private readonly api = inject(UserProfileApiService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected readonly currentPassword = signal('');
  protected readonly newPassword = signal('');
  protected readonly newPasswordConfirmation = signal('');
  protected readonly rules = passwordRules;
  protected readonly submitted = signal(false);
  protected readonly isSubmitting = signal(false);
  /** The server has refused this one. */
  protected readonly wrongPassword = signal<string | undefined>(undefined);
  protected readonly checkStrength = (password: string): ValidationErrors | null =>
    passwordRules.every(({ isMet }) => isMet(password)) ? null : { weak: true };
  protected readonly isStrong = computed(() => !this.checkStrength(this.newPassword()));

  protected readonly checkCurrent = computed(() => {
    const wrong = this.wrongPassword();
    return (password: string): ValidationErrors | null =>
      password && password === wrong ? { hasCurrentPasswordErrors: true } : null;
  });
  protected readonly checkMatch = computed(() => {
    const wanted = this.newPassword();
    return (password: string): ValidationErrors | null => (password === wanted ? null : { notmatch: true });
  });

  protected async resetPassword(): Promise<void> {
    this.submitted.set(true);
    const [CurrentPassword, NewPassword] = [this.currentPassword(), this.newPassword()];
    const NewPasswordConfirmation = this.newPasswordConfirmation();
    const isReady = CurrentPassword && this.isStrong() && NewPassword === NewPasswordConfirmation;
    if (!isReady || this.isSubmitting()) return;
    this.isSubmitting.set(true);
    try {
      await this.api.changePassword({ CurrentPassword, NewPassword, NewPasswordConfirmation });
      this.vlmNotificationService.showSuccess('You’ve successfully changed your password.');
      this.answer(true);
    } catch (error) {
      const data = error instanceof ApiResponse ? (error.data as { message?: string } | undefined) : undefined;
      if (data?.message === 'Your password is incorrect') this.wrongPassword.set(CurrentPassword);
      else this.vlmNotificationService.showFailure('Change password failed', error);
    } finally {
      this.isSubmitting.set(false);
    }
  }
}
