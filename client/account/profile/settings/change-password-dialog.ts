/*
 * Checks the three password fields as the user types and sends them once they fit together. The
 * validators are built from signals, so a change in one field, or a refusal by the server,
 * produces a new check for the field that depends on it. The submit repeats the conditions itself
 * and does not rely on the form. A wrong current password comes back to its field; other failures
 * become a message.
 */
import { Component, computed, inject, signal } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule } from '@angular/forms';
import { ApiResponse } from '../../../core/api/api-messages';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmMdPassword } from '../../../kit/inputs/text/vlm-md-password';
import { VlmExternal } from '../../../kit/inputs/validators/vlm-external';
import { passwordRules } from '../../../session/auth/password-rules';
import { UserProfileApiService } from '../api/user-profile-api-service';

/** Lets users change their own password. */
@Component({
  selector: 'vlm-change-password-dialog',
  imports: [FormsModule, VlmExternal, VlmMdPassword, dialogParts],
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
  protected readonly isSubmitting = signal(false);
  /** The server has refused this one. */
  protected readonly wrongPassword = signal<string | undefined>(undefined);
  /**
   * Every rule has to be met; one that fails is enough for the error, which does not say which one
   * it was.
   */
  protected readonly checkStrength = (password: string): ValidationErrors | null =>
    passwordRules.every(({ isMet }) => isMet(password))
      ? null
      : { weak: 'Your new password does not meet the requirements.' };
  /**
   * Uses the same check as the field, so the two cannot disagree about the rules.
   */
  protected readonly isStrong = computed(() => !this.checkStrength(this.newPassword()));

  /**
   * Compares with the password the server refused: the error goes as soon as the text differs and
   * returns if the same text is typed again.
   */
  protected readonly checkCurrent = computed(() => {
    const wrong = this.wrongPassword();
    return (password: string): ValidationErrors | null =>
      password && password === wrong ? { hasCurrentPasswordErrors: 'Your password is incorrect' } : null;
  });
  /**
   * The new password is read outside the inner function, which makes the computed depend on it.
   * Editing the new password after confirming it therefore yields a new validator; read inside,
   * the function would stay the same one.
   */
  protected readonly checkMatch = computed(() => {
    const wanted = this.newPassword();
    return (password: string): ValidationErrors | null =>
      password === wanted ? null : { notmatch: 'The passwords do not match' };
  });

  protected async resetPassword(): Promise<void> {
    // Taken once at the start, so the checks, the request and the handling of a refusal all
    // concern the same values. The capitals are the field names of the request.
    const [CurrentPassword, NewPassword] = [this.currentPassword(), this.newPassword()];
    const NewPasswordConfirmation = this.newPasswordConfirmation();
    const isReady = CurrentPassword && this.isStrong() && NewPassword === NewPasswordConfirmation;
    // Stops a second submit while the first is under way, besides incomplete input.
    if (!isReady || this.isSubmitting()) return;
    this.isSubmitting.set(true);
    try {
      await this.api.changePassword({ CurrentPassword, NewPassword, NewPasswordConfirmation });
      this.vlmNotificationService.showSuccess('You’ve successfully changed your password.');
      this.answer(true);
    } catch (error) {
      const data = error instanceof ApiResponse ? (error.data as { message?: string } | undefined) : undefined;
      // The refusal is recognised by its exact wording. With any other text the failure is shown
      // as a general message and the field is not marked.
      if (data?.message === 'Your password is incorrect') this.wrongPassword.set(CurrentPassword);
      else this.vlmNotificationService.showFailure('Change password failed', error);
    } finally {
      this.isSubmitting.set(false);
    }
  }
}
