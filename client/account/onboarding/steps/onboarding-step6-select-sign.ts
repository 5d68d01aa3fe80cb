/*
 * Asks who will sign the letter and passes the answer on purely as the next step:
 * 'step7-address-own' if the user signs, 'step7-address-another' if somebody else does. The number
 * shown is the one that was typed for the check, read from the workflow's state. Nothing is stored
 * here, so the difference between the two roads lives only in the step's name.
 */
import { Component, inject } from '@angular/core';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';

@Component({
  selector: 'vlm-onboarding-step6-select-sign',
  imports: [TelPipe],
  template: `
    <h2>Who signs the Letter of Authorization?</h2>
    <p>
      With it the owner of <span class="vlm-numbers">{{ workflow.state().phoneNumberToCheck | vlmTel }}</span> allows us
      to carry its texts. It has to be somebody who may sign for the business.
    </p>
    <div class="step__roads">
      <button type="button" (click)="workflow.workflowEvent({ step: 'step7-address-own' })">
        <i class="fas fa-signature" aria-hidden="true"></i>
        <b>I’ll sign it</b>
        <span>It takes two minutes.</span>
      </button>
      <button type="button" (click)="workflow.workflowEvent({ step: 'step7-address-another' })">
        <i class="fas fa-paper-plane" aria-hidden="true"></i>
        <b>Somebody else will</b>
        <span>We’ll send the letter to them by email.</span>
      </button>
    </div>
  `,
  styleUrl: './step.scss',
})
export class OnboardingStep6SelectSign {
  protected readonly workflow = inject(OnboardingWorkflowService);
}
