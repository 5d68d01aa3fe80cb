import { computed, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { subscriberOf } from './subscriber-of';

/**
 * Leads a wizard from step to step. Its screens ask for the next one by an action such as "action:compose", or for an end
 * such as "action:cancel", which leaves the last step on show until the wizard has closed.
 */
export abstract class WizardSteps<Step extends string, End extends string, Payload = undefined> {
  private readonly message$ = new Subject<{ action: `action:${Step | End}`; step: Step | End; payload?: Payload }>();
  readonly subscribeWizardState = subscriberOf(this.message$);

  private readonly shown;
  readonly step = computed(() => this.shown().step);
  readonly payload = computed(() => this.shown().payload);
  /** What was asked for last, be it an end. */
  last?: Step | End;

  protected constructor(
    first: Step,
    private readonly ends: readonly End[],
  ) {
    this.shown = signal<{ step: Step; payload?: Payload }>({ step: first });
  }

  /** For a wizard that shares this with the one before. */
  begin(step: Step): void {
    this.last = step;
    this.shown.set({ step });
  }

  notifyWizardState(action: `action:${Step | End}`, payload?: Payload): void {
    const step = action.slice('action:'.length) as Step | End;
    this.last = step;
    if (!this.ends.some((end) => end === step)) this.shown.set({ step: step as Step, payload });
    this.message$.next({ action, step, payload });
  }
}
