import { DestroyRef, inject, Service, signal } from '@angular/core';
import type { Subscription } from 'rxjs';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { WizardSteps } from '../../../core/lifecycle/wizard-steps';
import { StringUtilService } from '../../../core/text/string-util-service';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../../../kit/requests/attempt';
import { PermissionsApiService } from '../../../session/permissions/permissions-api-service';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { UserService } from '../../../session/preferences/user-service';
import { SmsHostingNavigationService } from '../sms-hosting-navigation-service';
import type { HostedPhoneNumber, SmsHostingState } from '../sms-hosting-records';
import { SmsHostingService } from '../sms-hosting-service';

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
  private readonly permissionsApiService = inject(PermissionsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly smsHostingService = inject(SmsHostingService);
  private readonly stringUtilService = inject(StringUtilService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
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

  /**
   * Answers whether the account has got a number: the wanted one, or one that was ordered before and told of no answer,
   * since it would have to pay for both.
   */
  async order(failure: string, wanted: string, request: () => Promise<HostedPhoneNumber>): Promise<boolean> {
    const pretty = (phoneNumber: string) => this.stringUtilService.prettyFormatPhoneNumber(phoneNumber);
    const { getNumber, ordered } = this.smsHostingService;
    ordered.add(pretty(wanted));
    const find = async (): Promise<HostedPhoneNumber | undefined> => {
      const { phoneNumbers } = await this.permissionsApiService.getPermissions();
      const found = phoneNumbers.find(({ phoneNumber }) => ordered.has(pretty(phoneNumber)));
      return found && { locationId: found.id, phoneNumber: found.phoneNumber };
    };
    const got = await this.ordering.run(failure, () => getNumber(request, find));
    if (!got) return false;
    ordered.clear();
    const phoneNumber = pretty(got.phoneNumber);
    if (phoneNumber !== pretty(wanted)) {
      this.vlmNotificationService.showInfo(`You have got ${phoneNumber} already, which you ordered before.`);
    }
    await this.keepDashboard(got);
    return true;
  }

  private async keepDashboard({ locationId, phoneNumber }: HostedPhoneNumber): Promise<void> {
    await this.update({ locationId, phoneNumber });
    // Whoever has closed the screens meanwhile finds it among the others.
    if (this.destroyRef.destroyed) await this.permissionsService.reloadPermissions();
  }
}
