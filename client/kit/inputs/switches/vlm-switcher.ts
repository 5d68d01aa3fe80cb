import { Component, input } from '@angular/core';
import { SwitchBase } from './switch-base';

/** A switch between two words. */
@Component({ selector: 'vlm-switcher', templateUrl: './switch.html', styleUrl: './switch.scss' })
export class VlmSwitcher extends SwitchBase {
  override readonly offLabel = input('Off');
  override readonly onLabel = input('On');
}
