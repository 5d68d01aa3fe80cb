/*
 * Opens the Letter of Authorization inside the page and turns the events of the HelloSign client
 * into steps of the workflow. open() reads the address and client id from the workflow's state,
 * loads the client and registers the handlers before it opens the letter. Signing leads to
 * finish(), closing unsigned leads back to the check, and a failure to open leads to the address
 * form. A spinner covers the time until the letter is ready.
 */
import type { ElementRef } from '@angular/core';
import { afterNextRender, Component, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { timer } from 'rxjs';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';
import { createHelloSignClient, skipDomainVerification } from './hello-sign';

/**
 * The events that get a handler in open(); the clean-up goes through the same list, so a new
 * handler needs its event here too.
 */
const events = ['sign', 'close', 'ready'] as const;

@Component({
  selector: 'vlm-onboarding-step6-hellosign',
  imports: [TelPipe, VlmContentSpinner],
  template: `
    <h2>Set up your number</h2>
    <p>
      To protect everyone, we need a signed Letter of Authorization (LOA) giving Velmora permission to route messaging
      traffic for <span class="vlm-numbers">{{ workflow.state().phoneNumberToCheck | vlmTel }}</span>.
    </p>
    <div #holder class="vlm-hello-sign" [class.vlm-hello-sign__ready]="isReady()"></div>
    <vlm-content-spinner local [show]="!isReady()" />
  `,
  styleUrls: ['./step.scss', './onboarding-step6-hellosign.scss'],
})
export class OnboardingStep6Hellosign {
  protected readonly workflow = inject(OnboardingWorkflowService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly holder = viewChild.required<ElementRef<HTMLElement>>('holder');
  protected readonly isReady = signal(false);

  constructor() {
    // The holder exists only once the view has been rendered, and the required viewChild throws if
    // it is read earlier.
    afterNextRender(() => void this.open());
  }

  private async open(): Promise<void> {
    const { signUrl, signatureClientId: clientId = '' } = this.workflow.state();
    // A letter that was signed, or whose address is none of the web, can't be shown.
    if (!signUrl || !/^https?:/i.test(signUrl)) {
      this.workflow.workflowEvent({ step: 'step6-select-sign' });
      return;
    }
    try {
      const client = await createHelloSignClient();
      // The package is loaded on demand, and the user may leave meanwhile. Without this test the
      // letter would be opened in a container that is no longer shown.
      if (this.destroyRef.destroyed) return;
      this.destroyRef.onDestroy(() => {
        // The handlers go first, so that closing the client here can't reach the 'close' handler
        // and send the workflow to 'step6-check'.
        for (const event of events) client.off(event);
        client.close();
      });
      // The frame closes after the signature too.
      let isSigned = false;
      client.on('sign', () => {
        // A repeated 'sign' must not finish twice.
        if (!isSigned) void this.finish();
        isSigned = true;
      });
      client.on('close', () => {
        if (!isSigned) this.workflow.workflowEvent({ step: 'step6-check' });
      });
      client.on('ready', () => {
        // The spinner stays for half a second more. The DestroyRef is passed explicitly because
        // this handler runs outside an injection context.
        timer(500)
          .pipe(takeUntilDestroyed(this.destroyRef))
          .subscribe(() => this.isReady.set(true));
      });
      client.open(signUrl, { clientId, container: this.holder().nativeElement, skipDomainVerification });
    } catch (error) {
      this.vlmNotificationService.showFailure('There was a problem opening the letter.', error);
      this.workflow.workflowEvent({ step: 'step7-address-own' });
    }
  }

  private async finish(): Promise<void> {
    // The address is cleared before the step changes, so a letter that has been signed is not
    // opened again.
    await this.workflow.update({ signUrl: '', signatureClientId: '' });
    this.workflow.workflowEvent({ step: 'step9-await-loa-bw' });
  }
}
