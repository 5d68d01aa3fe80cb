/*
 * Decides whether a visitor sees the e-mail check or the number set-up, and keeps that choice up
 * to date. After a short delay start() reads the permissions, works out whether the visitor is
 * signed in to the account in question, and sends the code of an e-mail link if there is one. The
 * answer to that code, a server event and a check after the hub reconnects all end in
 * setVerified(), which writes the signals that step() is computed from.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { timer } from 'rxjs';
import { AppConfig } from '../../../core/config/app-config';
import { NavigationService } from '../../../core/navigation/navigation-service';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmSpinnerService } from '../../../kit/dialogs/spinners/vlm-spinner-service';
import { ServerEventsService } from '../../../session/events/server-events-service';
import { SignalRService } from '../../../session/hub/signal-r-service';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { SmsHostingApiService } from '../api/sms-hosting-api-service';
import { SmsHostingNavigationService } from '../sms-hosting-navigation-service';
import { OnboardingWorkflow } from '../workflow/onboarding-workflow';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';

/** Until then the user may still be on the way to another page. */
const startDelay = 800;
/**
 * Steps that keep the header on small screens; a workflow event with another step hides it.
 */
const stepsWithHeader = ['step0-notadmin', 'step1-start', 'step2-start'];

/** Where a new account begins: the address is verified, then a number set up. */
@Component({
  selector: 'vlm-onboarding-page',
  imports: [OnboardingWorkflow, VlmButton2],
  templateUrl: './onboarding-page.html',
  styleUrl: './onboarding-page.scss',
  providers: [OnboardingWorkflowService],
})
export class OnboardingPage {
  protected readonly permissionsService = inject(PermissionsService);
  private readonly navigationService = inject(NavigationService);
  private readonly smsHostingNavigationService = inject(SmsHostingNavigationService);
  private readonly serverEventsService = inject(ServerEventsService);
  private readonly signalRService = inject(SignalRService);
  private readonly api = inject(SmsHostingApiService);
  private readonly vlmSpinnerService = inject(VlmSpinnerService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly params = inject(ActivatedRoute).snapshot.params;
  private readonly subscriptions = unsubscribeAll();

  protected readonly mail = AppConfig.velmoraMail;
  /** Opened by the link of an e-mail, perhaps by somebody who is not signed in. */
  protected readonly isEmailVerification = this.navigationService.isEmailVerification();
  protected readonly isStarted = signal(false);
  /** The account that this is about is that of the signed-in user. */
  protected readonly isLogged = signal(false);
  protected readonly isEmailVerified = signal(false);
  protected readonly isEmailVerificationError = signal(false);
  /**
   * Undefined until start() has read the permissions, so neither view flashes up too early. A page
   * opened by an e-mail link stays at 'email-verification' even after success, since
   * isEmailVerification does not change.
   */
  protected readonly step = computed(() => {
    if (!this.isStarted()) return undefined;
    const isReady = this.isLogged() && this.isEmailVerified() && !this.isEmailVerification;
    return isReady ? 'onboarding' : 'email-verification';
  });
  protected readonly showHeaderOnMobile = signal(true);

  constructor() {
    this.vlmSpinnerService.showGlobalSpinner(false);
    // Injected here and not in the timer's callback, because inject() throws outside an injection
    // context. The same holds for takeUntilDestroyed() without an argument.
    const workflow = inject(OnboardingWorkflowService);
    timer(startDelay)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        // Subscribed before start() can turn step() to 'onboarding', so no step sent from then on
        // is missed.
        this.subscriptions['steps'] = workflow.subscribeWorkflowEvent(({ step }) =>
          this.showHeaderOnMobile.set(stepsWithHeader.includes(step)),
        );
        void this.start();
      });
  }

  protected logIn(): void {
    // Somebody else may be signed in.
    if (this.permissionsService.permissions) void this.permissionsService.logout();
    else this.navigationService.navigateToLocalLogin(true);
  }

  protected getStarted(): void {
    // Told before the navigation: the service keeps the last step and hands it to whoever
    // subscribes later.
    this.smsHostingNavigationService.stepChanged('step2-start');
    this.navigationService.navigateToSmsHosting();
  }

  protected complete(): void {
    if (this.permissionsService.currentLocation) this.navigationService.navigateToQueue();
  }

  private async start(): Promise<void> {
    const permissions = await this.permissionsService.getPermissionsOrNotLoggedAsync();
    // The page may have been left during the request; going on would subscribe on behalf of a
    // component that is gone.
    if (this.destroyRef.destroyed) return;
    const { accountId, code } = this.params as { accountId?: string; code?: string };
    // Route parameters are strings, hence Number(). With accountId '42' in the link, a user of
    // account 42 counts as logged and one of account 43 does not; without an accountId, being
    // signed in is enough.
    this.isLogged.set(Boolean(permissions) && (!accountId || Number(accountId) === permissions?.accountId));
    if (this.isLogged()) {
      this.subscriptions['verified'] = this.serverEventsService.subscribeOnAccountEmailVerifiedChanged((isVerified) =>
        this.setVerified(isVerified),
      );
      this.subscriptions['hub'] = this.signalRService.listening$.subscribe(() => void this.catchUp());
    }
    // With an e-mail link the flag stays false until verify() has its answer, whatever the
    // permissions say.
    if (!this.isEmailVerification) this.isEmailVerified.set(Boolean(permissions?.isEmailVerified));
    this.isStarted.set(true);
    // Runs after isStarted is set, so the e-mail view is already chosen while the code is being
    // checked.
    if (this.isEmailVerification && accountId && code) await this.verify(Number(accountId), code);
  }

  /** The link may have been opened while the hub was away, as on a phone that showed the e-mail. */
  private async catchUp(): Promise<void> {
    // Nothing to catch up on when the link itself is being handled here, or when the address is
    // known to be verified.
    if (this.isEmailVerification || this.isEmailVerified()) return;
    const permissions = await this.permissionsService.reloadPermissions();
    if (permissions?.isEmailVerified && !this.destroyRef.destroyed) this.setVerified(true);
  }

  private async verify(accountId: number, code: string): Promise<void> {
    this.vlmSpinnerService.showGlobalSpinner(true);
    try {
      const { result } = await this.api.verifyEmail(accountId, code);
      this.setVerified(result);
    } catch (error) {
      console.warn('The address was not verified.', error);
      // A failed call is shown just like a refused code.
      this.setVerified(false);
    } finally {
      this.vlmSpinnerService.showGlobalSpinner(false);
    }
  }

  private setVerified(isVerified: boolean): void {
    this.isEmailVerified.set(isVerified);
    this.isEmailVerificationError.set(!isVerified);
    // The permissions belong to the signed-in user, so they are marked only if the verified
    // account is that user's own.
    if (isVerified && this.isLogged()) this.permissionsService.setEmailVerified();
  }
}
