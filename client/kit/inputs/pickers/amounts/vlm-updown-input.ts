import { Component, computed, input, numberAttribute } from '@angular/core';
import { ControlErrors } from '../../control/control-errors';
import { ControlWithErrors } from '../../control/control-with-errors';

/** The height of a row of the strip of numbers, in pixels. */
const ROW = 52;

/** A whole number between two bounds, stepped up and down. */
@Component({
  selector: 'vlm-updown-input',
  imports: [ControlErrors],
  template: `
    <div class="vlm-updown-input__container">
      <button
        type="button"
        class="vlm-updown__icon"
        tabindex="-1"
        aria-label="Less"
        [class.limit]="isMin()"
        (click)="down()"
      >
        <i class="fas fa-minus" aria-hidden="true"></i>
      </button>
      <div
        class="vlm-updown__display"
        role="spinbutton"
        tabindex="0"
        [attr.aria-label]="ariaLabel()"
        [attr.aria-valuemin]="min()"
        [attr.aria-valuemax]="max()"
        [attr.aria-valuenow]="shown()"
        [attr.aria-valuetext]="shown() + (postfix() ?? '')"
        [attr.aria-invalid]="hasErrors() || null"
        (keydown.arrowup)="up(); $event.preventDefault()"
        (keydown.arrowdown)="down(); $event.preventDefault()"
      >
        <div class="vlm-updown__values" aria-hidden="true" [style.transform]="transform()">
          @for (value of values(); track value) {
            <div class="vlm-updown__value">{{ value }}{{ postfix() }}</div>
          }
        </div>
      </div>
      <button
        type="button"
        class="vlm-updown__icon"
        tabindex="-1"
        aria-label="More"
        [class.limit]="isMax()"
        (click)="up()"
      >
        <i class="fas fa-plus" aria-hidden="true"></i>
      </button>
    </div>
    <vlm-control-errors class="vlm-edit-input__errors" [field]="this" />
  `,
  styleUrl: './vlm-updown-input.scss',
})
export class VlmUpdownInput extends ControlWithErrors<number> {
  readonly min = input.required({ transform: numberAttribute });
  readonly max = input.required({ transform: numberAttribute });
  readonly postfix = input<string>();

  readonly values = computed(() => {
    const min = this.min();
    return Array.from({ length: this.max() - min + 1 }, (_, index) => min + index);
  });
  /** Without a value the strip begins at its first number. */
  protected readonly shown = computed(() => this.innerValue ?? this.min());
  readonly isMin = computed(() => this.shown() <= this.min());
  readonly isMax = computed(() => this.shown() >= this.max());
  readonly transform = computed(() => `translateY(${(this.shown() - this.min()) * -ROW}px)`);

  up(): void {
    if (!this.isMax()) this.step(1);
  }

  down(): void {
    if (!this.isMin()) this.step(-1);
  }

  private step(by: number): void {
    this.innerValue = this.shown() + by;
    this.valueChanged();
  }
}
