import { Component, input } from '@angular/core';
import { ValueAccessorBase } from '../control/value-accessor-base';

/** A switch between two words. */
@Component({
  selector: 'vlm-switcher',
  template: `
    <label class="vlm-switcher">
      <input
        #box
        type="checkbox"
        role="switch"
        [checked]="innerValue"
        [attr.aria-label]="onLabel()"
        (change)="flip(box.checked)"
      />
      <span class="slider-off">{{ offLabel() }}</span>
      <div class="slider"><div class="wrapper"></div></div>
      <span class="slider-on">{{ onLabel() }}</span>
    </label>
  `,
  styleUrl: './vlm-switcher.scss',
})
export class VlmSwitcher extends ValueAccessorBase<boolean> {
  readonly offLabel = input('Off');
  readonly onLabel = input('On');

  protected flip(isOn: boolean): void {
    this.innerValue = isOn;
    this.valueChanged();
  }
}
