/*
 * Asks the server for the hosting status of the workflow's location and passes the status to
 * take(), where the parent's next function names the step to go to. The same path is taken by a
 * status that followHosting reports. A check runs on init, on each emission of listening$ and on a
 * press of the button. Only a checked answer fills hosting, while both sources set status.
 */
import type { OnInit } from '@angular/core';
import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { timer } from 'rxjs';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { attempt } from '../../../kit/requests/attempt';
import { SignalRService } from '../../../session/hub/signal-r-service';
import { SmsHostingApiService } from '../api/sms-hosting-api-service';
import type { HostingStatus, OnboardingStatus } from '../sms-hosting-records';
import { followHosting, injectHostingGroups } from '../workflow/hosting-group';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';
import { HostingFailed } from './hosting-failed';

/** What a screen has just learned is seen for a moment before the next one comes. */
const stepDelay = 600;

/** Waits with the user for what others have to do for the number, and goes on when it is done. */
@Component({
  selector: 'vlm-hosting-wait',
  imports: [HostingFailed, VlmButton2],
  template: `
    @if (status() === 'failed') {
      <vlm-hosting-failed />
    }
    <vlm-button2 class="vlm-solid" [loading]="checking.busy()" (onClick)="check()">Check Again</vlm-button2>
    <vlm-button2 class="vlm-outline" (onClick)="workflow.workflowEvent({ step: 'close' })">Close</vlm-button2>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
    }
  `,
})
export class HostingWait implements OnInit {
  /** The step that a status leads to; none for one that has to be waited out. */
  readonly next = input.required<(status: OnboardingStatus) => string | undefined>();

  protected readonly workflow = inject(OnboardingWorkflowService);
  private readonly api = inject(SmsHostingApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly signalRService = inject(SignalRService);
  private readonly joinGroups = injectHostingGroups();
  private readonly subscriptions = unsubscribeAll();

  /** As the server has answered it last. */
  readonly hosting = signal<HostingStatus | undefined>(undefined);
  protected readonly status = signal<OnboardingStatus | undefined>(undefined);
  protected readonly checking = attempt();

  constructor() {
    // The location is given as a function, so it is read from the workflow's state when
    // followHosting asks and not fixed at construction.
    followHosting(
      () => this.workflow.state().locationId,
      (status) => this.take(status),
    );
  }

  ngOnInit(): void {
    const { locationId, hostedNumberOrderId } = this.workflow.state();
    this.joinGroups(locationId, hostedNumberOrderId);
    this.subscriptions['hub'] = this.signalRService.listening$.subscribe(() => void this.check());
    void this.check();
  }

  protected async check(): Promise<void> {
    const { locationId } = this.workflow.state();
    // Without a location there is nothing to ask for, so status and hosting stay as they are.
    if (!locationId) return;
    const answer = await this.checking.run('There was a problem check phone number status.', () =>
      this.api.getOnbHostingStatus(locationId),
    );
    // The user may leave while the request runs. A late answer would otherwise start the timer
    // below for a screen that is gone and move the workflow on.
    if (!answer || this.destroyRef.destroyed) return;
    this.hosting.set(answer);
    this.take(answer.status);
  }

  private take(status: OnboardingStatus): void {
    this.status.set(status);
    const step = this.next()(status);
    if (!step) return;
    // Two statuses can come within the 600 ms, say one from a check and one from followHosting.
    // Dropping the earlier timer leaves one workflowEvent, for the later step.
    this.subscriptions['next']?.unsubscribe();
    this.subscriptions['next'] = timer(stepDelay).subscribe(() => this.workflow.workflowEvent({ step }));
  }
}
