import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmPageLink } from '../../core/navigation/directives/page-link';
import { VlmButton } from '../../kit/dialogs/buttons/vlm-button';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';
import { VlmAutofocus } from '../../kit/inputs/behaviour/vlm-autofocus';
import { VlmFocusService } from '../../kit/inputs/control/vlm-focus-service';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmEmail } from '../../kit/inputs/validators/edit-validators';
import { AuthService } from '../../session/auth/auth-service';
import { SignInFrame } from '../frame/sign-in-frame';

/** Has a link mailed with which a user sets a new password. */
@Component({
  selector: 'vlm-forgot-password',
  imports: [FormsModule, SignInFrame, VlmAutofocus, VlmButton, VlmEmail, VlmMdInput, VlmPageLink],
  template: `
    <vlm-sign-in-frame>
      @if (linkSent()) {
        <p role="status">An email containing a password reset link has been sent to your email address.</p>
        <a vlmPage="login" vlmAutofocus>Go to login</a>
      } @else {
        <h1>Forgot your password?</h1>
        <p>
          Don’t worry, it happens to the best of us on occasion.<br />
          Simply enter your email &amp; click Submit. We will then send you a link to reset your password. Easy peasy.
        </p>
        @if (linkError()) {
          <p class="vlm-sign-in__error" role="alert">An error occurred during password reset</p>
        } @else if (emailError()) {
          <p class="vlm-sign-in__error" role="alert">
            Sorry, there isn’t a Velmora account associated with this email.
          </p>
        }
        <form #form="ngForm" (ngSubmit)="submit(!!form.valid)">
          <vlm-md-input
            label="Email"
            name="email"
            type="email"
            autocomplete="username"
            focusId="email"
            required
            vlmEmail
            errorText="Please enter a valid email"
            [(ngModel)]="email"
          />
          <vlm-button submit [loading]="isLoading()" [disabled]="isLoading() || (form.submitted && !!form.invalid)">
            SUBMIT
          </vlm-button>
        </form>
      }
    </vlm-sign-in-frame>
  `,
})
export class ForgotPasswordComponent {
  private readonly authService = inject(AuthService);

  protected readonly email = signal('');
  protected readonly isLoading = signal(false);
  protected readonly linkSent = signal(false);
  protected readonly emailError = signal(false);
  protected readonly linkError = signal(false);

  constructor() {
    inject(VlmSpinnerService).showGlobalSpinner(false);
    inject(VlmFocusService).focus('email', 300);
  }

  protected async submit(isValid: boolean): Promise<void> {
    this.linkError.set(false);
    this.emailError.set(false);
    if (!isValid) return;
    this.isLoading.set(true);
    try {
      const isSent = await this.authService.forgotPassword(this.email());
      this.linkSent.set(isSent);
      this.emailError.set(!isSent);
    } catch {
      this.linkError.set(true);
    } finally {
      this.isLoading.set(false);
    }
  }
}
