import { computed, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { subscriberOf } from './subscriber-of';

/**
 * Leads a wizard from step to step. Its screens ask for the next one by an action such as "action:compose", or for an end
 * such as "action:cancel", which leaves the last step on show until the wizard has closed.
 */
export abstract class WizardSteps<Step extends string, End extends string, Payload = undefined> {
  private readonly message$ = new Subject<{ action: `action:${Step | End}`; payload?: Payload }>();
  readonly subscribeWizardState = subscriberOf(this.message$);

  private readonly shown;
  readonly step = computed(() => this.shown().step);
  readonly payload = computed(() => this.shown().payload);
  /** Whether an end was asked for. */
  protected isEnded = false;

  protected constructor(
    first: Step,
    private readonly ends: readonly End[],
  ) {
    this.shown = signal<{ step: Step; payload?: Payload }>({ step: first });
  }

  /** For a wizard that shares this with the one before. */
  begin(step: Step): void {
    this.isEnded = false;
    this.shown.set({ step });
  }

  notifyWizardState(action: `action:${Step | End}`, payload?: Payload): void {
    const name = action.slice('action:'.length);
    this.isEnded = this.ends.some((end) => end === name);
    if (!this.isEnded) this.shown.set({ step: name as Step, payload });
    this.message$.next({ action, payload });
  }
}
