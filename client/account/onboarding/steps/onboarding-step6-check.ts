/*
 * Checks whether a number that the user already has can be used for texting, and orders its
 * hosting if they go on. check() sends the typed number to the server, turns the answer into one
 * outcome and keeps both for the template. setUp() then works with the number and country of the
 * server's answer, not with the typed text. The workflow's state keeps the typed number for the
 * later steps that show it.
 */
import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AppConfig } from '../../../core/config/app-config';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { StringUtilService } from '../../../core/text/string-util-service';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmPhone } from '../../../kit/inputs/validators/edit-validators';
import { attempt } from '../../../kit/requests/attempt';
import { SmsHostingApiService } from '../api/sms-hosting-api-service';
import type { HostingEligibility } from '../sms-hosting-records';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';

type Outcome = 'alreadyInService' | 'tollFree' | 'notPossible' | 'eligible';

function outcomeOf({ alreadyInService, isToolFree, isHostingEligible, countryCode }: HostingEligibility): Outcome {
  // The order decides when several flags are set: a toll-free number already in service gives
  // 'alreadyInService'.
  if (alreadyInService) return 'alreadyInService';
  if (isToolFree) return 'tollFree';
  // Being eligible is not enough: an eligible number with the country code 'GB' gives
  // 'notPossible', one with 'CA' gives 'eligible'.
  return isHostingEligible && ['US', 'CA'].includes(countryCode) ? 'eligible' : 'notPossible';
}

@Component({
  selector: 'vlm-onboarding-step6-check',
  imports: [FormsModule, TelPipe, VlmButton2, VlmMdInput, VlmPhone],
  templateUrl: './onboarding-step6-check.html',
  styleUrl: './step.scss',
})
export class OnboardingStep6Check {
  private readonly workflow = inject(OnboardingWorkflowService);
  private readonly api = inject(SmsHostingApiService);
  private readonly stringUtilService = inject(StringUtilService);

  protected readonly mail = AppConfig.velmoraMail;
  /**
   * Starts with the number of an earlier check, if the workflow still has one.
   */
  protected readonly phoneNumber = signal(this.workflow.state().phoneNumberToCheck ?? '');
  /** What came of the check, and of which number. */
  protected readonly answer = signal<{ typed: string; given: HostingEligibility; outcome: Outcome } | undefined>(
    undefined,
  );
  protected readonly checking = attempt();
  protected readonly creating = this.workflow.ordering;

  protected async check(): Promise<void> {
    const typed = this.phoneNumber();
    // A second call while a check is running does nothing, nor does a number that is not valid.
    if (this.checking.busy() || !this.stringUtilService.isValidPhoneNumberSpecified(typed)) return;
    // A new check starts the count of verification attempts at zero again, whether or not the
    // request succeeds.
    void this.workflow.update({ phoneNumberToCheck: typed, verificationAttempts: 0 });
    const given = await this.checking.run('There was a problem check phone number.', () =>
      this.api.checkOnbHostingEligibility(typed),
    );
    // After a failed check the former answer stays, and with it the number it was about.
    if (!given) return;
    // The typed number is kept with the outcome, since the input can be edited after the check.
    this.answer.set({ typed, given, outcome: outcomeOf(given) });
    // The provider stored here later decides in the address step which way the letter takes.
    void this.workflow.update({ hostingProvider: given.hostingProvider, countryCode: given.countryCode });
  }

  protected checkAnother(): void {
    this.phoneNumber.set('');
    this.answer.set(undefined);
  }

  protected async setUp({ countryCode, phoneNumber }: HostingEligibility): Promise<void> {
    const isTaken = await this.workflow.order('There was a problem take phone number.', phoneNumber, () =>
      this.api.onbCreateHostedPhoneNumber(countryCode, phoneNumber),
    );
    if (isTaken) this.workflow.workflowEvent({ step: 'step-finish' });
  }
}
