/*
 * Shows how far hosting and registration have come for the current location, and starts the
 * connecting of its number. The displayed states are computed from the inputs and the permissions;
 * a rejected registration is looked up on the server only when the permissions report issues.
 * connect() runs in a fixed order: confirm, check the number, save a fresh set-up state, open the
 * workflow dialog, then tell the parent to reload.
 */
import { Component, computed, DestroyRef, inject, input, output, resource } from '@angular/core';
import { AppConfig } from '../../../core/config/app-config';
import { VlmPageLink } from '../../../core/navigation/directives/page-link';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../../kit/dialogs/dialog-service';
import { attempt } from '../../../kit/requests/attempt';
import { VlmEmailUs } from '../../../portal';
import { PhoneNumberType } from '../../../session/permissions/permissions';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { UserService } from '../../../session/preferences/user-service';
import { AccountTendlcApiService } from '../../tendlc/api/account-tendlc-api-service';
import { TenDlcStage } from '../../tendlc/tendlc-state';
import { SmsHostingApiService } from '../api/sms-hosting-api-service';
import type { OnboardingStatus, SmsHostingState } from '../sms-hosting-records';
import { HostingProvider, isHosted, isWithCarrier } from '../sms-hosting-records';
import { ReadyAlert } from '../steps/ready-alert';
import { OnboardingWorkflowDialogComponent } from '../workflow/onboarding-workflow-dialog';
import { OnboardingConnectConfirmComponent } from './onboarding-connect-confirm-dialog';

/** Greets the account, and leads through the two steps that a dashboard takes before it may text. */
@Component({
  selector: 'vlm-onboarding-welcome',
  imports: [ReadyAlert, VlmButton2, VlmEmailUs, VlmPageLink],
  templateUrl: './onboarding-welcome.html',
  styleUrl: './onboarding-welcome.scss',
})
export class OnboardingWelcome {
  readonly notifyPhone = input<string>();
  readonly onboardingStatus = input<OnboardingStatus>();
  /** Of whoever has to sign the letter. */
  readonly signerEmail = input<string>();
  /** The set-up was gone through, however far. */
  readonly onConnected = output();

  protected readonly permissionsService = inject(PermissionsService);
  private readonly tendlcApiService = inject(AccountTendlcApiService);
  private readonly smsHostingApiService = inject(SmsHostingApiService);
  private readonly dialogService = inject(DialogService);
  private readonly userService = inject(UserService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly mail = AppConfig.velmoraMail;
  protected readonly phone = AppConfig.velmoraPhone;
  protected readonly guide = `${AppConfig.zentoriaLink}/getting-started`;
  protected readonly location = computed(() => this.permissionsService.currentLocation);
  protected readonly isHostedNumber = computed(() => this.location()?.phoneNumberType === PhoneNumberType.SmsHosted);
  protected readonly isHostingCompleted = computed(() => isHosted(this.onboardingStatus()));
  /**
   * A status not yet loaded is not pending, but 'failed' is: the set-up was begun and has not
   * reached its end.
   */
  protected readonly isHostingPending = computed(() => {
    const status = this.onboardingStatus();
    return status !== undefined && status !== 'notStarted' && !isHosted(status);
  });
  protected readonly isWithCarrier = computed(() => isWithCarrier(this.onboardingStatus()));

  /** Carriers at Twilio wait for the approval, the others for the submission alone. */
  protected readonly registration = computed(() => {
    // Twilio with the nag bar on gives 'inReview' once submitted and 'open' before; with it off,
    // 'done'. Another carrier gives 'open' until submitted, then 'submitted' while the nag bar is
    // on and 'done' after. Missing permissions therefore read as 'open' for a carrier other than
    // Twilio.
    const { isTenDlcSubmitted, showTenDLCNagBar } = this.permissionsService.permissions ?? {};
    const isTwilio = this.location()?.carrierId === HostingProvider.Twilio;
    if (isTwilio ? showTenDLCNagBar : !isTenDlcSubmitted) return isTenDlcSubmitted ? 'inReview' : 'open';
    return showTenDLCNagBar ? 'submitted' : 'done';
  });
  /**
   * Undefined params leave a resource idle, so without issues no request goes out. The plain id
   * compares equal from one permissions update to the next, which keeps the loader from running
   * again.
   */
  private readonly tendlcState = resource({
    // An object made here would differ with each text that arrives, since that changes the permissions.
    params: () =>
      this.permissionsService.permissions?.hasTenDLCIssues ? this.permissionsService.currentLocationId : undefined,
    loader: () => this.tendlcApiService.getTenDlcState(),
  });
  /**
   * Looks at the first use case alone. While loading, after a failure or with an empty list this
   * is false.
   */
  protected readonly isTenDlcRejected = computed(
    () => this.tendlcState.hasValue() && this.tendlcState.value().useCases[0]?.stage === TenDlcStage.rejected,
  );

  protected readonly connecting = attempt();

  protected async connect(): Promise<void> {
    // Held for the whole run, so that each later step means the location the user confirmed, even
    // if the current one changes meanwhile.
    const location = this.location();
    if (!location) return;
    if (!(await this.dialogService.ask(OnboardingConnectConfirmComponent, undefined, { size: 'm' }))) return;
    // Read before setSmsHostingState() below replaces it. A letter saved for another location is
    // dropped.
    const before = await this.userService.getSmsHostingState<SmsHostingState>();
    // A letter that is sent again is mostly the same one.
    const letter = before.locationId === location.id ? before.onboardingLoaRequest : undefined;
    const number = await this.connecting.run('There was a problem check phone number.', () =>
      this.smsHostingApiService.checkOnbHostingEligibility(location.phoneNumber),
    );
    // Meanwhile the user may have gone elsewhere.
    if (!number || this.destroyRef.destroyed || this.location()?.id !== location.id) return;
    // Starts at the choice of who signs, since the number is already known, and resets the
    // attempts and the signing data. The country of an earlier letter wins: a letter with 'CA'
    // keeps 'CA' whatever the eligibility check answered.
    const state: Partial<SmsHostingState> = {
      currentStep: 'step6-select-sign',
      locationId: location.id,
      phoneNumberToCheck: location.phoneNumber,
      hostingProvider: location.carrierId as HostingProvider,
      loa: {},
      verificationAttempts: 0,
      countryCode: letter?.countryCode ?? number.countryCode,
      onboardingLoaRequest: letter,
    };
    // Awaited before the dialog opens, which is itself handed nothing but connectMode.
    await this.userService.setSmsHostingState(state);
    await this.dialogService.ask(
      OnboardingWorkflowDialogComponent,
      { connectMode: true },
      { size: 'l', escapable: false, dismissable: false },
    );
    // Sent however the dialog was closed, as the status may have moved in either case. An output
    // must not emit after its component is destroyed; Angular throws then.
    if (!this.destroyRef.destroyed) this.onConnected.emit();
  }
}
