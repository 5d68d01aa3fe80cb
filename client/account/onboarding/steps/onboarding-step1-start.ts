/*
 * Greets the user at the start of the set-up and sends the workflow to 'step2-choice' when the
 * button is pressed. It reads nothing from the workflow's state and changes nothing in it
 * directly.
 */
import { Component, inject } from '@angular/core';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';

@Component({
  selector: 'vlm-onboarding-step1-start',
  imports: [VlmButton2],
  template: `
    <div class="step__greeting">
      <img src="vlm-assets/images/onboarding/art-q-clouds.svg" alt="" />
      <h2>Welcome!</h2>
      <p>We’re glad to have you. Let’s set up your first Dashboard.</p>
      <vlm-button2 class="vlm-solid" (onClick)="workflow.workflowEvent({ step: 'step2-choice' })"
        >GET STARTED</vlm-button2
      >
    </div>
  `,
  styleUrl: './step.scss',
})
export class OnboardingStep1Start {
  protected readonly workflow = inject(OnboardingWorkflowService);
}
