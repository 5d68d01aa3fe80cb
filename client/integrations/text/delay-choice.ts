/*
 * Splits one number of minutes over two pickers and joins them again. Only delay is stored; hours
 * and minutes are derived from it, and each picker writes back the full sum with the other's part.
 */
import { Component, computed, input, linkedSignal, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { fieldsOfForm } from '../../kit/inputs/control/submitted-form';
import { VlmUpdownInput } from '../../kit/inputs/pickers/amounts/vlm-updown-input';

/** A time in minutes, chosen as hours and the rest. */
@Component({
  selector: 'vlm-delay-choice',
  imports: [FormsModule, VlmUpdownInput],
  template: `
    <vlm-updown-input
      name="hours"
      aria-label="Hours"
      postfix=" h"
      [min]="0"
      [max]="mostHours()"
      [ngModel]="hours()"
      (ngModelChange)="delay.set($event * 60 + minutes())"
    />
    <vlm-updown-input
      name="minutes"
      aria-label="Minutes"
      postfix=" min"
      [min]="0"
      [max]="59"
      [ngModel]="minutes()"
      (ngModelChange)="delay.set(hours() * 60 + $event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2) var(--space-4);
      margin: var(--space-2) 0 var(--space-4);
    }
  `,
  viewProviders: [fieldsOfForm],
})
export class DelayChoice {
  readonly delay = model.required<number>();
  /**
   * Limits the hours alone: 24 still allows 24 h 59 min.
   */
  readonly maxHours = input.required<number>();

  /**
   * 150 minutes give 2 hours here and a rest of 30.
   */
  protected readonly hours = computed(() => Math.floor(this.delay() / 60));
  /** A longer one, as other programs may have stored it, stays as it is. */
  protected readonly mostHours = linkedSignal<number, number>({
    source: this.hours,
    // Never sinks: with a limit of 72, 100 hours set it to 100, and stepping down to 99 keeps 100.
    // The limit itself counts only the first time.
    computation: (hours, previous) => Math.max(hours, previous?.value ?? this.maxHours()),
  });
  protected readonly minutes = computed(() => this.delay() % 60);
}
