/*
 * Shows that the letter is signed and leaves the waiting to HostingWait, which gets the function
 * that picks the next step. The template reads that child's hosting signal, so the offer to send a
 * text appears only after a first successful check. Such a check needs a location, which is why
 * the template can assert that locationId is set.
 */
import { booleanAttribute, Component, inject, input } from '@angular/core';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import type { OnboardingStatus } from '../sms-hosting-records';
import { isHosted } from '../sms-hosting-records';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';
import { HostingWait } from './hosting-wait';
import { ReadyAlert } from './ready-alert';

/** Waits for the carrier, who has the signed letter. */
@Component({
  selector: 'vlm-onboarding-step9-await-loa-bw',
  imports: [HostingWait, ReadyAlert, TelPipe],
  template: `
    <h2>LOA successfully signed!</h2>
    <p>
      We’ve received your LOA and are setting up
      <span class="vlm-numbers">{{ workflow.state().phoneNumberToCheck | vlmTel }}</span>. This can take up to a few
      hours. You can close this and go on with {{ addNumberMode() ? 'your work' : 'your account' }}.
    </p>
    @if (wait.hosting(); as hosting) {
      <vlm-ready-alert
        question="Shall we text you when your number is ready?"
        button="Text Me"
        failure="There was a problem check phone number status."
        [locationId]="workflow.state().locationId!"
        [notifyPhone]="hosting.readyNotificationPhoneNumber"
      />
    }
    <vlm-hosting-wait #wait [next]="next" />
  `,
  styleUrl: './step.scss',
})
export class OnboardingStep9AwaitLoaBw {
  readonly addNumberMode = input(false, { transform: booleanAttribute });

  protected readonly workflow = inject(OnboardingWorkflowService);
  /**
   * Any status that isHosted() does not accept gives undefined, and HostingWait then stays on this
   * screen. An accepted one leads to 'step-finish'.
   */
  protected readonly next = (status: OnboardingStatus) => (isHosted(status) ? 'step-finish' : undefined);
}
