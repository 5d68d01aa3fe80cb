import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { FormsModule, NgModel } from '@angular/forms';
import { ApiResponse } from '../../../core/api/api-messages';
import { HttpStatusCode } from '../../../core/api/http-status-code';
import { deployment } from '../../../core/config/deployment';
import { AUTH_NAVIGATION } from '../../../core/navigation/auth-navigation';
import { NavigationService } from '../../../core/navigation/navigation-service';
import { pages } from '../../../core/navigation/pages';
import { PlatformService } from '../../../core/platform/platform-service';
import { VlmButton } from '../../../kit/dialogs/buttons/vlm-button';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { VlmSpinner } from '../../../kit/dialogs/spinners/vlm-spinner';
import { VlmErrorsSlot } from '../../../kit/inputs/control/vlm-errors-slot';
import { VlmFocusService } from '../../../kit/inputs/control/vlm-focus-service';
import { VlmCodeInput } from '../../../kit/inputs/text/vlm-code-input';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmMdPassword } from '../../../kit/inputs/text/vlm-md-password';
import { AuthService } from '../auth-service';
import type { LoginResult } from '../login-models';
import { LoginStatus, MfaType } from '../login-models';

/** Signs a user whose session has expired in again, over the screen that is open. */
@Component({
  selector: 'vlm-login',
  imports: [FormsModule, VlmButton, VlmCodeInput, VlmErrorsSlot, VlmMdInput, VlmMdPassword, VlmSpinner],
  templateUrl: './vlm-login.html',
  styleUrl: './vlm-login.scss',
})
export class VlmLoginComponent extends DialogBase {
  override outlivesPage = true;
  private readonly authService = inject(AuthService);
  private readonly vlmFocusService = inject(VlmFocusService);
  private readonly navigationService = inject(NavigationService);
  private readonly navigation = inject(AUTH_NAVIGATION);

  protected readonly username = signal('');
  protected readonly password = signal('');
  private readonly mfaCode = viewChild(VlmCodeInput, { read: NgModel });
  protected readonly isLoading = signal(false);
  protected readonly loginError = signal(false);
  protected readonly codeError = signal(false);
  protected readonly unexpectedError = signal(false);
  protected readonly hasCancelButton = inject(PlatformService).isNavigateToLoginPage;
  protected readonly forgotPasswordUrl = new URL(pages['forgot-password'].path, deployment.environment.loginUrl).href;

  /** There once the server has sent a code and waits for it. */
  private readonly sentCode = signal<LoginResult | undefined>(undefined);
  protected readonly codeTarget = computed(() => {
    const sent = this.sentCode();
    if (!sent) return undefined;
    return sent.mfaCommunicationType === MfaType.email ? `to ${this.username()}` : `via SMS ${sent.maskedPhoneNumber}`;
  });

  protected async login(isValid: boolean): Promise<void> {
    if (isValid) await this.attempt(() => this.authService.login(this.username(), this.password()));
  }

  protected async enterCode(code: string): Promise<void> {
    await this.attempt(() => this.authService.loginWithMfaCode(this.username(), this.password(), code));
  }

  protected cancel(): void {
    this.dialogService.closeAll();
    this.navigation.navigateToLocalLogin(true);
  }

  private async attempt(signIn: () => Promise<LoginResult>): Promise<void> {
    if (this.isLoading()) return;
    for (const error of [this.loginError, this.codeError, this.unexpectedError]) error.set(false);
    this.isLoading.set(true);
    const address = this.navigationService.getCurrentUrl();
    try {
      const result = await signIn();
      if (result.status === LoginStatus.mfaCode) {
        this.sentCode.set(result);
        this.vlmFocusService.focus('vlm-code-input', 10);
      } else if (result.status) {
        // The login page knows how a locked user or one without a phone goes on.
        this.cancel();
      } else {
        this.dialogService.closeAll();
        // A sign-in leads to the client's root; here the user stays.
        await this.navigationService.navigateByUrl(address);
      }
    } catch (error) {
      const status = error instanceof ApiResponse ? error.status : undefined;
      if (status === HttpStatusCode.unauthorized) this.loginError.set(true);
      else if (status === HttpStatusCode.forbidden && this.sentCode()) this.refuseCode();
      else this.unexpectedError.set(true);
    } finally {
      this.isLoading.set(false);
    }
  }

  /** Takes the wrong code away: each digit changed in it would count as another wrong one, and soon lock the user. */
  private refuseCode(): void {
    this.codeError.set(true);
    this.mfaCode()?.control.setValue('');
    this.vlmFocusService.focus('vlm-code-input');
  }
}
