import { Component } from '@angular/core';
import { ColorPickerBase } from './color-picker-base';
import { ColorWheel } from './color-wheel';

/** The compact colour picker, which reports every movement. */
@Component({
  selector: 'vlm-color-picker2',
  imports: [ColorWheel],
  template: `
    <div class="vlm-color-picker__row">
      <label>
        HEX #
        <input
          #box
          class="vlm-color-picker__selected-value"
          autocomplete="off"
          spellcheck="false"
          [value]="textValue()"
          [attr.aria-invalid]="!isValid() || null"
          (input)="textValueChange(box.value)"
        />
      </label>
      <div class="vlm-color-picker__selected-color" [style.background]="innerValue"></div>
    </div>
    <div class="vlm-color-picker__error" role="status">
      @if (!isValid()) {
        Use 3 or 6 digits from 0 to 9 and A to F
      }
    </div>
    <vlm-color-wheel [color]="wheelColor()" (move)="onInputEnd($event)" (end)="onInputEnd($event)" />
  `,
  styleUrl: './color-picker.scss',
})
export class VlmColorPicker2 extends ColorPickerBase {
  override textValueChange(text: string): void {
    super.textValueChange(text);
    if (this.isValid()) this.wheelColor.set(this.innerValue);
  }
}
