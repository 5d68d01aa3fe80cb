import { DestroyRef, inject, Service, signal } from '@angular/core';
import type { Subscription } from 'rxjs';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { WizardSteps } from '../../../core/lifecycle/wizard-steps';
import { attempt } from '../../../kit/requests/attempt';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { UserService } from '../../../session/preferences/user-service';
import { SmsHostingNavigationService } from '../sms-hosting-navigation-service';
import type { HostedPhoneNumber, SmsHostingState } from '../sms-hosting-records';

export interface WorkflowEvent {
  step: string;
}

/**
 * Takes the screens of one number set-up from step to step, and keeps what they have learned. Whoever shows a workflow
 * provides it.
 */
@Service({ autoProvided: false })
export class OnboardingWorkflowService extends WizardSteps<string, 'close' | 'step-finish'> {
  private readonly userService = inject(UserService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly subscriptions = unsubscribeAll();
  private readonly known = signal<Partial<SmsHostingState>>({});
  /** As it is stored, from the start of the workflow on. */
  readonly state = this.known.asReadonly();
  /** Orders a number or its letter. Until that is answered no step leads back, where it could be ordered again. */
  readonly ordering = attempt('Admin');

  constructor() {
    super('', ['close', 'step-finish']);
    this.subscriptions['navigation'] = inject(SmsHostingNavigationService).subscribeStepChanged((step) =>
      this.workflowEvent({ step }),
    );
  }

  workflowEvent({ step }: WorkflowEvent): void {
    this.notifyWizardState(`action:${step}`);
  }

  /** Tells the last event at once, then each next one. */
  subscribeWorkflowEvent(callback: (event: WorkflowEvent) => void): Subscription {
    if (this.last) callback({ step: this.last });
    return this.subscribeWizardState(callback);
  }

  async load(): Promise<Partial<SmsHostingState>> {
    const state = await this.userService.getSmsHostingState<SmsHostingState>();
    this.known.set(state);
    return state;
  }

  async update(part: Partial<SmsHostingState>): Promise<void> {
    this.known.update((state) => ({ ...state, ...part }));
    await this.userService.updateSmsHostingState(part);
  }

  async keepDashboard({ locationId, phoneNumber }: HostedPhoneNumber): Promise<void> {
    await this.update({ locationId, phoneNumber });
    // Whoever has closed the screens meanwhile finds it among the others.
    if (this.destroyRef.destroyed) await this.permissionsService.reloadPermissions();
  }
}
