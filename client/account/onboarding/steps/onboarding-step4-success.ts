/*
 * Confirms that the new number is ready and sends the workflow to 'step-finish' when the button is
 * pressed. The text is fixed: no status is asked for here, so this step has to be reached after a
 * successful purchase.
 */
import { Component, inject } from '@angular/core';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';

@Component({
  selector: 'vlm-onboarding-step4-success',
  imports: [VlmButton2],
  template: `
    <div class="step__greeting">
      <img src="vlm-assets/images/onboarding/art-planes.svg" alt="" />
      <h2>All set!</h2>
      <p>Your new number is set up and ready for texting.</p>
      <vlm-button2 class="vlm-solid" (onClick)="workflow.workflowEvent({ step: 'step-finish' })"
        >Go To Queue</vlm-button2
      >
    </div>
  `,
  styleUrl: './step.scss',
})
export class OnboardingStep4Success {
  protected readonly workflow = inject(OnboardingWorkflowService);
}
