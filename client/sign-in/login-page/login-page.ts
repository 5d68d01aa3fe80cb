/*
 * Takes a user from a name to an opened program. loginEnter loads the providers for the name;
 * password, second-factor code and provider windows then go through attempt, which runs one try at
 * a time. There a result with a status leads to showNextStep, one without to SignInEntry.enter,
 * and an error to showFailure. The selected name and the password must stay in their signals until
 * the end, since the code is sent together with both.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { FormsModule, NgModel } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { lightFormat } from 'date-fns';
import type { ApiResponse } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { AppConfig } from '../../core/config/app-config';
import { PlatformService } from '../../core/platform/platform-service';
import { remember } from '../../core/storage/page-storage';
import { VlmButton } from '../../kit/dialogs/buttons/vlm-button';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmErrorsSlot } from '../../kit/inputs/control/vlm-errors-slot';
import { VlmFocusService } from '../../kit/inputs/control/vlm-focus-service';
import { VlmCodeInput } from '../../kit/inputs/text/vlm-code-input';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmMdPassword } from '../../kit/inputs/text/vlm-md-password';
import { AuthService } from '../../session/auth/auth-service';
import { AuthenticationTokenService } from '../../session/auth/authentication-token-service';
import { SELECTED_USER_KEY } from '../../session/auth/authentication-url-service';
import type { AuthProviders, AuthProviderSettings, LoginResult } from '../../session/auth/login-models';
import { AuthProvider, LoginStatus, MfaType } from '../../session/auth/login-models';
import { USER_CANCELLED, WINDOW_BLOCKED } from '../../session/auth/sign-in-window';
import { SignInFrame } from '../frame/sign-in-frame';
import { SignInEntry } from '../sign-in-entry';
import { ResendLink } from '../../session/auth/security-code/resend-link';

/**
 * The first two are LoginStatus values as well, so showNextStep can store such a status here
 * unchanged.
 */
type Failure = 'loginError' | 'unexpectedError' | 'userCanceledError' | 'windowBlockedError' | 'codeError';

/** What a provider's window can fail with. */
const windowFailures: Record<string, Failure> = {
  [USER_CANCELLED]: 'userCanceledError',
  [WINDOW_BLOCKED]: 'windowBlockedError',
};

/** Signs a user in, step by step: the user name, then a password or a provider, then the second factor's code. */
@Component({
  selector: 'vlm-login-page',
  imports: [
    FormsModule,
    ResendLink,
    RouterLink,
    SignInFrame,
    VlmButton,
    VlmCodeInput,
    VlmContentSpinner,
    VlmErrorsSlot,
    VlmMdInput,
    VlmMdPassword,
    VlmSpinner,
  ],
  templateUrl: './login-page.html',
  styleUrl: './login-page.scss',
})
export class LoginPageComponent {
  private readonly authService = inject(AuthService);
  private readonly authenticationTokenService = inject(AuthenticationTokenService);
  protected readonly signInEntry = inject(SignInEntry);
  private readonly platformService = inject(PlatformService);
  private readonly dialogService = inject(DialogService);
  private readonly vlmSpinnerService = inject(VlmSpinnerService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly vlmFocusService = inject(VlmFocusService);

  protected readonly helpUrl = AppConfig.zentoriaLink;

  /**
   * Starts with the name stored under SELECTED_USER_KEY. usernameSelected takes the same start
   * value and the constructor loads the providers at once, so a returning user need not enter the
   * name again.
   */
  protected readonly username = signal(localStorage.getItem(SELECTED_USER_KEY) ?? '');
  /** Whose ways to sign in are shown; none while the user name is still to be given. */
  protected readonly usernameSelected = signal(this.username());
  protected readonly password = signal('');
  /**
   * Undefined while no code input is rendered, which is why askForCode reaches it with an optional
   * call.
   */
  private readonly mfaCode = viewChild(VlmCodeInput, { read: NgModel });

  private readonly providers = signal<AuthProviders>({});
  protected readonly googleProvider = computed(() => this.providers()[AuthProvider.google]);
  protected readonly microsoftProvider = computed(() => this.providers()[AuthProvider.azureAd]);
  protected readonly hasSsoProvider = computed(() => Boolean(this.googleProvider() ?? this.microsoftProvider()));
  /**
   * Looks for the key and not its value, so a password entry without settings counts too.
   */
  protected readonly hasLoginProvider = computed(() => AuthProvider.password in this.providers());

  protected readonly status = signal<LoginStatus | undefined>(undefined);
  protected readonly failure = signal<Failure | undefined>(undefined);
  protected readonly sendDate = signal(new Date());
  protected readonly sendTime = computed(() => lightFormat(this.sendDate(), 'h:mm:ss a'));
  private readonly maskedPhoneNumber = signal<string | undefined>(undefined);
  private readonly mfaType = signal<MfaType | undefined>(undefined);
  protected readonly isCodeMailed = computed(() => this.mfaType() === MfaType.email);
  /**
   * For the user name "ann" a mailed code gives "to ann", and a texted one with the masked number
   * "**42" gives "via SMS **42". Another type, or none yet, gives undefined.
   */
  protected readonly codeTarget = computed(() => {
    if (this.isCodeMailed()) return `to ${this.usernameSelected()}`;
    return this.mfaType() === MfaType.sms ? `via SMS ${this.maskedPhoneNumber()}` : undefined;
  });

  protected readonly isFirstTime = signal(false);
  protected readonly isLoading1 = signal(false);
  /**
   * Covers a try to sign in and is also the lock that attempt checks; isLoading1 covers the load
   * of the providers.
   */
  protected readonly isLoading2 = signal(false);

  /** Counts the changes of the user, so that providers of an earlier one are dropped. */
  private userChanges = 0;

  constructor() {
    void this.open();
  }

  /** Loads the ways in which the user may sign in. */
  protected async loginEnter(): Promise<void> {
    const username = this.username();
    if (!username) return;
    // The count is kept from before the request. If it was 0 and changeUser makes it 1 meanwhile,
    // isWanted compares 0 with 1 and the late answer is dropped: it neither selects nor stores the
    // old name, and its error is not shown.
    const changes = this.userChanges;
    const isWanted = () => changes === this.userChanges;
    this.isLoading1.set(true);
    try {
      const providers = await this.authService.getAuthenticationProviders(username, this.platformService.device);
      if (!isWanted()) return;
      this.providers.set(providers);
      this.usernameSelected.set(username);
      remember(SELECTED_USER_KEY, username);
    } catch (error) {
      if (isWanted()) this.vlmNotificationService.showFailure('There are was error loading providers list', error);
    } finally {
      // After a change of user the flag may already belong to the next load, so an outdated one
      // must not clear it.
      if (isWanted()) this.isLoading1.set(false);
    }
    this.vlmFocusService.focus('password', 300);
  }

  /** Signs in with the password; the second factor's code is sent, and sent again, by it too. */
  protected async login(skipSuccessMessage = false): Promise<void> {
    if (!this.password()) return;
    // The set-up dialog is awaited inside the try, so isLoading2 stays set and no second sign-in
    // can start while the dialog is open.
    await this.attempt(async () => {
      const result = await this.authService.login(this.usernameSelected(), this.password());
      return result.status === LoginStatus.mfaSetupRequired ? this.mfaSetup(skipSuccessMessage) : result;
    });
  }

  protected mfaCodeEntered(code: string): Promise<void> {
    return this.attempt(() => this.authService.loginWithMfaCode(this.usernameSelected(), this.password(), code));
  }

  protected googleLogin({ clientId = '', androidClientId, iosClientId }: AuthProviderSettings): Promise<void> {
    return this.loginWithProvider(() =>
      this.authService.googleLogin(this.usernameSelected(), clientId, androidClientId, iosClientId),
    );
  }

  protected microsoftLogin({ clientId = '', tenantId = '' }: AuthProviderSettings): Promise<void> {
    return this.loginWithProvider(() => this.authService.microsoftLogin(this.usernameSelected(), clientId, tenantId));
  }

  protected changeUser(): void {
    this.signInEntry.leave();
    // Has to be raised with the reset, or a load still under way would fill in the providers
    // again. That load will then leave isLoading1 alone, so it is cleared below.
    this.userChanges++;
    this.usernameSelected.set('');
    localStorage.removeItem(SELECTED_USER_KEY);
    this.providers.set({});
    this.status.set(undefined);
    this.failure.set(undefined);
    this.password.set('');
    this.isLoading1.set(false);
    this.focusLoginField();
  }

  private async open(): Promise<void> {
    // Not awaited: the providers load while the stored token is being looked up, and the global
    // spinner waits for the token alone.
    if (this.username()) void this.loginEnter();
    else this.focusLoginField();
    this.isFirstTime.set(!(await this.authenticationTokenService.authTokenExists()));
    this.vlmSpinnerService.showGlobalSpinner(false);
  }

  private loginWithProvider(signIn: () => Promise<void>): Promise<void> {
    return this.attempt(async () => {
      // Shown inside the try, so a call that attempt turns away at its lock does not bring up the
      // spinner. On success it is left on for the opening of the program; a failure hides it
      // before the error goes on to showFailure.
      this.vlmSpinnerService.showGlobalSpinner(true);
      try {
        await signIn();
        // A result without a status, which attempt takes for a finished sign-in.
        return {};
      } catch (error) {
        this.vlmSpinnerService.showGlobalSpinner(false);
        throw error;
      }
    });
  }

  /** What is left to be done here after the set-up; whoever was signed in by it has been led on. */
  private async mfaSetup(skipSuccessMessage: boolean): Promise<LoginResult | undefined> {
    const result = await this.dialogService.ask(
      async () => (await import('../mfa-phone-setup-dialog/mfa-phone-setup-dialog')).MfaPhoneSetupDialogComponent,
      { username: this.usernameSelected(), password: this.password(), skipSuccessMessage },
      { size: 'l', escapable: false, dismissable: false },
    );
    // Without a status the dialog has already called enter, and handing the result on would make
    // attempt call it a second time. So a closed dialog and a finished sign-in both give
    // undefined, while a result with a status is passed on for showNextStep.
    return result?.status && result;
  }

  /** One try to sign in. */
  private async attempt(signIn: () => Promise<LoginResult | undefined>): Promise<void> {
    if (this.isLoading2()) return;
    this.failure.set(undefined);
    this.isLoading2.set(true);
    try {
      const result = await signIn();
      if (result?.status) this.showNextStep(result);
      // Where the permissions cannot be loaded the user signs in once more, for which a code is used up by now.
      else if (result && !(await this.signInEntry.enter())) this.status.set(undefined);
    } catch (error) {
      this.showFailure(error);
    } finally {
      this.isLoading2.set(false);
    }
  }

  private showNextStep({ status, maskedPhoneNumber, mfaCommunicationType }: LoginResult): void {
    // These two leave the status as it was, so a failed try keeps the user at the current step
    // with a message instead of moving to another one.
    if (status === LoginStatus.loginError || status === LoginStatus.unexpectedError) {
      this.failure.set(status);
      return;
    }
    this.status.set(status);
    if (status !== LoginStatus.mfaCode) return;
    this.sendDate.set(new Date());
    this.maskedPhoneNumber.set(maskedPhoneNumber);
    this.mfaType.set(mfaCommunicationType);
    this.askForCode();
  }

  private showFailure(error: unknown): void {
    const { status, message } = error as Partial<ApiResponse & Error>;
    // A 403 means a wrong code just at the code step. At the password step the same answer falls
    // through to the lookup by message, where a message that is not in windowFailures ends as
    // unexpectedError.
    const isCode = this.status() === LoginStatus.mfaCode;
    if (status === HttpStatusCode.unauthorized) this.failure.set('loginError');
    else if (status === HttpStatusCode.forbidden && isCode) this.failure.set('codeError');
    else this.failure.set(windowFailures[message ?? ''] ?? 'unexpectedError');
    if (isCode) this.askForCode();
    else this.vlmFocusService.focus('password');
  }

  /** With the last code still there, the first digit of the next one would make a whole and wrong code again. */
  private askForCode(): void {
    this.mfaCode()?.control.setValue('');
    this.vlmFocusService.focus('vlm-code-input', 10);
  }

  private focusLoginField(): void {
    this.vlmFocusService.focus('username', 300);
  }
}
