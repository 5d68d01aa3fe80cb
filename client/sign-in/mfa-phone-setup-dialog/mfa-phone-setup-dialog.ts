/*
 * Registers a phone number and signs its user in with the code texted to it. onRequestEnrollment
 * sends the number with the e-mailed code and moves to the code step; onAddPhone signs in with the
 * texted code and opens the program itself through SignInEntry.enter. Both share isSubmitting, so
 * one request runs at a time. The dialog answers with the sign-in's result, with a failure status,
 * or with nothing for a locked account.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { FormsModule, NgModel } from '@angular/forms';
import type { ApiResponse } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmErrorsSlot } from '../../kit/inputs/control/vlm-errors-slot';
import { VlmFocusService } from '../../kit/inputs/control/vlm-focus-service';
import { VlmCodeInput } from '../../kit/inputs/text/vlm-code-input';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmPhone } from '../../kit/inputs/validators/edit-validators';
import { AuthService } from '../../session/auth/auth-service';
import type { LoginResult } from '../../session/auth/login-models';
import { LoginStatus } from '../../session/auth/login-models';
import { SignInEntry } from '../sign-in-entry';
import type { PhoneSetupStep } from '../../session/auth/security-code/phone-verification';
import { PhoneVerification } from '../../session/auth/security-code/phone-verification';

/** The status with which the service refuses a code within a minute after the last. */
const TOO_SOON = 408;

/**
 * The password is handed over because the enrollment request and the sign-in with the code both
 * send it again.
 */
export interface MfaPhoneSetupData {
  username: string;
  password: string;
  /** Close as soon as the user is signed in. */
  skipSuccessMessage: boolean;
}

/** Sets up a phone for the second factor while its user signs in: the first code texted to it ends the sign-in. */
@Component({
  selector: 'vlm-mfa-phone-setup-dialog',
  imports: [FormsModule, PhoneVerification, VlmCodeInput, VlmErrorsSlot, VlmMdInput, VlmPhone, dialogParts],
  templateUrl: './mfa-phone-setup-dialog.html',
})
export class MfaPhoneSetupDialogComponent extends DialogBase<MfaPhoneSetupData, LoginResult> {
  private readonly authenticationService = inject(AuthService);
  private readonly signInEntry = inject(SignInEntry);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly vlmFocusService = inject(VlmFocusService);
  /**
   * viewChild finds the first NgModel of the template, so the phone field must come before other
   * models for its validity to be the one checked.
   */
  private readonly phoneModel = viewChild(NgModel);

  protected readonly step = signal<PhoneSetupStep>('phone');
  protected readonly phone = signal('');
  /** The one-time code that came by e-mail. */
  protected readonly otp = signal('');
  protected readonly isSubmitting = signal(false);
  protected readonly codeError = signal(false);
  private result?: LoginResult;

  /** Has a code texted to the phone. */
  protected async onRequestEnrollment(): Promise<void> {
    this.codeError.set(false);
    // Without a rendered model the optional call gives undefined and the number passes, so a
    // request can be repeated from a step that has no phone field.
    if (this.isSubmitting() || this.phoneModel()?.invalid || !this.otp()) return;
    const { username, password } = this.data;
    this.isSubmitting.set(true);
    try {
      await this.authenticationService.requestMfaEnrollment(this.phone(), username, password, this.otp());
      this.step.set('code');
      this.vlmFocusService.focus('vlm-code-input', 10);
    } catch (error) {
      this.showEnrollmentFailure(error as ApiResponse);
    } finally {
      this.isSubmitting.set(false);
    }
  }

  protected onResend(): Promise<void> {
    // Lasts until the request is answered: success moves on to 'code', and a failure goes back to
    // 'phone'.
    this.step.set('resend');
    return this.onRequestEnrollment();
  }

  protected onChangeNumber(): void {
    this.codeError.set(false);
    this.step.set('phone');
  }

  /** Signs in with the code that came to the phone. */
  protected async onAddPhone(code: string): Promise<void> {
    if (code.length < 6 || this.isSubmitting()) return;
    const { username, password, skipSuccessMessage } = this.data;
    this.codeError.set(false);
    this.isSubmitting.set(true);
    try {
      const result = await this.authenticationService.loginWithMfaCodeSetup(username, password, code, this.phone());
      // Kept in a field because completed may be called from the success step, long after this
      // method has ended.
      this.result = result;
      // The queue opens behind the last step.
      this.outlivesPage = !result.status;
      if (!result.status) this.step.set('success');
      // The order matters. A status closes the dialog without calling enter, as the page has a
      // further step to show. Otherwise enter runs even when the success message is to be skipped,
      // and the dialog stays open on 'success' just when enter gave true and the message is
      // wanted.
      if (result.status || !(await this.signInEntry.enter()) || skipSuccessMessage) this.completed();
    } catch (error) {
      const { status } = error as ApiResponse;
      // A wrong code keeps the dialog open for another try. Other errors close it with a status
      // that the login page shows as its failure.
      if (status === HttpStatusCode.forbidden) this.codeError.set(true);
      else
        this.answer({ status: LoginStatus[status === HttpStatusCode.unauthorized ? 'loginError' : 'unexpectedError'] });
    } finally {
      this.isSubmitting.set(false);
    }
  }

  protected completed(): void {
    this.answer(this.result);
  }

  private showEnrollmentFailure(response: ApiResponse): void {
    const { vlmNotificationService } = this;
    // A new code may have been refused too, as the one from the e-mail message is too old by now.
    this.step.set('phone');
    switch (response.status) {
      case HttpStatusCode.unauthorized:
        vlmNotificationService.showError('Wrong user name or password or code');
        this.codeError.set(true);
        break;
      case HttpStatusCode.forbidden:
        vlmNotificationService.showError('Your account is locked');
        // Answers without a result, so the login page's try ends with no next step and no failure
        // of its own.
        this.answer();
        break;
      case TOO_SOON:
        vlmNotificationService.showError(
          'Less than one minute has passed since the last code was sent. Please try later',
        );
        break;
      case HttpStatusCode.badRequest:
        vlmNotificationService.showError2('Verification Error', response);
        break;
      default:
        vlmNotificationService.showFailure('Request enrollment general error', response);
    }
  }
}
