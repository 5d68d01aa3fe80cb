/*
 * Shows the screens of a number set-up and keeps the current step stored, so that it can be
 * resumed. On creation it loads the stored state, picks a first step and sends it as a workflow
 * event; from then on each event, be it from a screen, the back button or elsewhere, passes
 * through `show`. That stores the step, moves the focus and handles the two steps without a
 * screen, `close` and `step-finish`. The steps' numbers and ways back come from the table in
 * `workflowSteps`.
 */
import type { ElementRef } from '@angular/core';
import {
  afterNextRender,
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  inject,
  Injector,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { NavigationService } from '../../../core/navigation/navigation-service';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmProgressbar } from '../../../kit/displays/vlm-progressbar';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { OnboardingStep0Notadmin } from '../steps/onboarding-step0-notadmin';
import { OnboardingStep10LoaSigned } from '../steps/onboarding-step10-loa-signed';
import { OnboardingStep1Start } from '../steps/onboarding-step1-start';
import { OnboardingStep2Choice } from '../steps/onboarding-step2-choice';
import { OnboardingStep3Number } from '../steps/onboarding-step3-number';
import { OnboardingStep4Confirm } from '../steps/onboarding-step4-confirm';
import { OnboardingStep4Success } from '../steps/onboarding-step4-success';
import { OnboardingStep6Check } from '../steps/onboarding-step6-check';
import { OnboardingStep6Hellosign } from '../steps/onboarding-step6-hellosign';
import { OnboardingStep6SelectSign } from '../steps/onboarding-step6-select-sign';
import { OnboardingStep7Address } from '../steps/onboarding-step7-address';
import { OnboardingStep9AwaitLoa } from '../steps/onboarding-step9-await-loa';
import { OnboardingStep9AwaitLoaBw } from '../steps/onboarding-step9-await-loa-bw';
import { OnboardingStep9AwaitLoaTp } from '../steps/onboarding-step9-await-loa-tp';
import { OnboardingWorkflowService } from './onboarding-workflow-service';
import { isWorkflowStep, lastSteps, workflowSteps } from './workflow-steps';

/** Leads to a number that texts, one screen at a time. It resumes where its user has left it. */
@Component({
  selector: 'vlm-onboarding-workflow',
  imports: [
    OnboardingStep0Notadmin,
    OnboardingStep10LoaSigned,
    OnboardingStep1Start,
    OnboardingStep2Choice,
    OnboardingStep3Number,
    OnboardingStep4Confirm,
    OnboardingStep4Success,
    OnboardingStep6Check,
    OnboardingStep6Hellosign,
    OnboardingStep6SelectSign,
    OnboardingStep7Address,
    OnboardingStep9AwaitLoa,
    OnboardingStep9AwaitLoaBw,
    OnboardingStep9AwaitLoaTp,
    VlmButton2,
    VlmContentSpinner,
    VlmProgressbar,
  ],
  templateUrl: './onboarding-workflow.html',
  styleUrl: './onboarding-workflow.scss',
})
export class OnboardingWorkflow {
  /** The account has numbers already. */
  readonly addNumberMode = input(false, { transform: booleanAttribute });
  /** The number of a dashboard is connected, which has been checked. */
  readonly connectMode = input(false, { transform: booleanAttribute });
  /**
   * Tells the host that the screens can go, after a finished set-up as well as after `close`.
   */
  readonly onComplete = output();

  protected readonly workflow = inject(OnboardingWorkflowService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly navigationService = inject(NavigationService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private readonly subscriptions = unsubscribeAll();
  private readonly screen = viewChild.required<ElementRef<HTMLElement>>('screen');

  /**
   * Until the first step is chosen the current step is empty, so that no screen flashes up that
   * the stored state would replace at once.
   */
  private readonly isStarted = signal(false);
  protected readonly currentStep = computed(() => (this.isStarted() ? this.workflow.step() : ''));
  protected readonly isLoading = signal(false);
  /**
   * The empty step and any without a screen get an empty place: number 0, no total and no way
   * back.
   */
  private readonly place = computed(() => workflowSteps[this.currentStep()] ?? {});
  protected readonly currentStepNum = computed(() => this.place().number ?? 0);
  protected readonly overalSteps = computed(() => this.place().total);
  /**
   * `step3-number` is 2 of 3, which gives about 67. `step2-choice` has no total, since the roads
   * part there; it is counted against 3 and gives about 33.
   */
  protected readonly progressValue = computed(() => (100 * this.currentStepNum()) / (this.overalSteps() ?? 3));
  /**
   * In connect mode the number is given, so the check must not lead back to the choice of one, as
   * the table would have it.
   */
  protected readonly backStep = computed(() => {
    const isChecked = this.connectMode() && this.currentStep() === 'step6-check';
    return isChecked ? 'step6-select-sign' : this.place().back;
  });

  constructor() {
    void this.start();
  }

  protected back(): void {
    const step = this.backStep();
    if (step) this.workflow.workflowEvent({ step });
  }

  protected logout(): void {
    void this.permissionsService.logout();
  }

  private async start(): Promise<void> {
    const { currentStep, locationId = 0 } = await this.workflow.load();
    // The screens may have been closed while the state was loading. Going on would send a step and
    // subscribe for a component that is gone.
    if (this.destroyRef.destroyed) return;
    const { isAdministrator } = this.permissionsService;
    // A page that was loaded anew on the last screen has the dashboard already.
    const isDone = lastSteps.includes(currentStep) && this.permissionsService.getLocationById(locationId) !== undefined;
    // The stored step is tried first, then the last one that was sent, and the first that this
    // user may see is taken. `close` and `step-finish` have no screen and fall through. With
    // neither left, an administrator starts at the choice and anyone else at the notice that they
    // have no access.
    const step =
      [isDone ? undefined : currentStep, this.workflow.last].find((each) =>
        isWorkflowStep(each, isAdministrator, this.addNumberMode()),
      ) ?? (isAdministrator ? 'step2-choice' : 'step0-notadmin');
    // The event has to precede the subscription. Subscribing tells the last event at once, so the
    // first step goes through `show` as well and is stored.
    this.workflow.workflowEvent({ step });
    this.isStarted.set(true);
    this.subscriptions['steps'] = this.workflow.subscribeWorkflowEvent((event) => void this.show(event.step));
  }

  /**
   * `step-finish` is not stored here but in `finish`, once the dashboard has been found. `close`
   * is stored before the host is told, so that the next visit finds no step to resume.
   */
  private async show(step: string): Promise<void> {
    if (step === 'step-finish') {
      await this.finish();
      return;
    }
    // The new screen is not in the page yet, hence the wait for the next render. The injector is
    // passed because this runs outside an injection context.
    if (step !== 'close') afterNextRender(() => this.keepFocus(), { injector: this.injector });
    await this.workflow.update({ currentStep: step });
    if (step === 'close') this.close();
  }

  /** The button that led on has gone with its screen; the keyboard goes on in the next one. */
  private keepFocus(): void {
    // Browsers fall back to the body when the focused element is removed. A screen that has put
    // the focus somewhere itself keeps it.
    if (this.document.activeElement === this.document.body) this.screen().nativeElement.focus();
  }

  /** Opens the queue of the new dashboard. Should that fail, the last screen stays, and its button tries again. */
  private async finish(): Promise<void> {
    const { locationId } = this.workflow.state();
    // A second click during the refresh is dropped, as is a finish without a dashboard to open.
    if (this.isLoading() || !locationId) return;
    this.isLoading.set(true);
    await this.permissionsService.refreshPermissionsAndSetCurrentLocationById(locationId);
    this.isLoading.set(false);
    // Without the dashboard in the permissions there is no queue to open. The stored step is still
    // the last screen, so a reload leads back to it.
    if (!this.permissionsService.getLocationById(locationId)) return;
    // The next set-up begins anew.
    await this.workflow.update({ currentStep: 'step-finish' });
    this.navigationService.navigateToQueue();
    this.close();
  }

  private close(): void {
    // Navigating to the queue may have removed the component by now, and Angular throws when a
    // destroyed output emits.
    if (!this.destroyRef.destroyed) this.onComplete.emit();
  }
}
