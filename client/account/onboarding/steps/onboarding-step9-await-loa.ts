/*
 * Shows where the letter was sent and, if asked to, waits for the signature through HostingWait.
 * The number and the e-mail address are read from the workflow's state, and afterSignature picks
 * the step for each status.
 */
import { booleanAttribute, Component, inject, input } from '@angular/core';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';
import { afterSignature } from './after-signature';
import { HostingWait } from './hosting-wait';

/** Waits for the signature of a letter that came by e-mail. */
@Component({
  selector: 'vlm-onboarding-step9-await-loa',
  imports: [HostingWait, TelPipe],
  template: `
    <h2>Awaiting LOA signature</h2>
    <p>
      The LOA for <span class="vlm-numbers">{{ workflow.state().phoneNumberToCheck | vlmTel }}</span> was sent to
      {{ workflow.state().onboardingLoaRequest?.email }}. It will come from HelloSign and can take 15 minutes to arrive.
    </p>
    <p>Once it is signed, this page goes on by itself. You can also close it and come back later.</p>
    @if (checkStatus()) {
      <vlm-hosting-wait [next]="next" />
    }
  `,
  styleUrl: './step.scss',
})
export class OnboardingStep9AwaitLoa {
  /**
   * While this is false, HostingWait is not created, so its checks and its buttons are absent too.
   * The bare attribute counts as true.
   */
  readonly checkStatus = input(false, { transform: booleanAttribute });

  protected readonly workflow = inject(OnboardingWorkflowService);
  protected readonly next = afterSignature;
}
