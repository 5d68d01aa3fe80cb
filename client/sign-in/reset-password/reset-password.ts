/*
 * Sets a new password for the user name and token found in the page's query parameters. The
 * validators checkPassword and checkMatch judge the two fields, and submit sends them when told
 * that the form is valid. A try ends in either successMessage or tokenError.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { VlmPageLink } from '../../core/navigation/directives/page-link';
import { VlmButton } from '../../kit/dialogs/buttons/vlm-button';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';
import { VlmAutofocus } from '../../kit/inputs/behaviour/vlm-autofocus';
import { VlmFocusService } from '../../kit/inputs/control/vlm-focus-service';
import { VlmMdPassword } from '../../kit/inputs/text/vlm-md-password';
import { VlmExternal } from '../../kit/inputs/validators/vlm-external';
import { AuthService } from '../../session/auth/auth-service';
import { SignInFrame } from '../frame/sign-in-frame';
import { passwordRules } from '../../session/auth/password-rules';

/** Takes the new password of the user who has opened the link from the e-mail message. */
@Component({
  selector: 'vlm-reset-password',
  imports: [FormsModule, SignInFrame, VlmAutofocus, VlmButton, VlmExternal, VlmMdPassword, VlmPageLink],
  templateUrl: './reset-password.html',
  styleUrl: './reset-password.scss',
})
export class ResetPasswordComponent {
  private readonly authService = inject(AuthService);
  /**
   * The signal may have no value before the parameters first arrive, hence the fallbacks in the
   * two computed values below.
   */
  private readonly parameters = toSignal(inject(ActivatedRoute).queryParamMap);
  protected readonly userName = computed(() => this.parameters()?.get('userName') ?? '');
  private readonly token = computed(() => this.parameters()?.get('token') ?? '');

  protected readonly password = signal('');
  protected readonly confirmPassword = signal('');
  protected readonly rules = passwordRules;
  /** An emptied field leaves the marks of the rules as they were. */
  protected readonly judgedPassword = linkedSignal<string, string>({
    source: this.password,
    // After "abc" is typed and deleted, the empty text gives way to the previous value and "abc"
    // is still judged. Before the first input there is no previous value, and the result is empty.
    computation: (password, previous) => password || (previous?.value ?? ''),
  });
  protected readonly isLoading = signal(false);
  protected readonly successMessage = signal(false);
  protected readonly tokenError = signal(false);

  constructor() {
    inject(VlmSpinnerService).showGlobalSpinner(false);
    inject(VlmFocusService).focus('password', 300);
  }

  /**
   * An empty password passes here, so an untouched field does not get this message.
   */
  protected readonly checkPassword = (password: string): ValidationErrors | null =>
    !password || passwordRules.every(({ isMet }) => isMet(password))
      ? null
      : { requirments: "Password doesn't match minimal requirements" };

  /**
   * An arrow function keeps `this` when it is handed over as a validator. It depends on both
   * fields, so a change of the password can turn a matching confirmation into a wrong one.
   */
  protected readonly checkMatch = (confirmPassword: string): ValidationErrors | null =>
    confirmPassword === this.password() ? null : { match: "Passwords don't match" };

  protected async submit(isValid: boolean): Promise<void> {
    // Cleared before the validity check, so the message of an earlier try goes away even when
    // nothing is sent.
    this.tokenError.set(false);
    if (!isValid) return;
    this.isLoading.set(true);
    try {
      await this.authService.resetPassword(this.userName(), this.token(), this.password(), this.confirmPassword());
      this.successMessage.set(true);
    } catch {
      this.tokenError.set(true);
    } finally {
      this.isLoading.set(false);
    }
  }
}
