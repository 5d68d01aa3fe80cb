/*
 * Carries state and events between the parts of a composer that share one instance. Callers push
 * through the methods, and listeners attach through the subscribe fields, each built on a private
 * subject. State goes through subjects that replay their latest value, so a part created late
 * still learns it; passing events reach only those already subscribed. Validation also returns its
 * outcome to the caller, after asking validators that other parts have registered.
 */
import { Service } from '@angular/core';
import { ReplaySubject, Subject } from 'rxjs';
import { runLater } from '../../core/lifecycle/run-later';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import type { ContactLookup } from '../../business/contacts/contact-lookup';
import type { Location } from '../../session/permissions/permissions';
import type {
  ComposeInitialMessage,
  ComposeMessageChange,
  ComposeTags,
  ComposeValidationRequest,
  ComposeValidationResult,
  ComposeValidator,
} from './compose-records';

/**
 * Between one composer, its host, its panels and the services of its merge fields. Each host provides its own, so that
 * a quick reply above a conversation leaves the composer below alone.
 */
@Service({ autoProvided: false })
export class ComposeMessageService {
  private readonly dashboardChanged$ = new ReplaySubject<Location>(1);
  private readonly selectedContactChanged$ = new ReplaySubject<ContactLookup>(1);
  private readonly tagsLoaded$ = new ReplaySubject<ComposeTags>(1);
  /**
   * Replays the latest message to a composer that subscribes later, so an old text stays in force
   * until another message, even one with a null text, replaces it.
   */
  private readonly initialMessage$ = new ReplaySubject<ComposeInitialMessage>(1);
  private readonly preventDialogFromClose$ = new ReplaySubject<boolean>(1);
  private readonly reset$ = new ReplaySubject<void>(1);
  private readonly destroy$ = new ReplaySubject<void>(1);
  /**
   * Without replay: an outcome belongs to the check just made, and a late subscriber must not take
   * it for a current one.
   */
  private readonly validationResult$ = new Subject<ComposeValidationResult>();
  private readonly messageChanged$ = new Subject<ComposeMessageChange>();
  private readonly clearSchedule$ = new Subject<void>();
  private readonly closePanels$ = new Subject<void>();
  /**
   * Kept in order of registration, which is the order of asking. Nothing here takes a validator
   * out again, so each stays as long as this instance.
   */
  private readonly validators: ComposeValidator[] = [];

  /**
   * Field initialisers run from top to bottom, so the subjects must stay above these fields.
   */
  readonly subscribeDashboardChanged = subscriberOf(this.dashboardChanged$);
  readonly subscribeSelectedContactChanged = subscriberOf(this.selectedContactChanged$);
  readonly subscribeTagsLoaded = subscriberOf(this.tagsLoaded$);
  readonly subscribeSetInitialMessage = subscriberOf(this.initialMessage$);
  /** Whether a panel of the composer is open. */
  readonly subscribePreventDialogFromClose = subscriberOf(this.preventDialogFromClose$);
  readonly subscribeReset = subscriberOf(this.reset$);
  readonly subscribeDestroy = subscriberOf(this.destroy$);
  readonly subscribeMessageCheckValidation = subscriberOf(this.validationResult$);
  readonly subscribeMessageChanged = subscriberOf(this.messageChanged$);
  readonly subscribeClearSchedule = subscriberOf(this.clearSchedule$);
  readonly subscribeClosePanels = subscriberOf(this.closePanels$);

  setDashboard(dashboard: Location): void {
    this.dashboardChanged$.next(dashboard);
  }

  selectedContactChanged(contact: ContactLookup): void {
    this.selectedContactChanged$.next(contact);
  }

  tagsLoaded(tags: ComposeTags): void {
    this.tagsLoaded$.next(tags);
  }

  setInitialMessage(message: ComposeInitialMessage): void {
    this.initialMessage$.next(message);
  }

  messageChanged(change: ComposeMessageChange): void {
    this.messageChanged$.next(change);
  }

  preventDialogFromClose(isPrevented: boolean): void {
    this.preventDialogFromClose$.next(isPrevented);
  }

  clearSchedule(): void {
    this.clearSchedule$.next();
  }

  closePanels(): void {
    this.closePanels$.next();
  }

  /** After a message was sent. */
  reset(): void {
    runLater(() => this.reset$.next());
  }

  /** When the composer closes. */
  destroy(): void {
    this.destroy$.next();
  }

  registerValidator(validator: ComposeValidator): void {
    this.validators.push(validator);
  }

  /** Asks the validators in turn, up to the first that refuses, and tells everybody the outcome. */
  async messageCheckValidation(req: ComposeValidationRequest): Promise<ComposeValidationResult> {
    // Stands when no validator is registered or all of them agree.
    let result: ComposeValidationResult = { isValid: true, req };
    for (const validator of this.validators) {
      // One at a time, so a later validator is not even started after a refusal. If one rejects,
      // the caller gets the error and no outcome is published.
      const answer = await validator.validate(req);
      if (answer.isValid) continue;
      result = answer;
      break;
    }
    // Subscribers are told before the caller's await continues.
    this.validationResult$.next(result);
    return result;
  }
}
