/*
 * Tells the user to whom the letter was sent and waits for that person to sign. Name and e-mail
 * address come from the request that the address step stored in the workflow, so that step has to
 * come first. HostingWait does the checking, and afterSignature decides where a status leads.
 */
import { Component, computed, inject } from '@angular/core';
import { AppConfig } from '../../../core/config/app-config';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';
import { afterSignature } from './after-signature';
import { HostingWait } from './hosting-wait';

/** Waits for somebody else's signature. */
@Component({
  selector: 'vlm-onboarding-step9-await-loa-tp',
  imports: [HostingWait],
  template: `
    <h2>LOA sent — Awaiting signature</h2>
    <p>
      The LOA was sent to {{ signer()?.email }}. It will come from HelloSign. Please ask {{ name() }} to check their
      spam/junk folder if they do not see it in their inbox. It can take up to 15 minutes to hit your inbox.
    </p>
    <p>Once {{ name() }} has signed, check back here to continue!</p>
    <p>
      Can’t find it? Contact us at <a href="mailto:{{ mail }}">{{ mail }}</a> or {{ phone }}.
    </p>
    <vlm-hosting-wait [next]="next" />
  `,
  styleUrl: './step.scss',
})
export class OnboardingStep9AwaitLoaTp {
  private readonly workflow = inject(OnboardingWorkflowService);
  protected readonly signer = computed(() => this.workflow.state().onboardingLoaRequest);
  protected readonly name = computed(() => `${this.signer()?.firstName} ${this.signer()?.lastName}`);
  protected readonly mail = AppConfig.velmoraMail;
  protected readonly phone = AppConfig.velmoraPhone;
  /**
   * Handed over as a function and not called here; HostingWait calls it with each status it takes
   * in.
   */
  protected readonly next = afterSignature;
}
