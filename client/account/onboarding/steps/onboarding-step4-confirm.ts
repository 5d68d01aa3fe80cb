/*
 * Shows the number that was chosen before and buys it through the workflow's order(). Number and
 * country come from the workflow's state, and the step changes to 'step4-success' only if order()
 * gives a true result. Otherwise the user stays here with the same number.
 */
import { Component, computed, inject } from '@angular/core';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { SmsHostingApiService } from '../api/sms-hosting-api-service';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';

@Component({
  selector: 'vlm-onboarding-step4-confirm',
  imports: [TelPipe, VlmButton2],
  template: `
    <h2>Is this your new number?</h2>
    <p>You will text with it. Callers hear a message, which you can change under Receptionist.</p>
    <div class="step__result">
      <h2 class="vlm-numbers">{{ phone() | vlmTel }}</h2>
      <vlm-button2 class="vlm-solid" [loading]="buying.busy()" (onClick)="buy()">Get This Number</vlm-button2>
    </div>
  `,
  styleUrl: './step.scss',
})
export class OnboardingStep4Confirm {
  private readonly workflow = inject(OnboardingWorkflowService);
  private readonly api = inject(SmsHostingApiService);
  /**
   * This belongs to the workflow and not to this component; other steps that place orders show the
   * same busy state.
   */
  protected readonly buying = this.workflow.ordering;
  protected readonly phone = computed(() => this.workflow.state().phone ?? '');

  protected async buy(): Promise<void> {
    const { countryCode = 'US' } = this.workflow.state();
    // Read once, so that order() and the purchase get the same number.
    const phone = this.phone();
    const isBought = await this.workflow.order('There was a problem getting your number.', phone, () =>
      this.api.purchasePhoneNumber(countryCode, phone),
    );
    if (isBought) this.workflow.workflowEvent({ step: 'step4-success' });
  }
}
