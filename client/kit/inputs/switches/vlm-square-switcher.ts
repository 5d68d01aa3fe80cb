import { Component } from '@angular/core';
import { SwitchBase } from './switch-base';

/** The staff portal's switch, with its caption before it. */
@Component({ selector: 'vlm-square-switcher', templateUrl: './switch.html', styleUrl: './switch.scss' })
export class VlmSquareSwitcher extends SwitchBase {
  protected override readonly disabledClass = 'vlm-square-switcher--disabled';
}
