/*
 * Tells the user how far the number is after the signature: ready, failed or still being worked
 * on. It makes no request for the status itself; the constructor joins the hosting groups, and
 * followHosting then writes each reported status into a signal that the template reads. The button
 * leads to 'step-finish' in all three cases.
 */
import { booleanAttribute, Component, computed, inject, input, signal } from '@angular/core';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { isHosted } from '../sms-hosting-records';
import { followHosting, injectHostingGroups } from '../workflow/hosting-group';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';
import { HostingFailed } from './hosting-failed';

/** The letter is signed; the number may text already, or will soon. */
@Component({
  selector: 'vlm-onboarding-step10-loa-signed',
  imports: [HostingFailed, VlmButton2],
  template: `
    <div class="step__greeting">
      <img src="vlm-assets/images/onboarding/art-planes.svg" alt="" />
      @if (isReady()) {
        <h2>All set!</h2>
        <p>Your new number is set up and ready for texting.</p>
      } @else {
        <h2>LOA successfully signed!</h2>
        @if (status() === 'failed') {
          <vlm-hosting-failed />
        } @else {
          <p>
            We’ve received your LOA and are now working to set up your phone number. This can sometimes take a few
            hours. In the meantime, you can set up your profile, create some users, and add some contacts.
          </p>
        }
      }
      <vlm-button2 class="vlm-solid" (onClick)="workflow.workflowEvent({ step: 'step-finish' })">
        {{ addNumberMode() ? 'GO TO QUEUE' : 'GO TO APP' }}
      </vlm-button2>
    </div>
  `,
  styleUrl: './step.scss',
})
export class OnboardingStep10LoaSigned {
  readonly isCompleted = input(false, { transform: booleanAttribute });
  readonly addNumberMode = input(false, { transform: booleanAttribute });

  protected readonly workflow = inject(OnboardingWorkflowService);
  protected readonly status = signal<string | undefined>(undefined);
  /**
   * The input wins: with isCompleted set, the number counts as ready before a status has come in,
   * and also if 'failed' is reported.
   */
  protected readonly isReady = computed(() => this.isCompleted() || isHosted(this.status()));

  constructor() {
    // Both ids are read once, so this screen keeps to the location it was created with, unlike
    // HostingWait, which reads it from the state anew.
    const { locationId, hostedNumberOrderId } = this.workflow.state();
    injectHostingGroups()(locationId, hostedNumberOrderId);
    followHosting(
      () => locationId,
      (status) => this.status.set(status),
    );
  }
}
