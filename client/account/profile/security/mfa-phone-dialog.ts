/*
 * Leads the user through two requests: one that has a code texted to the entered number, and one
 * that confirms the number with that code. The step signal records where the user is, moving from
 * the phone to the code and on to success, with a resend going through the first request again.
 * Both requests share isSubmitting, so neither starts while the other is running. Whether a number
 * is being replaced decides which service confirms it and whether a password is sent.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule, NgForm } from '@angular/forms';
import { ApiResponse } from '../../../core/api/api-messages';
import { HttpStatusCode } from '../../../core/api/http-status-code';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmFocusService } from '../../../kit/inputs/control/vlm-focus-service';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmMdPassword } from '../../../kit/inputs/text/vlm-md-password';
import { VlmPhone } from '../../../kit/inputs/validators/edit-validators';
import { VlmExternal } from '../../../kit/inputs/validators/vlm-external';
import type { PhoneSetupStep } from '../../../session/auth/security-code/phone-verification';
import { PhoneVerification } from '../../../session/auth/security-code/phone-verification';
import { UserApiService } from '../../../session/preferences/user-api-service';
import { UserProfileApiService } from '../api/user-profile-api-service';

/**
 * Failures that are not an ApiResponse have no status, so they match none of the status checks and
 * get the general message.
 */
const statusOf = (failure: unknown) => (failure instanceof ApiResponse ? failure.status : undefined);

/**
 * Sets up a number for the second factor, or puts another one in its place, which takes the password. Answers with the
 * number once it is verified.
 */
@Component({
  selector: 'vlm-mfa-phone-dialog',
  imports: [FormsModule, PhoneVerification, VlmExternal, VlmMdInput, VlmMdPassword, VlmPhone, dialogParts],
  templateUrl: './mfa-phone-dialog.html',
})
export class MfaPhoneDialogComponent extends DialogBase<{ isChange: boolean }, string> {
  private readonly profileApi = inject(UserProfileApiService);
  private readonly userApiService = inject(UserApiService);
  private readonly vlmFocusService = inject(VlmFocusService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly form = viewChild(NgForm);

  /**
   * Read once, as the kind of dialog does not change while it is open.
   */
  protected readonly isChange = this.getData().isChange;
  protected readonly step = signal<PhoneSetupStep>('phone');
  protected readonly phone = signal('');
  protected readonly password = signal('');
  protected readonly isSubmitting = signal(false);
  protected readonly codeError = signal(false);
  /** The server has refused this one. */
  private readonly wrongPassword = signal<string | undefined>(undefined);
  /**
   * Returns a new validator whenever the refused password changes. After "abc1" is refused, "abc1"
   * is invalid while "abc2" passes, and typing "abc1" again brings the error back without another
   * request. An empty field is left to other checks.
   */
  protected readonly checkPassword = computed(() => {
    const wrong = this.wrongPassword();
    return (password: string): ValidationErrors | null =>
      password && password === wrong ? { invalidPassword: 'Your password is incorrect' } : null;
  });

  /** Has a code texted to the number. */
  protected async onRequestEnrollment(): Promise<void> {
    if (this.isSubmitting() || this.form()?.invalid) return;
    // Captured before the request, so that a refusal marks the password that was sent and not one
    // typed in the meantime.
    const password = this.isChange ? this.password() : undefined;
    // An error about an earlier code says nothing about the one now requested.
    this.codeError.set(false);
    this.isSubmitting.set(true);
    try {
      await this.userApiService.requestEnrollment(this.phone(), password);
      // The step moves on only after the request has succeeded; the focus comes after it, as the
      // code field belongs to the new step.
      this.step.set('code');
      this.vlmFocusService.focus('vlm-code-input', 10);
    } catch (error) {
      // A failed resend also leads back to the number, where both the number and the password can
      // be corrected.
      this.step.set('phone');
      const status = statusOf(error);
      // Only a change sends a password, so only then can a forbidden status be put down to it. In
      // a first setup the same status falls through to the general message.
      if (this.isChange && status === HttpStatusCode.forbidden) this.wrongPassword.set(password);
      else if (status === HttpStatusCode.badRequest) {
        this.vlmNotificationService.showError2('Verification Error', error);
      } else this.vlmNotificationService.showFailure('Request enrollment failed', error);
    } finally {
      this.isSubmitting.set(false);
    }
  }

  /**
   * Sets the step first so that the view can tell a resend from a first request; success then
   * replaces it with the code step.
   */
  protected resend(): Promise<void> {
    this.step.set('resend');
    return this.onRequestEnrollment();
  }

  /**
   * The number already typed stays in its field for editing.
   */
  protected changeNumber(): void {
    this.codeError.set(false);
    this.step.set('phone');
  }

  protected async onAddPhone(code: string): Promise<void> {
    // A code of five characters is ignored and one of six goes through, so this can be called
    // while the user is still typing.
    if (code.length < 6 || this.isSubmitting()) return;
    this.codeError.set(false);
    this.isSubmitting.set(true);
    try {
      if (this.isChange) await this.profileApi.changeMFAPhoneNumber(this.phone(), code);
      else await this.userApiService.setMFAPhoneNumber(this.phone(), code);
      this.step.set('success');
      // However the dialog is closed from here on, the number is set.
      this.setResult(this.phone());
    } catch (error) {
      if (this.isChange || statusOf(error) === HttpStatusCode.forbidden) this.codeError.set(true);
      else this.vlmNotificationService.showFailure('Request enrollment failed', error);
    } finally {
      this.isSubmitting.set(false);
    }
  }
}
