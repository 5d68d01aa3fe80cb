import { Component, input } from '@angular/core';
import { StillSwitch } from './still-switch';

@Component({
  selector: 'vlm-switcher2',
  template: `
    <label class="vlm-switcher2" [class.transition]="!suppressTransition()">
      <input #box type="checkbox" role="switch" [checked]="innerValue" (change)="flip(box.checked)" />
      <div class="slider"><div class="wrapper"></div></div>
      <span class="caption">{{ caption() }}</span>
    </label>
  `,
  styleUrl: './vlm-switcher2.scss',
})
export class VlmSwitcher2 extends StillSwitch {
  readonly caption = input<string>();

  protected flip(isOn: boolean): void {
    this.innerValue = isOn;
    this.valueChanged();
  }
}
