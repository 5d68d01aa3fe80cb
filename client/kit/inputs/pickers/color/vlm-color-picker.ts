import { Component, signal } from '@angular/core';
import { VlmButton2 } from '../../../dialogs/buttons/vlm-button2';
import type { Hex } from './color-math';
import { ColorPickerBase } from './color-picker-base';
import { ColorWheel } from './color-wheel';

/** The full colour picker: the new colour stands beside the current one until it is applied. */
@Component({
  selector: 'vlm-color-picker',
  imports: [ColorWheel, VlmButton2],
  template: `
    <vlm-color-wheel [color]="wheelColor()" (end)="onInputEnd($event)" />
    <div class="vlm-color-picker__row">
      <label>
        HEX #
        <input
          #box
          class="vlm-color-picker__selected-value"
          autocomplete="off"
          spellcheck="false"
          [value]="textValue()"
          [attr.aria-invalid]="hasError() || null"
          (input)="textValueChange(box.value)"
        />
      </label>
      <div class="vlm-color-picker__hint">
        <div class="vlm-color-picker__selected-color" [style.background]="oldColor()"></div>
        current
      </div>
      <div class="vlm-color-picker__hint">
        <div class="vlm-color-picker__selected-color" [style.background]="innerValue"></div>
        new
      </div>
    </div>
    <div class="vlm-color-picker__error" role="status">
      @if (hasError()) {
        Use 3 or 6 digits from 0 to 9 and A to F
      }
    </div>
    <footer>
      <vlm-button2 class="reset-button vlm-passive-button vlm-text" (onClick)="reset()">Reset</vlm-button2>
      <vlm-button2 class="apply-button vlm-action-button vlm-outline" [disabled]="hasError()" (onClick)="apply()"
        >Apply</vlm-button2
      >
    </footer>
  `,
  styleUrl: './color-picker.scss',
})
export class VlmColorPicker extends ColorPickerBase {
  /** The last applied colour, at first the one that the picker began with. */
  readonly oldColor = signal<Hex | undefined>(undefined);
  readonly isSubmitted = signal(false);

  override writeValue(value: Hex): void {
    super.writeValue(value);
    if (value) this.oldColor.update((old) => old ?? value);
  }

  apply(): void {
    this.isSubmitted.set(true);
    if (!this.isValid()) return;
    this.oldColor.set(this.innerValue);
    this.onApply.emit(this.innerValue);
  }

  reset(): void {
    const old = this.oldColor();
    if (!old) return;
    this.setColor(old);
    this.valueChanged();
  }

  protected hasError(): boolean {
    return this.isSubmitted() && !this.isValid();
  }
}
