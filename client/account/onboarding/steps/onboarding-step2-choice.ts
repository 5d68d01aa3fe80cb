/*
 * Lets the user choose between two roads, and the choice is nothing more than the step that is
 * sent to the workflow. A new number goes on to the search in 'step3-number', an existing office
 * number to the check in 'step6-check'. No choice is stored here.
 */
import { Component, inject } from '@angular/core';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';

@Component({
  selector: 'vlm-onboarding-step2-choice',
  template: `
    <h2>Which number do you want to text with?</h2>
    <p>Your customers see it on every text.</p>
    <div class="step__roads">
      <button type="button" (click)="workflow.workflowEvent({ step: 'step3-number' })">
        <i class="fas fa-plus" aria-hidden="true"></i>
        <b>A new number</b>
        <span>Choose one near you and have it ready in a minute.</span>
      </button>
      <button type="button" (click)="workflow.workflowEvent({ step: 'step6-check' })">
        <i class="fas fa-building" aria-hidden="true"></i>
        <b>Our office number</b>
        <span>Text from the number that your customers know. Calls go on as before.</span>
      </button>
    </div>
  `,
  styleUrl: './step.scss',
})
export class OnboardingStep2Choice {
  protected readonly workflow = inject(OnboardingWorkflowService);
}
